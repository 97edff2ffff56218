/*
 * Hands tasks and actions to a TaskLoop and runs one pass of it per update, from construction
 * until Dispose removes the listener.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Runs tasks on the main thread, in every frame until it is disposed of.</summary>
public sealed class MainThreadHandler : IThreadHandler, IDisposable
{
    readonly TaskLoop m_TaskLoop = new();

    public MainThreadHandler() => PlinthBehaviour.S.AddUpdateListener(Update);

    public void PostTask(IThreadTask task) => m_TaskLoop.PostTask(task);
    public void PostAction(Action action) => m_TaskLoop.PostAction(action);
    /// <summary>
    /// Does not end the loop; Dispose does.
    /// </summary>
    public void Stop() { }

    public void Dispose()
    {
        Journal.Error("plinth main thread dispose");
        PlinthBehaviour.S.RemoveUpdateListener(Update);
    }

    void Update()
    {
        // Keeps an exception from a task from reaching the update's caller.
        try
        {
            m_TaskLoop.OnceLoop();
        }
        catch (Exception e)
        {
            Journal.Error("main_thread:" + e.Message);
        }
    }
}
