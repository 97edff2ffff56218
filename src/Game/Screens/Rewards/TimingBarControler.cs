using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// A pointer runs to and fro over five zones, and a press takes the multiplier of the one that it is on. The best one can't
/// always be had: then the pointer slides on into the next zone. The owner pays.
/// </summary>
public sealed class TimingBarControler : Component, IUpdate
{
    static readonly float[] ZoneBoundaries = [0, 0.3f, 0.45f, 0.55f, 0.7f, 1];
    static readonly int[] ZoneMultipliers = [2, 3, 4, 3, 2];

    /// <summary>For developers: counts instead of <see cref="roundTripTime"/> while it is above 0.</summary>
    public static float testRoundTripTime;

    /// <summary>Seconds for the way there and back, at the pace of the outer zones.</summary>
    public float roundTripTime = 1.5f;
    /// <summary>How much faster the pointer is in the better zones.</summary>
    public float centerSpeedMultiplier = 1.5f;
    /// <summary>How often the best multiplier can be had.</summary>
    public float x4RealProbability = 0.3f;
    public int dailyX4MaxCount = 3;
    public float slideMinDuration = 0.15f, slideMaxDuration = 0.25f;
    public float adTriggerDelay = 1, secondaryButtonDelay = 1;

    public Node barRect = null!, arrowRect = null!;
    /// <summary>One for each zone, as are the two below.</summary>
    public Node[] zoneHighlights = [];
    public Node[] multiplierTexts = [];
    public Node[] zoneSelectedMarks = [];

    MyButton? _primaryButton;
    int _direction;
    bool _isX4Real;

    /// <summary>The pointer came to a zone: which one, and its multiplier.</summary>
    public event Action<int, int>? OnZoneChanged;
    public event Action<int>? OnMultiplierLocked;
    /// <summary>The same, once the run counts.</summary>
    public event Action<int>? OnFeedbackStart;
    /// <summary>The player has looked on for a while: time for another way out.</summary>
    public event Action? OnSecondaryButtonShow;
    public event Action<float>? OnPointerMoved;
    /// <summary>The advertisement that pays is due; again with each press until the owner has had enough.</summary>
    public event Action<int>? OnAdTrigger;

    public BarState CurrentState { get; private set; }
    public int LockedMultiplier { get; private set; } = 1;
    public int CurrentZoneIndex { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float PointerPosition { get; private set; }

    /// <summary>That of the zone under the pointer.</summary>
    public int GetCurrentMultiplier() => ZoneMultipliers[CurrentZoneIndex];

    public static int GetZoneIndex(float position)
    {
        var zone = Array.FindIndex(ZoneBoundaries, 1, bound => position < bound) - 1;
        return zone < 0 ? ZoneMultipliers.Length - 1 : zone;
    }

    /// <summary>The gift is paid, by an advertisement or without: no press asks for another.</summary>
    public void NotifyAdCompleted()
    {
        // The pointer may still slide, or the advertisement be about to come.
        this.StopTweens();
        CurrentState = BarState.Done;
    }

    public void BindButtons(MyButton primaryButton)
    {
        _primaryButton = primaryButton;
        primaryButton.Clicked += OnPrimaryButtonClick;
    }

    /// <summary>Starts the pointer.</summary>
    /// <param name="dailyX4Count">How often the player had the best multiplier today.</param>
    /// <param name="lastGotX4">Whether that was the last one.</param>
    public void Init(int dailyX4Count, bool lastGotX4)
    {
        // What a run before this one still waits for.
        this.StopTweens();
        foreach (var mark in zoneSelectedMarks) mark.Active = false;
        _isX4Real = dailyX4Count < dailyX4MaxCount && !lastGotX4 && RandomHelper.Range(0f, 1f) < x4RealProbability;
        Log.i($"[TimingBar] RollX4: isReal={_isX4Real}, dailyX4Count={dailyX4Count}, lastGotX4={lastGotX4}");
        (_direction, LockedMultiplier, CurrentState) = (1, 1, BarState.Moving);
        Place(0);
        ShowZone();
        new Tween(this, secondaryButtonDelay, () => static _ => { }).Then(() => OnSecondaryButtonShow?.Invoke());
    }

    protected override void OnDestroy()
    {
        if (_primaryButton is not null) _primaryButton.Clicked -= OnPrimaryButtonClick;
    }

    public void Update()
    {
        if (CurrentState != BarState.Moving) return;
        var speed = 2 / (testRoundTripTime > 0 ? testRoundTripTime : roundTripTime) * (GetCurrentMultiplier() > 2 ? centerSpeedMultiplier : 1);
        var position = PointerPosition + Stage.Current.Clock.Delta * speed * _direction;
        if (position is <= 0 or >= 1)
        {
            _direction = position <= 0 ? 1 : -1;
            position = position <= 0 ? -position : 2 - position;
        }
        Place(Math.Clamp(position, 0, 1));
        if (GetZoneIndex(PointerPosition) != CurrentZoneIndex) EnterZone();
    }

    void OnPrimaryButtonClick()
    {
        if (CurrentState == BarState.WaitingAd) OnAdTrigger?.Invoke(LockedMultiplier);
        if (CurrentState != BarState.Moving) return;
        if (GetCurrentMultiplier() == 4 && !_isX4Real) SlideIntoAdjacentZone();
        else Lock();
    }

    void SlideIntoAdjacentZone()
    {
        CurrentState = BarState.Sliding;
        // A little way in: on the boundary itself it would still be the zone before.
        var way = RandomHelper.Range(0.01f, 0.1f);
        var end = _direction > 0
            ? float.Lerp(ZoneBoundaries[3], ZoneBoundaries[4], way)
            : float.Lerp(ZoneBoundaries[2], ZoneBoundaries[1], way);
        var start = PointerPosition;
        new Tween(this, RandomHelper.Range(slideMinDuration, slideMaxDuration), () => t => Place(float.Lerp(start, end, t))).Ease(Ease.OutQuad).Then(() =>
        {
            EnterZone();
            Lock();
        });
    }

    void Lock()
    {
        CurrentState = BarState.Feedback;
        LockedMultiplier = GetCurrentMultiplier();
        multiplierTexts[CurrentZoneIndex].PunchScale(new(0.3f), 0.2f, vibrato: 8, elasticity: 0.5f);
        zoneSelectedMarks[CurrentZoneIndex].Active = true;
        OnMultiplierLocked?.Invoke(LockedMultiplier);
        OnFeedbackStart?.Invoke(LockedMultiplier);
        new Tween(this, adTriggerDelay, () => static _ => { }).Then(() =>
        {
            CurrentState = BarState.WaitingAd;
            OnAdTrigger?.Invoke(LockedMultiplier);
        });
    }

    void Place(float position)
    {
        PointerPosition = position;
        var bar = barRect.Rect;
        arrowRect.Rect.AnchoredPosition = arrowRect.Rect.AnchoredPosition with { X = bar.AnchoredPosition.X + float.Lerp(bar.Min.X, bar.Max.X, position) };
        OnPointerMoved?.Invoke(position);
    }

    void EnterZone()
    {
        ShowZone();
        OnZoneChanged?.Invoke(CurrentZoneIndex, GetCurrentMultiplier());
    }

    void ShowZone()
    {
        CurrentZoneIndex = GetZoneIndex(PointerPosition);
        foreach (var (zone, light) in zoneHighlights.Index()) light.Active = zone == CurrentZoneIndex;
    }
}
