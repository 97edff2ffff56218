using Anvil;
using GameScripts.Core.Enums;
using GameScripts.Enums;
using GameScripts.Helper;
using MainGame.Manager;
using WrynFramework;

namespace GameScripts.UIModule.Components.Base;

/// <summary>What any screen with a level has: how far the level is and for how long it was played, and the way home.</summary>
public abstract class BaseGamePanel : AbstractPanel, IUpdate
{
    readonly List<CancellationTokenSource> _cts = [];
    bool _recordTime;

    [NotAuthored] public GameState gameState { get; private set; }

    public void UpdateGameState(GameState state)
    {
        gameState = state;
        if (state != GameState.None) _recordTime = state == GameState.Gaming;
        OnGameStateUpdated(state);
    }

    protected virtual void OnGameStateUpdated(GameState state) { }

    /// <summary>Clears the screen before it closes.</summary>
    protected virtual Task DoClose() => Task.CompletedTask;

    public virtual void Update()
    {
        if (_recordTime) LevelMgr.S.UpdatePlayedTime();
    }

    /// <summary>For work that ends with the screen.</summary>
    public CancellationTokenSource GetCancellationTokenSource()
    {
        var source = new CancellationTokenSource();
        _cts.Add(source);
        return source;
    }

    public void CancelAwaitKit(CancellationTokenSource source)
    {
        _cts.Remove(source);
        source.Cancel();
    }

    public void ToHome()
    {
        PanelHelper.ShowHomePanel(fromGame: true);
        UITools.SetGraphicRaycasterState(Node, false);
        Leave().Forget();

        async Task Leave()
        {
            await DoClose();
            CloseSelfPanel();
        }
    }

    /// <summary>Lets an advertisement come before what follows, if one is due.</summary>
    protected static void ShowInterstitialAd(bool win, Action next) =>
        GameAdMgr.S.TryShowLevelInter(win ? InterAdScene.PassLevel : InterAdScene.GameRestart, next);

    protected override void OnClose()
    {
        base.OnClose();
        foreach (var source in _cts.ToArray()) CancelAwaitKit(source);
    }
}
