/*
 * Runs the whole game against a Phone and a recording plug-in, to check when the player is asked
 * for permission and which reminders are handed over. Start puts the phone in place, the test
 * answers through phone.Question or by granting and returning from the settings, and Told and
 * Reported give the plug-in's calls and the logged Push_ events as one line of text. Told forgets
 * what it has returned, while Reported reads the whole log each time.
 */
using System.Text.Json.Nodes;
using GameScripts.App;
using GameScripts.Manager;
using MainGame;
using SdkAdapter;
using Tilewren.Playtest;
using Tilewren.Testing;
using Vesko.Notification;
using Vesko.Tools;
using WrynFramework;

namespace Tilewren.Tests;

public sealed class NotificationMgrTests : IDisposable
{
    /// <summary>
    /// Kept for the whole test, so that a second Start in it finds the saved answer and the earlier
    /// events.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("tilewren").FullName;

    public void Dispose()
    {
        PlayerFolder.Close();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// The phone is set after TilewrenGame.Open but still within the start-up, before the game gets
    /// as far as asking. The language "de" is why German is expected in the calls.
    /// </summary>
    Player Start(Phone phone)
    {
        var player = new Player(() =>
        {
            TilewrenGame.Open();
            OutsideServices.S.NotificationPermission = phone;
        }, _folder, seed: 1, "de");
        player.Until("GamePanel", 5);
        return player;
    }

    /// <summary>What the phone's plug-in was told since the last look.</summary>
    static string Told()
    {
        var calls = Plugins.Calls.Where(call => call.Plugin == NotificationUtilities.PlinthNotificationPath).ToList();
        // A new plug-in has no calls yet, so the next look begins from nothing.
        OutsideServices.S.Plugins = new DesktopPlugins();
        return string.Join(", ", calls.Select(call => call.Method == "initNotification" ? $"init {call.Args[2]} {call.Args[3]}" : call.Method));
    }

    static DesktopPlugins Plugins => (DesktopPlugins)OutsideServices.S.Plugins;

    /// <summary>
    /// The arguments from and times are written together, as in "start1". An event that has neither
    /// would end in a space, which Trim takes away, as with Push_Permission_Yes.
    /// </summary>
    static string Reported() => string.Join(", ", File.ReadAllLines(EventLog.FilePath).Select(line => JsonNode.Parse(line)!)
        .Where(line => $"{line["name"]}".StartsWith("Push_")).Select(line => $"{line["name"]} {line["args"]!["from"]}{line["args"]!["times"]}".Trim()));

    [Fact]
    public void Who_agrees_at_the_first_start_is_reminded_and_asked_no_more()
    {
        var phone = new Phone();
        using (Start(phone))
        {
            Assert.Equal(("", false), (Told(), SaveData.UserNotificationOpened));
            phone.Granted = true;
            phone.Question!(true);
            Assert.Equal("init True German, clearSpecialNotificationConfig, setNotificationConfig, startNotification, logAppLaunch", Told());
            Assert.Equal("Push_Pop_Show start1, Push_Pop_Yes start1, Push_Permission_Yes", Reported());
        }
        // The same folder but a new phone: its Question stays null unless the game asks again.
        phone = new() { Granted = true };
        using (Start(phone))
        {
            Assert.Null(phone.Question);
            Assert.StartsWith("init True German, ", Told());
            Assert.EndsWith("Push_Permission_Yes, Push_Permission_Yes", Reported());
        }
    }

    [Fact]
    public void Who_refuses_can_change_that_in_the_systems_settings()
    {
        var phone = new Phone();
        using var player = Start(phone);
        phone.Question!(false);
        var answers = new List<bool>();
        NotificationMgr.S.OnNotificationPermissionChange += answers.Add;
        _ = NotificationMgr.S.OpenNotification();
        player.Wait(0.5);
        Assert.NotNull(phone.Settings);
        phone.Granted = true;
        // The settings give no answer of their own. The game learns of the change when it gets the
        // focus back, so it has to lose it first.
        player.Stage.SetFocused(false);
        player.Stage.SetFocused(true);
        Assert.Equal("Push_Pop_Show start1, Push_Pop_No start1, Push_Permission_No, Push_Setting_Page_Show setting1, Push_Setting_Page_Yes setting1", Reported());
        Assert.Equal((true, true), (answers.Single(), SaveData.UserNotificationOpened));
        // Throws away the calls so far, so that the next look shows only closing and opening
        // again.
        Told();

        NotificationMgr.S.CloseNotification();
        _ = NotificationMgr.S.OpenNotification();
        player.Wait(0.5);
        Assert.StartsWith("updateEnable, cleanNotifications, init True German, ", Told());
    }

    [Fact]
    public void Every_reminder_has_words_in_every_language()
    {
        using var player = Start(new() { Granted = true });
        var plan = JsonHelper.ToObject<NotificationConfig>((string)Plugins.Calls.Last(call => call.Method == "setNotificationConfig").Args[0]!)!;
        Assert.NotEmpty(plan.notifications);
        var languages = ApplicationMgr.SupportedLanguages.Select(I18NMgr.S.GetLanCode).Order();
        foreach (var reminder in plan.notifications)
        {
            var words = Assert.Single(plan.messages, message => message.notification == reminder.id).contents;
            // Both lists are sorted, so a language that is left out, doubled or unknown makes them
            // differ.
            Assert.Equal(languages, words.Select(content => content.language!).Order());
            Assert.All(words, content => Assert.False(string.IsNullOrEmpty(content.title) || string.IsNullOrEmpty(content.message)));
        }
    }

    [Fact]
    public void Reminders_for_a_day_speak_the_languages_that_are_loaded()
    {
        using var player = Start(new() { Granted = true });
        NotificationMgr.S.SetSpecialNotificationConfigs([(1, 101, "turn_on_alerts", "remind_me"), (2, 102, "no such key", "remind_me")], "20260131");
        var plan = JsonNode.Parse((string)Plugins.Calls.Last().Args[0]!)!;
        string Text(string key) => I18NMgr.GetCurStr(key);
        Assert.Equal(("20260131", 0), ((string)plan["effect_date"]!, plan["fullscreen"]!.AsArray().Count));
        Assert.Equal($$"""{"notification":1,"id":101,"contents":[{"language":"de","title":"{{Text("turn_on_alerts")}}","message":"{{Text("remind_me")}}"}]}""", JsonHelper.ToJson(plan["messages"]![0]));
        // One unknown key is enough: the reminder gets a single entry under "en", with both keys
        // themselves as its words, although "remind_me" has a text above.
        Assert.Equal("""[{"language":"en","title":"no such key","message":"remind_me"}]""", JsonHelper.ToJson(plan["messages"]![1]!["contents"]));
    }
}
