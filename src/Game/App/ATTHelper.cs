using WrynFramework;

namespace GameScripts.App;

/// <summary>Asks the player whether advertisers may follow them, and reports the first answer. The game doesn't start it.</summary>
public sealed class ATTHelper : TSingleton<ATTHelper>
{
    const string Shown = "user_showed_att";
    const int Authorized = 3;

    bool _showedAtt;

    /// <summary>Asks the system and gives its answer to the callback. Desktops don't ask, which means yes.</summary>
    public Action<Action<int>> Request { get; set; } = static answer => answer(Authorized);

    public void CheckAttPermission()
    {
        _showedAtt = CPlayerPrefs.GetBool(Shown, true);
        CPlayerPrefs.SetBool(Shown, false);
        if (_showedAtt) EventHelper.LogEvent(FirebaseEvent.ATT_Pop_Show);
        Request(OnTrackingAuthorizationCallback);
    }

    void OnTrackingAuthorizationCallback(int state)
    {
        if (_showedAtt) EventHelper.LogEvent(state == Authorized ? FirebaseEvent.ATT_Pop_Yes : FirebaseEvent.ATT_Pop_No);
    }
}
