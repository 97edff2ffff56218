/*
 * Drives NotificationPermissionHelper with a Phone and writes each callback into _calls, so that
 * the order of questions and answers can be compared as one text.
 */
using GameScripts.Helper;
using Tilewren.Playtest;
using WrynFramework;

namespace Tilewren.Tests;

public sealed class NotificationPermissionTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tilewren").FullName;
    readonly List<string> _calls = [];

    public NotificationPermissionTests() => PlayerFolder.Open(_folder);

    public void Dispose()
    {
        PlayerFolder.Close();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// The flag tells the two ways apart: False for the system's own question, True for the
    /// settings page.
    /// </summary>
    NotificationPermissionHelper For(Phone phone) => new(phone)
    {
        OnRegisterPermission = settings => _calls.Add($"asks {settings}"),
        PermissionGranted = settings => _calls.Add($"yes {settings}"),
        PermissionDenied = settings => _calls.Add($"no {settings}"),
    };

    [Fact]
    public void The_system_asks_first_and_the_settings_later()
    {
        var phone = new Phone();
        var helper = For(phone);
        helper.RegisterPermission(true);
        phone.Question!(false);
        phone.ShouldExplain = true;
        helper.RegisterPermission(true);
        phone.Question!(false);
        Assert.Null(phone.Settings);

        // Refused twice and with nothing left to explain, the helper now opens the settings
        // instead of asking.
        phone.ShouldExplain = false;
        helper.RegisterPermission(true);
        Assert.True(phone.Settings);
        phone.Granted = true;
        helper.OnApplicationFocus(false);
        helper.OnApplicationFocus(true);
        // The answer was given at the first return; a second one must not add another "yes True".
        helper.OnApplicationFocus(true);
        Assert.Equal("asks False, no False, asks False, no False, asks True, yes True", string.Join(", ", _calls));
    }

    [Fact]
    public void Who_has_agreed_is_asked_nothing()
    {
        For(new() { Granted = true }).RegisterPermission(false);
        Assert.Empty(_calls);
    }
}
