using GameScripts.Helper;
using WrynFramework;

namespace Tilewren.Playtest;

/// <summary>A system that asks its owner before anything may notify. Without an answer the test gives it to the question.</summary>
public sealed class Phone(bool? answer = null) : INotificationPermission
{
    public bool Granted { get; set; }
    public bool AsksAtRunTime => true;
    public bool ShouldExplain { get; set; }
    public Action<bool>? Question { get; private set; }
    public bool? Settings { get; private set; }

    public void Request(string permission, Action<bool> reply)
    {
        Question = reply;
        if (answer is not { } agrees) return;
        Granted = agrees;
        ThreadMgr.S.RunOnPlinthThread(() => reply(agrees));
    }

    public void OpenSettings(bool guide) => Settings = guide;
}
