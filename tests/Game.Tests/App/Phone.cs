/*
 * Lets a test play the phone's owner: Request only keeps the callback, so nothing is answered
 * until the test calls Question, and Settings stays null until the settings are opened.
 */
using GameScripts.Helper;

namespace Tilewren.Tests;

/// <summary>A phone that asks its owner before anything may notify.</summary>
sealed class Phone : INotificationPermission
{
    public bool Granted { get; set; }
    public bool AsksAtRunTime { get; init; } = true;
    public bool ShouldExplain { get; set; }
    public Action<bool>? Question { get; private set; }
    public bool? Settings { get; private set; }
    public void Request(string permission, Action<bool> answer) => Question = answer;
    public void OpenSettings(bool guide) => Settings = guide;
}
