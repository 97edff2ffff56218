using System.Text;
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Takes the settings from a file of the content: all texts, by their keys.</summary>
public sealed class LocalRemoteConfig : IRemoteConfig
{
    Dictionary<string, string> _fetched = [], _active = [];

    public async Task Fetch(TimeSpan cacheExpiration)
    {
        await Wait.NextFrame();
        if (Stage.Current.Assets.Read("Config/remote_config.json") is { } file)
            _fetched = JsonHelper.ToObject<Dictionary<string, string>>(Encoding.UTF8.GetString(file)) ?? [];
    }

    public Task Activate()
    {
        _active = _fetched;
        return Task.CompletedTask;
    }

    public string GetText(string key) => _active.GetValueOrDefault(key, "");
}
