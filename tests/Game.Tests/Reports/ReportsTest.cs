using System.Text.Json.Nodes;
using Anvil;
using SdkAdapter;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Reports;

/// <summary>Starts the services alone, without a game, and reads the log.</summary>
public abstract class ReportsTest : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("reports").FullName;
    Player? _player;

    /// <summary>What was reported and isn't read yet: the service, the event, and the arguments that tests gave.</summary>
    protected string Reported()
    {
        if (!File.Exists(EventLog.FilePath)) return "";
        var lines = File.ReadAllLines(EventLog.FilePath).Select(line => JsonNode.Parse(line)!);
        var text = string.Join(", ", lines.Select(line => $"{line["service"]} {line["name"]}" + string.Concat(line["args"]!.AsObject()
            .Where(arg => arg.Key is not ("Language" or "GameDeviceId")).Select(arg => $" {arg.Key}={arg.Value?.ToJsonString() ?? "null"}"))));
        File.Delete(EventLog.FilePath);
        return text;
    }

    /// <summary>The player leaves the game and comes back.</summary>
    protected void Leave()
    {
        _player!.Stage.SetPaused(true);
        _player.Stage.SetPaused(false);
    }

    protected void Wait(double seconds) => _player!.Wait(seconds);

    /// <summary>Starts what reports need, on the data of the starts before.</summary>
    /// <param name="prepare">Sets other services than the local ones.</param>
    protected void Start(Action? prepare = null, string config = EventReportMgr.ConfigFile, string language = "en")
    {
        _player?.Dispose();
        _player = new(() =>
        {
            Singletons.Reset();
            Assert.True(PlayerFolder.Open(_folder));
            Stage.Current.Assets.Read = PackagedContent.Read;
            _ = ThreadMgr.S;
            prepare?.Invoke();
            FirebaseMgr.S.Init();
            FirebaseRCMgr.S.Init(default);
            PlinthBehaviour.S.Run(EventReportMgr.S.Init(config));
            EventReportMgr.S.CreateAdjustEventReportAdapterAfterUMPEnd(config);
        }, _folder, seed: 1, language);
        Wait(1);
    }

    public void Dispose()
    {
        _player?.Dispose();
        PlayerFolder.Close();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
