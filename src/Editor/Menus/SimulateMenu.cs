/*
 * Plays the chosen colouring many times and shows a summary. UpdateSimulate sets the level and
 * colouring to play; a click hands both to DoSimulate, which shows progress every frame until the
 * game is done. The result is stored under the seed that was played. Only the latest run is held
 * in _run, and a new press or CleanSimulates cancels it.
 */
using System.Globalization;

namespace GameEditorScripts;

/// <summary>Has the chosen colouring played many times, and says how it fared.</summary>
public sealed class SimulateMenu : AbstractUIElement
{
    const int Playouts = 500, TestPlayouts = 100;

    [Bind] readonly Button simulate = null!;
    [Bind] readonly Button simulateTest = null!;
    [Bind] readonly Label message = null!;

    /// <summary>
    /// Null while there is nothing to simulate; a click then only shows a toast.
    /// </summary>
    EditorLevelConfig? _config;
    EditorSeed _seed = new();
    CancellationTokenSource? _run;

    public event Action? ShowTopMessage, HideTopMessage, OnRecoverBoard;
    public event Action<string>? UpdateMessage, UpdateToast;
    public event Action<SimulateGroup>? OnMoveItem, OnBackMove;

    static EditorConfigMgr Levels => LevelEditor.Levels;

    /// <summary>
    /// Fixed, so this menu has no size event.
    /// </summary>
    public float GetMenuHeight() => 600;

    public void Stop() => _run?.Cancel();

    /// <summary>No colouring is chosen any more. A run for the old one ends.</summary>
    public void CleanSimulates()
    {
        Stop();
        (_config, _seed) = (null, new());
        message.Text = "";
    }

    public void UpdateSimulate(EditorLevelConfig? config, EditorSeed seed)
    {
        // A seed of 0 or below counts as no colouring.
        if (seed.seed <= 0)
        {
            CleanSimulates();
            return;
        }
        (_config, _seed) = (config, seed);
        // Shows an earlier result if there is one. A run for another colouring goes on;
        // OnSimulateFinished sorts out whose result it is.
        ShowMessage(Levels.TryGetLatestSimulateInfo(seed.seed, out var info) ? info : null);
    }

    // A simulated play could be shown on the board with these.
    public void ShowMove(SimulateGroup group) => OnMoveItem?.Invoke(group);
    public void ShowBackMove(SimulateGroup group) => OnBackMove?.Invoke(group);

    /// <summary>Says how a shown play ended, and then puts the board back.</summary>
    public async Task NeedRecoverBoard(bool succeed, float delay)
    {
        UpdateToast?.Invoke($"模拟结束：结果{succeed}");
        await Wait.Seconds(delay);
        OnRecoverBoard?.Invoke();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        message.Text = "";
        simulate.Clicked += () => OnSimulateClick(Playouts);
        simulateTest.Clicked += () => OnSimulateClick(TestPlayouts);
    }

    void OnSimulateClick(int count)
    {
        // The run gets its own references, since both fields may be replaced while it plays.
        if (_config is null) UpdateToast?.Invoke("无法模拟");
        else DoSimulate(_config, _seed, count).Forget();
    }

    async Task DoSimulate(EditorLevelConfig config, EditorSeed seed, int count)
    {
        // A second press starts over.
        Stop();
        // The old source must be cancelled before it is replaced here, as nothing else could reach
        // it later. The local copy lets the run tell whether it is still the latest.
        var run = _run = new();
        ShowTopMessage?.Invoke();
        try
        {
            var game = new SimulateGame(config, seed, editor: false, chance: Stage.Current.Host.Random.Next());
            var playing = game.Simulate(count, run.Token);
            while (!playing.IsCompleted)
            {
                UpdateMessage?.Invoke($"模拟解题中 {game.Played}/{count}");
                // The same token goes to the game and to this wait, so a stop can reach both.
                await Wait.NextFrame(run.Token);
            }
            OnSimulateFinished(await playing, seed);
        }
        finally
        {
            // A run that was replaced must not hide the message of its successor. After a plain
            // Stop, _run is still this one, and the message goes.
            if (_run == run) HideTopMessage?.Invoke();
        }
    }

    /// <summary>The summary belongs to the colouring that was played, whichever is chosen by now.</summary>
    void OnSimulateFinished(SimulationStat stat, EditorSeed seed)
    {
        UpdateMessage?.Invoke("模拟解题完成");
        var info = stat.CreateSimulateInfo(seed);
        Levels.SetPendingSimulateInfo(seed.seed, info);
        // If seed 812 was played and 45 is chosen by now, the result is stored under 812 and the
        // text stays as it is.
        if (seed.seed == _seed.seed) ShowMessage(info);
    }

    /// <summary>
    /// Rates are fractions, so 0.4567 is shown as 45.67%. The danger factor is shown as it is.
    /// </summary>
    void ShowMessage(SimulateInfo? info) => message.Text = info is null ? "" : string.Create(CultureInfo.InvariantCulture,
        $"""
        成功率:{info.sucRate * 100:F2}%
        卡死率:{info.deadlockRate * 100:F2}%
        初始可消除对数:{info.initialRemovablePairs}
        危险系数:{info.dangerFactor:F2}
        卡死进度(均值):{info.deadlockProgressAvg * 100:F2}%
        卡死进度(中位):{info.deadlockProgressMedian * 100:F2}%
        总次数:{info.count} 成功:{info.succeed} 失败:{info.failed}
        """);
}
