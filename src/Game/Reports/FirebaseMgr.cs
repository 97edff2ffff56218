using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Knows when Firebase can be used, and passes crash reports on.</summary>
public sealed class FirebaseMgr : TSingleton<FirebaseMgr>
{
    readonly List<Action> m_InitAction = [];

    static IFirebase Service => OutsideServices.S.Firebase;

    /// <summary>Stays false in a run in which the service can't be used.</summary>
    public bool ready { get; private set; }

    public void Init() => Start().Forget();

    /// <summary>Runs the action when the service is ready, at once when it is already.</summary>
    public void TryAddInitAction(Action? action)
    {
        if (ready) action?.Invoke();
        else if (action is not null) m_InitAction.Add(action);
    }

    public void LogException(Exception exception) => Tell(service => service.LogException(exception));
    public void FirebaseLog(string message) => Tell(service => service.LogMessage(message));

    void Tell(Action<IFirebase> message)
    {
        try
        {
            if (ready) message(Service);
        }
        catch (Exception e)
        {
            Journal.Error($"firebase crash report error:{e.Message}");
        }
    }

    async Task Start()
    {
        var status = await Check();
        if (status != IFirebase.Available)
        {
            Journal.Error($"Could not resolve all Firebase dependencies: {status}");
            return;
        }
        ready = true;
        Log.i("******firebase ready******");
        try
        {
            m_InitAction.ForEach(action => action());
            m_InitAction.Clear();
        }
        catch (Exception e)
        {
            // They may build on each other: the later ones don't run.
            Journal.Error($"firebase init call back error:{e.Message}");
        }
    }

    static async Task<string> Check()
    {
        try
        {
            return await Service.CheckDependencies();
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }
}
