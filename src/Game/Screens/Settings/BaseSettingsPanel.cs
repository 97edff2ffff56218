/*
 * Holds what the settings dialogs share. Opening loads the stored sound, music and vibration
 * states into the switches and then connects the buttons. A switch's handler stores the new value
 * first, and ReportSwitch then redraws the icons from the stored values and logs the change. The
 * opener's code and closing callback are kept in _from and _onClosed; the callback runs when the
 * dialog closes, unless the language panel has taken it over. Subclasses add their own switches in
 * InitBaseView.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// Sound, music, vibration and the way to the languages. Opened with where it was opened from, and perhaps with a second such
/// code and what to do when it closes.
/// </summary>
public abstract class BaseSettingsPanel : BaseDialogPanel
{
    /// <summary>
    /// Other codes are reported as "None" and get the home music.
    /// </summary>
    const int FromHome = 1, FromGame = 2;

    public Picture soundOn = null!, soundOff = null!, musicOn = null!, musicOff = null!, vibrateOn = null!, vibrateOff = null!;

    [Bind("Content/+Close")] readonly MyButton CloseButton = null!;
    [Bind("Content/Content/+Language")] readonly MyButton LanguageButton = null!;
    [Bind("Content/Content/Sound/+Sound")] readonly Image SoundIcon = null!;
    [Bind("Content/Content/Sound/+SoundSwitch")] readonly SettingSwitch SoundSwitch = null!;
    [Bind("Content/Content/Music/+Music")] readonly Image MusicIcon = null!;
    [Bind("Content/Content/Music/+MusicSwitch")] readonly SettingSwitch MusicSwitch = null!;
    [Bind("Content/Content/Vibrate/+Vibrate")] readonly Image VibrateIcon = null!;
    [Bind("Content/Content/Vibrate/+VibrateSwitch")] readonly SettingSwitch VibrateSwitch = null!;

    int _from;
    Action? _onClosed;

    /// <summary>Where a dialog was opened from, as the reports name it.</summary>
    public static string GetFrom(int from) => from switch { FromHome => "home", FromGame => "game", _ => "None" };

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        InitBaseView();
        InitBaseEvents();
        // The first argument is required and has to be an int; the cast throws on anything else.
        _from = (int)args[0];
        // The callback is the last of two or more arguments, and null if that isn't an Action.
        // Both (1, callback) and (1, 0, callback) deliver it, but only the first form logs the
        // showing below.
        _onClosed = args.Length > 1 ? args[^1] as Action : null;
        // One that comes back from the languages was never left, for the player.
        if (args is [_] or [_, Action]) Report(FirebaseEvent.Setting_Show);
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Cleared before the call, so the callback runs at most once even if it leads back here.
        var closed = _onClosed;
        _onClosed = null;
        closed?.Invoke();
    }

    /// <summary>
    /// SettingSwitch.Init raises no change event, so opening the dialog neither logs a switch nor
    /// restarts the music.
    /// </summary>
    protected virtual void InitBaseView()
    {
        ShowIcons();
        SoundSwitch.Init(AudioMgr.S.isSoundEnable);
        MusicSwitch.Init(AudioMgr.S.isMusicEnable);
        VibrateSwitch.Init(SaveData.Vibration);
    }

    protected virtual void InitBaseEvents()
    {
        CloseButton.Clicked += OnCloseClick;
        LanguageButton.Clicked += OnLanguageClick;
        SoundSwitch.OnSwitchStateChange += OnSoundSwitchChange;
        MusicSwitch.OnSwitchStateChange += OnMusicSwitchChange;
        VibrateSwitch.OnSwitchStateChange += OnVibrateSwitchChange;
        AddIconClickToSwitch(SoundIcon, SoundSwitch);
        AddIconClickToSwitch(MusicIcon, MusicSwitch);
        AddIconClickToSwitch(VibrateIcon, VibrateSwitch);
    }

    protected void Report(string name) => EventHelper.LogEvent(name, "from", GetFrom(_from));

    void OnSoundSwitchChange(bool enable)
    {
        AudioMgr.S.isSoundEnable = enable;
        ReportSwitch(FirebaseEvent.Setting_Sound, enable);
    }

    void OnMusicSwitchChange(bool enable)
    {
        AudioMgr.S.isMusicEnable = enable;
        // Switching on starts the track that fits where the dialog was opened from: code 2 gets
        // the game's, the others the home one.
        if (enable && _from == FromGame) AudioHelper.S.PlayGameBGM();
        else if (enable) AudioHelper.S.PlayHomeBGM();
        ReportSwitch(FirebaseEvent.Setting_Music, enable);
    }

    void OnVibrateSwitchChange(bool enable)
    {
        // Both are written: the manager gets the new state for this session, while the switch and
        // icon here are drawn from SaveData.
        VibrationMgr.S.vibrationEnable = SaveData.Vibration = enable;
        ReportSwitch(FirebaseEvent.Setting_Vibration, enable);
    }

    void OnCloseClick()
    {
        CloseSelfPanel();
        Report(FirebaseEvent.Setting_Close);
    }

    void OnLanguageClick()
    {
        // What waits for the settings waits for the languages, too.
        UIMgr.S.OpenPanel<LanguagePanel>(_from, _onClosed!);
        // Must be cleared before closing; otherwise OnClose would run the callback now, although
        // the language panel holds it for later.
        _onClosed = null;
        CloseSelfPanel();
        Report(FirebaseEvent.Setting_Language);
    }

    void ReportSwitch(string name, bool enable)
    {
        ShowIcons();
        EventHelper.LogEvent(name, new() { ["from"] = GetFrom(_from), ["state"] = enable ? "on" : "off" });
    }

    void ShowIcons()
    {
        SoundIcon.Picture = AudioMgr.S.isSoundEnable ? soundOn : soundOff;
        MusicIcon.Picture = AudioMgr.S.isMusicEnable ? musicOn : musicOff;
        VibrateIcon.Picture = SaveData.Vibration ? vibrateOn : vibrateOff;
    }

    /// <summary>Where the icon is a button, it does what its switch does.</summary>
    static void AddIconClickToSwitch(Image icon, SettingSwitch toggle)
    {
        // Going through Toggle gives the icon the switch's own rules: the click is ignored during
        // a slide, and otherwise raises the same change event.
        if (icon.Node.Get<MyButton>() is { } button) button.Clicked += toggle.Toggle;
    }
}
