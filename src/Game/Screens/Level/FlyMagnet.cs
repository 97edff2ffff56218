using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The magnet that flies in from the side and can be had for a while. It moves inside the node that gives it its place.</summary>
public sealed class FlyMagnet : Component
{
    /// <summary>What is pressed.</summary>
    public MyButton Root = null!;
    public Group canvasGroup = null!;
    public Node AdContent = null!;
    public Node FreeContent = null!;
    /// <summary>The time that is left.</summary>
    public Image ProgressBar = null!;
    public Animator m_Animator = null!;

    Action? _onClickCallback;
    bool _isFreeMode;
    Tween? _progressTweener;

    public void Init() => Hide(immediate: true);

    public void SetClickCallback(Action? callback) => _onClickCallback = callback;

    /// <summary>Whether it costs an advertisement.</summary>
    public void SetMode(bool free)
    {
        _isFreeMode = free;
        FreeContent.Active = free;
        AdContent.Active = !free;
    }

    /// <summary>Flies in. It can be pressed when it is there.</summary>
    public void FlyIn(Action? arrived)
    {
        if (!_isFreeMode)
        {
            GameReportHelper.S.ReportRewardBtn(RewardAdScene.FlyingItem);
            AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
        }
        Node.Active = true;
        Root.Interactable = false;
        ProgressBar.Fill = 1;
        Node.LocalPosition = Outside;
        AudioHelper.S.PlaySoundShoot("flyingicon");
        Node.MoveLocalTo(Vector3.Zero, 0.6f).Ease(Ease.OutBack).Then(() =>
        {
            m_Animator.Play("FlyMagnet_Open_ani");
            Root.Interactable = true;
            arrived?.Invoke();
        });
    }

    /// <summary>Pops up in its place instead.</summary>
    public void Show()
    {
        Node.StopTweens();
        (Node.Active, Root.Interactable) = (true, false);
        (Node.LocalPosition, Node.Scale, canvasGroup.Alpha) = (Vector3.Zero, Vector3.Zero, 0);
        canvasGroup.FadeTo(1, 0.3f);
        Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Then(() => Root.Interactable = true);
    }

    public void StartProgress(float seconds)
    {
        StopProgress();
        ProgressBar.Fill = 1;
        _progressTweener = ProgressBar.FillTo(0, seconds).Ease(Ease.Linear);
    }

    public void StopProgress() => _progressTweener?.Kill();

    public void Hide(bool immediate)
    {
        StopProgress();
        Root.Interactable = false;
        Node.StopTweens();
        if (immediate) Node.Active = false;
        else
        {
            m_Animator.Play("FlyMagnet_Close_ani");
            Node.MoveLocalTo(Outside, 0.4f).Ease(Ease.InBack).Then(() => Node.Active = false);
        }
    }

    // For developers.
    public void TestFlyIn() => FlyIn(null);
    public void TestHide() => Hide(immediate: false);

    protected override void OnCreate() => Root.Clicked += () => _onClickCallback?.Invoke();

    /// <summary>Beyond the side of the screen that is closer.</summary>
    Vector3 Outside
    {
        get
        {
            var place = Node.Parent!.Position.X;
            var way = Stage.Size.X / 2 - MathF.Abs(place) + Node.Rect.Width / 2;
            return new(place < 0 ? -way : way, 0, 0);
        }
    }
}
