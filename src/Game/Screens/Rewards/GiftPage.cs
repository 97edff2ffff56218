using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A gift of boosters, laid over the screen that opens it. Its template's clip brings in the buttons and what shines around the
/// boosters. A page is opened once.
/// </summary>
public abstract partial class GiftPage : AbstractUIElement
{
    /// <summary>How boosters were gained, for the reports.</summary>
    public const int FreeGain = 2, AdGain = 3;
    const float JumpDuration = 0.5f, JumpGap = 0.14f;

    [Bind("background")] readonly Image background = null!;
    [Bind("shine")] readonly Group shine = null!;
    [Bind("items")] protected readonly GiftRow items = null!;
    [Bind("buttons/collect")] protected readonly MyButton collect = null!;
    /// <summary>Can't be used while anything moves.</summary>
    [Bind("buttons")] protected readonly Group buttons = null!;

    Action? _onCloseCallback;

    /// <summary>The gift begins to give way to the screen below.</summary>
    public event Action? Leaving;

    /// <summary>The boosters are the player's.</summary>
    protected bool _isReceivedReward { get; private set; }

    /// <summary>Where the boosters come from.</summary>
    protected virtual Vector2 Origin => items.Node.LocalPosition.AsVector2();

    /// <summary>Lays a page over a screen, not yet to be seen.</summary>
    /// <param name="content">Makes way for the gift, so that only what lies behind it shines through.</param>
    public static T LayOver<T>(AbstractPanel screen, string name, params Group[] content) where T : GiftPage
    {
        var page = ((Node)screen.LoadPageRes(name)!).Clone(screen.Node).Get<T>()!;
        Fade(0);
        page.Leaving += () => Fade(1);
        return page;

        void Fade(float alpha)
        {
            foreach (var part in content) part.FadeTo(alpha, 0.3f);
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        collect.Clicked += OnCollectClick;
    }

    protected void Open(IReadOnlyCollection<(RewardType Type, int Count)> gift, Action? onClose)
    {
        _onCloseCallback = onClose;
        Node.Active = true;
        items.Show(gift);
        foreach (var item in items.Items) item.Booster.Scale = new(0);
        LogShowEvent();
    }

    /// <summary>The boosters jump out one after the other, and all the rest comes with them.</summary>
    protected async Task PlayRewardAnim()
    {
        foreach (var (i, item) in items.Items.Index()) Jump(item, i * JumpGap);
        var clip = Node.Get<Animator>()!;
        clip.Enabled = true;
        await Wait.Seconds(clip.Current!.Length, Node.Destroyed);
        OnAnimFinished();
    }

    /// <summary>All is there: the buttons answer.</summary>
    public void OnAnimFinished() => buttons.Interactable = true;

    /// <summary>Gives the player what is shown, or so many times as much.</summary>
    protected virtual void Pay(int gainType, int times = 1)
    {
        _isReceivedReward = true;
        foreach (var item in items.Items) UserMgr.S.AddProp(item.Type, item.Count * times, gainType);
    }

    protected void Leave()
    {
        buttons.Interactable = false;
        LogRewardGetEvent();
        Leaving?.Invoke();
        PlayExitAnim();
    }

    protected virtual void PlayExitAnim()
    {
        AudioHelper.S.PlaySoundShoot("target_card");
        buttons.FadeTo(0, 0.2f);
        shine.FadeTo(0, 0.2f);
        background.FadeTo(0, 0.3f);
        if (_rewardTarget is not null) PlayRewardExitFlyAnim(_rewardTarget);
        else
        {
            foreach (var item in items.Items)
            {
                item.Booster.MoveLocalYTo(200, 0.25f);
                item.Group.FadeTo(0, 0.3f);
            }
            this.CallWithDelay(0.3f, Close);
        }
    }

    protected virtual void LogShowEvent() { }
    protected virtual void LogCollectEvent() { }
    protected virtual void LogRewardGetEvent() { }

    void OnCollectClick()
    {
        if (!_isReceivedReward) Pay(FreeGain);
        LogCollectEvent();
        Leave();
    }

    void Jump(GiftItem item, float delay)
    {
        var start = item.Node.ToLocal(Node.ToWorld(Origin));
        item.Booster.LocalPosition = new(start, 0);
        item.Booster.MoveAlong([new(start.X * 0.4f, 160, 0), Vector3.Zero], JumpDuration, local: true).Ease(Ease.OutQuad).After(delay)
            .OnStart(() => AudioHelper.S.PlaySoundShoot("sound_flyreward")).Then(item.Burst);
        item.Booster.ScaleTo(1, JumpDuration).Ease(Ease.OutBack).After(delay);
    }

    void Close()
    {
        Node.Active = false;
        _onCloseCallback?.Invoke();
    }
}
