namespace Vesko.Tools.Callbacks;

/// <summary>Is told by the system how the app lives, also where the engine isn't.</summary>
public sealed class AppLifecycleObserver
{
    public const string ClassName = "com.vesko.plinth.tools.callbacks.AppLifecycleObserver";

    public Action? OnCreate, OnStart, OnResume, OnPause, OnStop, OnDestroy;

    // The names by which the plug-in calls.
    public void onCreate(object? owner) => OnCreate?.Invoke();
    public void onStart(object? owner) => OnStart?.Invoke();
    public void onResume(object? owner) => OnResume?.Invoke();
    public void onPause(object? owner) => OnPause?.Invoke();
    public void onStop(object? owner) => OnStop?.Invoke();
    public void onDestroy(object? owner) => OnDestroy?.Invoke();
}
