using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>
/// Shows effects by name for some game time, from the node pool of that name if there is one. Without such an effect nothing is
/// shown, and the callback still comes in its time.
/// </summary>
[TAnvilSingletonName("[Tools]/EffectMgr")]
public sealed class EffectMgr : TAnvilSingleton<EffectMgr>
{
    const int PanelOrder = 1000;

    readonly List<EffectBase> m_ActiveEffects = [];
    // One loader for each effect that isn't pooled: of two with one name, the second keeps what the first lets go.
    readonly Dictionary<Node, ResLoader> m_Loaded = [];
    ResLoader m_ResLoader = null!;
    UIParticlePanel? m_Panel;

    public IReadOnlyList<EffectBase> activeEffects => m_ActiveEffects;

    public override void OnSingletonInit()
    {
        UIDataTable.AddPanelDataCache(EngineUI.UIParticlePanel, 1);
        m_ResLoader = ResLoader.Allocate("EffectLoader");
    }

    public void AddEffectPool(string name, int max, int init)
    {
        if (m_ResLoader.LoadSync(name) is Node template) SceneNodePoolMgr.S.AddPool(name, template, max, init);
    }

    /// <summary>A copy of the effect for the caller to place, and to give back.</summary>
    public Node? AllocateEffectObj(string effectName)
    {
        if (SceneNodePoolMgr.S.HasPool(effectName)) return SceneNodePoolMgr.S.Allocate(effectName);
        var loader = ResLoader.Allocate("EffectLoader");
        if (loader.LoadSync(effectName) is not Node template)
        {
            loader.Recycle2Cache();
            return null;
        }
        var effect = template.Clone();
        effect.Name = effectName;
        m_Loaded[effect] = loader;
        return effect;
    }

    /// <summary>Takes an effect back; it may have been destroyed meanwhile. True when it went back to its pool.</summary>
    public bool RecycleEffect(Node? effect)
    {
        if (effect is null) return false;
        if (effect.Get<EffectBase>() is { } part && m_ActiveEffects.Remove(part))
        {
            part.Reset();
            part.acitve = false;
        }
        if (m_Loaded.Remove(effect, out var loader)) loader.Recycle2Cache();
        if (!effect.Alive || !SceneNodePoolMgr.S.HasPool(effect.Name))
        {
            effect.Destroy();
            return false;
        }
        foreach (var particles in effect.GetBelow<Particles>(includeInactive: true)) particles.StopEmitting();
        effect.Scale = Vector3.One;
        SceneNodePoolMgr.S.Recycle(effect);
        return true;
    }

    /// <summary>Shows an effect in the world, below no panel.</summary>
    public Node? ShowEffect(string effectName, Vector3 position, int sortOrder, float lifeTime, Action? callback = null)
    {
        var effect = Begin(effectName);
        if (effect?.Get<EffectBase>() is { } part) part.acitve = true;
        DoShowUIEffect(effect, Node, sortOrder, position, lifeTime, callback);
        return effect;
    }

    /// <summary>Shows an effect above all panels.</summary>
    public Node? ShowUIEffect(string effectName, Vector3 position, float lifeTime, int sortOffset = 0, Action? callback = null)
    {
        var effect = Begin(effectName);
        if (m_Panel is not { Alive: true }) m_Panel = UIMgr.S.FindPanel(EngineUI.UIParticlePanel) as UIParticlePanel;
        if (m_Panel is not null) Show(m_Panel);
        else UIMgr.S.OpenTopPanel(EngineUI.UIParticlePanel, Show);
        return effect;

        void Show(AbstractPanel panel)
        {
            m_Panel = panel as UIParticlePanel;
            DoShowUIEffect(effect, panel.Node, PanelOrder + sortOffset, position, lifeTime, callback);
        }
    }

    /// <summary>Shows an effect below a node of the interface.</summary>
    /// <param name="lifeTime">In seconds; with 0 it stays until the caller gives it back, and there is no callback.</param>
    public Node? ShowUIEffectInPanel(string effectName, Vector3 position, float lifeTime, Node? root, int sortOrder, Action? callback = null)
    {
        if (root is null) return ShowUIEffect(effectName, position, lifeTime, 0, callback);
        var effect = Begin(effectName);
        DoShowUIEffect(effect, root, sortOrder, position, lifeTime, callback);
        return effect;
    }

    Node? Begin(string effectName)
    {
        var effect = AllocateEffectObj(effectName);
        if (effect?.Get<EffectBase>() is { } part && !m_ActiveEffects.Contains(part)) m_ActiveEffects.Add(part);
        return effect;
    }

    void DoShowUIEffect(Node? effect, Node root, int sortOrder, Vector3 position, float lifeTime, Action? callback)
    {
        if (effect is not null)
        {
            effect.SetParent(root);
            effect.Scale = Vector3.One;
            effect.SetAllLayer(LayerDefine.LAYER_UI);
            foreach (var graphic in effect.GetBelow<Graphic>(includeInactive: true)) graphic.Order = sortOrder;
            effect.Position = position;
        }
        // Counted here and not on the effect, whose node may go first.
        if (lifeTime > 0)
            this.CallWithDelay(lifeTime, () =>
            {
                RecycleEffect(effect);
                callback?.Invoke();
            });
    }
}
