/*
 * Lets short texts rise and fade on copies of a blueprint that come from a pool. ShowFloatMsg
 * reaches the open panel or opens one, and ShowMsg then restarts the current item or allocates
 * another. Play starts the movement, its end starts the fades, and the end of the text's fade
 * recycles the item. m_AnimItemCount rises with an allocation and falls with a recycling; at 0,
 * Update closes the panel.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>
/// Shows short messages above everything else: each rises and fades. The panel comes with the first one and goes after the last.
/// </summary>
public sealed class FloatMessagePanel : AbstractPanel, IUpdate
{
    SceneNodePool? m_SceneNodePool;
    /// <summary>
    /// Minus infinity makes the elapsed time infinite, so the first message passes CheckIsShowAble.
    /// </summary>
    double m_LastSendTime = double.NegativeInfinity;
    int m_AnimItemCount;
    Color m_InitColor, m_InitBgColor;
    FloatMessageItem? m_Current;
    string m_CurrentMessage = "";

    /// <summary>The board that is copied for each message.</summary>
    public FloatMessageItem blueprint { get; set; } = null!;
    public Node root { get; set; } = null!;
    public Vector3 startPos { get; set; }
    public Vector3 endPos { get; set; } = new(0, 200, 0);
    public float animTime { get; set; } = 1;
    public float fadeTime { get; set; } = 0.5f;
    /// <summary>A message that comes sooner after another one is dropped.</summary>
    public float sendOffsetTime { get; set; } = 0.1f;

    public override int sortIndex => UIRoot.FLOAT_PANEL_INDEX;

    /// <summary>Shows a message, from the usual place or from the given one. The same text begins anew instead of showing twice.</summary>
    public static void ShowFloatMsg(string? msg, Vector3? position = null)
    {
        if (AnvilSingleton.isApplicationQuit) return;
        if (UIMgr.S.FindPanel(EngineUI.FloatMessagePanel) is FloatMessagePanel open) open.ShowMsg(msg, position);
        else UIMgr.S.OpenPanel(EngineUI.FloatMessagePanel, panel => (panel as FloatMessagePanel)?.ShowMsg(msg, position));
    }

    public bool CheckIsShowAble() => Stage.Current.Clock.RealTime - m_LastSendTime > sendOffsetTime;

    public void ShowMsg(string? msg, Vector3? position = null)
    {
        if (msg is null || AnvilSingleton.isApplicationQuit) return;
        InitFloatMessage();
        // A repeat reuses the item still in flight, whatever the time gap, and leaves the count
        // alone. An empty text takes the other branch.
        if (m_Current is { } current && m_CurrentMessage == msg && msg.Length > 0)
        {
            // Were the old tweens to run on, their end would recycle the item during its new
            // flight and lower the count twice for one allocation.
            current.Node.StopTweens();
            current.bg.StopTweens();
            current.text.StopTweens();
            Play(current, msg, position);
        }
        else if (CheckIsShowAble() && m_SceneNodePool!.Allocate()?.Get<FloatMessageItem>() is { } item)
        {
            item.Node.Active = true;
            m_AnimItemCount++;
            Play(item, msg, position);
        }
    }

    public void Update()
    {
        if (hasOpen && m_AnimItemCount == 0) CloseSelfPanel();
    }

    protected override void OnUIInit() => InitFloatMessage();

    protected override void OnPanelOpen(object[] args)
    {
        // Without a leading string nothing is shown; a second argument that is no Vector3 means
        // startPos.
        if (args is [string msg, .. var rest]) ShowMsg(msg, rest is [Vector3 position, ..] ? position : null);
    }

    protected override void BeforeDestroy()
    {
        m_SceneNodePool?.RemoveAllObject(destroySelf: true, destroyBlueprint: false);
        base.BeforeDestroy();
    }

    void InitFloatMessage()
    {
        // Both OnUIInit and ShowMsg come here, so only the first call may build the pool and read
        // the blueprint's colours, which Play restores after a fade.
        if (m_SceneNodePool is not null) return;
        m_SceneNodePool = SceneNodePoolMgr.S.CreatePool("FloatMessagePool", blueprint.Node, -1, 5, UIPoolStrategy.S);
        blueprint.Node.Active = false;
        (m_InitColor, m_InitBgColor) = (blueprint.text.Color, blueprint.bg.Color);
    }

    void Play(FloatMessageItem item, string msg, Vector3? position)
    {
        (m_Current, m_CurrentMessage, m_LastSendTime) = (item, msg, Stage.Current.Clock.RealTime);
        (item.text.Color, item.bg.Color) = (m_InitColor, m_InitBgColor);
        item.SetFloatMsg(new(msg));
        item.Node.SetParent(root);
        var start = position ?? startPos;
        item.Node.LocalPosition = start;
        // The path keeps its length and direction from any start: with startPos (0, 0, 0) and
        // endPos (0, 200, 0), a start of (100, 50, 0) leads to (100, 250, 0).
        item.Node.MoveLocalTo(start + endPos - startPos, animTime).Ease(Ease.Linear).Then(() =>
        {
            item.bg.FadeTo(0, fadeTime);
            item.text.FadeTo(0, fadeTime).Then(() => HandleMessageComplete(item));
        });
    }

    void HandleMessageComplete(FloatMessageItem item)
    {
        // Forgetting the item keeps a later equal text from restarting one that is back in the
        // pool. A newer current item stays.
        if (m_Current == item) m_Current = null;
        m_SceneNodePool!.Recycle(item.Node);
        m_AnimItemCount--;
    }
}
