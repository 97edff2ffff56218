using Anvil;
using WrynFramework;

namespace GameScripts.UIModule.Components.Base;

/// <summary>What any screen with a level has: how far the level is and for how long it was played, and the way home.</summary>
public abstract class BaseGamePanel : AbstractPanel, IUpdate
{
    readonly List<CancellationTokenSource> _cts = [];
    GameState _state, _toldState;
    RewardType _rewardType;

    /// <summary>How far the level is. One that could be played reads as paused while something holds it up.</summary>
    public GameState gameState => _state == GameState.Gaming && IsPaused ? GameState.Pause : _state;

    protected virtual bool IsPaused => false;

    public void UpdateGameState(GameState state)
    {
        _state = state;
        OnGameStateUpdated(_toldState = gameState);
    }

    protected virtual void OnGameStateUpdated(GameState state) { }

    /// <summary>What holds the level up may have changed.</summary>
    protected void RefreshGameState()
    {
        if (gameState != _toldState) OnGameStateUpdated(_toldState = gameState);
    }

    /// <summary>Clears the screen before it closes.</summary>
    protected virtual Task DoClose() => Task.CompletedTask;

    public virtual void Update()
    {
        if (gameState == GameState.Gaming) LevelMgr.S.UpdatePlayedTime();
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

    public void CancelAllAwaitKit()
    {
        foreach (var source in _cts.ToArray()) CancelAwaitKit(source);
    }

    /// <summary>Ends all that the screen listens to and waits for.</summary>
    public void HandlerPanelClose()
    {
        UnRegisterAllEvent();
        CancelAllAwaitKit();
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

    /// <summary>Starts an advertisement that earns something. Answers whether one was ready; <see cref="OnRewardEarned"/> has the rest.</summary>
    public bool ShowRewardAd(RewardType type)
    {
        _rewardType = type;
        return GameAdMgr.S.ShowReward(OnShowRewardCallback, (RewardAdScene)type);
    }

    /// <summary>An advertisement of <see cref="ShowRewardAd"/> was watched, and the level still goes on.</summary>
    protected virtual void OnRewardEarned(RewardType type) { }

    /// <summary>Registers what the screen listens to. It is forgotten when the screen closes.</summary>
    protected abstract void InitEvents();

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        InitEvents();
        RegisterEvent(GameEvent.RewardEarned, (_, _) =>
        {
            if (gameState == GameState.Gaming) OnRewardEarned(_rewardType);
        });
    }

    protected override void OnClose()
    {
        base.OnClose();
        CancelAllAwaitKit();
    }

    void OnShowRewardCallback(bool earned)
    {
        if (!earned) return;
        if (_rewardType != RewardType.MultiReward) LevelMgr.S.UseRewardAd();
        SendEvent(GameEvent.RewardEarned);
    }
}
