using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A phrase that greets a new attempt, and fades by itself. It lies over the board and catches no taps.</summary>
public sealed class GamePanel_OpenGameEncourage : Component
{
    const float LeastHold = 2, MostHold = 2.5f, ShortestHold = 0.5f, AppearDuration = 0.2f, FadeDuration = 0.4f;

    public Group canvasGroup = null!;
    public MyRichLabel txt = null!;

    CancellationTokenSource? _animCts;

    public void Init() => Hide();

    /// <param name="onFadeStart">Is called when the phrase begins to fade; never when another one takes its place before.</param>
    /// <param name="durationOffset">Keeps the phrase for so many seconds more.</param>
    public void ShowPhrase(string text, Action? onFadeStart, float durationOffset)
    {
        _animCts?.Cancel();
        _animCts = new();
        txt.Text = text;
        canvasGroup.FadeTo(1, AppearDuration);
        Play(MathF.Max(ShortestHold, RandomHelper.Range(LeastHold, MostHold) + durationOffset), onFadeStart, _animCts.Token).Forget();
    }

    public void CleanAll()
    {
        _animCts?.Cancel();
        _animCts = null;
        Hide();
    }

    protected override void OnDestroy() => _animCts?.Cancel();

    async Task Play(float hold, Action? onFadeStart, CancellationToken token)
    {
        await Wait.Seconds(hold, token);
        onFadeStart?.Invoke();
        await canvasGroup.FadeTo(0, FadeDuration).Ease(Ease.OutQuad);
    }

    void Hide()
    {
        canvasGroup.StopTweens();
        canvasGroup.Alpha = 0;
    }
}
