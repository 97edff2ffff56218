/*
 * Plays several outside services in one object whose behaviour hangs on Answer: a finished task
 * makes it work, an open one makes it late, and a throwing function makes it broken. What it is
 * told goes into Events, and Settings holds the remote values.
 */
using SdkAdapter;
using Vesko.Tools;

namespace Tilewren.Tests.Reports;

/// <summary>Firebase, Facebook and Adjust as a test wants them: late, or broken.</summary>
sealed class TestServices : IFirebase, IFacebook, IAdjust, IRemoteConfig, INativePlugins
{
    /// <summary>
    /// Called anew at each use, so a service can become ready in the middle of a test.
    /// </summary>
    public required Func<Task> Answer { get; init; }
    public List<string> Events { get; } = [];
    public Dictionary<string, string> Settings { get; } = [];
    public AdjustConfig? Config { get; private set; }

    /// <summary>Fails at whatever it is asked.</summary>
    public static TestServices Broken => new() { Answer = () => throw new InvalidOperationException("broken") };

    public bool IsInitialized => Answer().IsCompleted;

    public async Task<string> CheckDependencies()
    {
        await Answer();
        return IFirebase.Available;
    }

    /// <summary>
    /// Facebook's events below are noted by name alone; only here do the arguments follow, in the
    /// order of the dictionary.
    /// </summary>
    public void LogEvent(string name, Dictionary<string, object?>? parameters) => Note(name + string.Concat(parameters?.Select(arg => $" {arg.Key}={arg.Value}") ?? []));
    public void LogAppEvent(string name, Dictionary<string, object?>? parameters, float? valueToSum) => Note(name);
    public void LogPurchase(float amount, string currency) => Note("purchase");
    public void LogException(Exception exception) => Note(exception.Message);
    public void LogMessage(string message) => Note(message);
    public void LogDetails() => Note("details");
    public void Init(Action done) => done();
    public void ActivateApp() => Note("activated");
    public void GetAttribution(Action<AdjustAttribution?> answer) => answer(null);
    public void TrackEvent(string token) => Note(token);
    public void TrackAdRevenue(AdjustAdRevenue revenue) => Note($"{revenue.Revenue}");
    public Task Fetch(TimeSpan cacheExpiration) => Answer();
    public Task Activate() => Answer();
    /// <summary>
    /// Until Answer is completed, a setting reads as if it weren't there.
    /// </summary>
    public string GetText(string key) => Answer().IsCompleted ? Settings.GetValueOrDefault(key, "") : "";

    public object? Call(string plugin, string method, params object?[] args)
    {
        Note(method);
        return null;
    }

    public void Start(AdjustConfig config)
    {
        // Asked only so that a broken service throws before the config is kept; the task isn't
        // awaited.
        _ = Answer();
        Config = config;
    }

    void Note(string what)
    {
        // A broken service throws here and notes nothing, while a late one still notes, since its
        // task isn't awaited.
        _ = Answer();
        Events.Add(what);
    }
}
