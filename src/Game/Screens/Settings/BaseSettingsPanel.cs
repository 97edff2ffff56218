using Anvil;
using GameScripts.Core.Utilities;
using WrynFramework;

namespace MainGame;

/// <summary>
/// Sound, music, vibration and the way to the languages. Opened with where it was opened from, and perhaps with a second such
/// code and what to do when it closes.
/// </summary>
public abstract class BaseSettingsPanel : BaseDialogPanel
{
    const int FromHome = 1, FromGame = 2;

    public Picture soundOn = null!, soundOff = null!, musicOn = null!, musicOff = null!, vibrateOn = null!, vibrateOff = null!;

    [Bind("Content/+Close")] readonly MyButton m_Close = null!;
    [Bind("Content/Content/+Language")] readonly MyButton m_Language = null!;
    [Bind("Content/Content/Sound/+Sound")] readonly Image m_SoundIcon = null!;
    [Bind("Content/Content/Sound/+SoundSwitch")] readonly SettingSwitch m_SoundSwitch = null!;
    [Bind("Content/Content/Music/+Music")] readonly Image m_MusicIcon = null!;
    [Bind("Content/Content/Music/+MusicSwitch")] readonly SettingSwitch m_MusicSwitch = null!;
    [Bind("Content/Content/Vibrate/+Vibrate")] readonly Image m_VibrateIcon = null!;
    [Bind("Content/Content/Vibrate/+VibrateSwitch")] readonly SettingSwitch m_VibrateSwitch = null!;

    int _from;
    Action? _onClosed;

    /// <summary>Where a dialog was opened from, as the reports name it.</summary>
    public static string GetFrom(int from) => from switch { FromHome => "home", FromGame => "game", _ => "None" };

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        InitBaseView();
        InitBaseEvents();
        _from = (int)args[0];
        _onClosed = args.Length > 1 ? args[^1] as Action : null;
        // One that comes back from the languages was never left, for the player.
        if (args is [_] or [_, Action]) Report("Setting_Show");
    }

    protected override void OnClose()
    {
        base.OnClose();
        var closed = _onClosed;
        _onClosed = null;
        closed?.Invoke();
    }

    protected virtual void InitBaseView()
    {
        ShowIcons();
        m_SoundSwitch.Init(AudioMgr.S.isSoundEnable);
        m_MusicSwitch.Init(AudioMgr.S.isMusicEnable);
        m_VibrateSwitch.Init(SaveData.Vibration);
    }

    protected virtual void InitBaseEvents()
    {
        m_Close.Clicked += OnCloseClick;
        m_Language.Clicked += OnLanguageClick;
        m_SoundSwitch.OnSwitchStateChange += OnSoundSwitchChange;
        m_MusicSwitch.OnSwitchStateChange += OnMusicSwitchChange;
        m_VibrateSwitch.OnSwitchStateChange += OnVibrateSwitchChange;
        AddIconClickToSwitch(m_SoundIcon, m_SoundSwitch);
        AddIconClickToSwitch(m_MusicIcon, m_MusicSwitch);
        AddIconClickToSwitch(m_VibrateIcon, m_VibrateSwitch);
    }

    protected void Report(string name) => EventHelper.LogEvent(name, "from", GetFrom(_from));

    void OnSoundSwitchChange(bool enable)
    {
        AudioMgr.S.isSoundEnable = enable;
        ReportSwitch("Setting_Sound", enable);
    }

    void OnMusicSwitchChange(bool enable)
    {
        AudioMgr.S.isMusicEnable = enable;
        if (enable && _from == FromGame) AudioHelper.S.PlayGameBGM();
        else if (enable) AudioHelper.S.PlayHomeBGM();
        ReportSwitch("Setting_Music", enable);
    }

    void OnVibrateSwitchChange(bool enable)
    {
        VibrationMgr.S.vibrationEnable = SaveData.Vibration = enable;
        ReportSwitch("Setting_Vibration", enable);
    }

    void OnCloseClick()
    {
        if (m_IsAnim) return;
        CloseSelfPanel();
        Report("Setting_Close");
    }

    void OnLanguageClick()
    {
        if (m_IsAnim) return;
        UIMgr.S.OpenPanel<LanguagePanel>(_from);
        CloseSelfPanel();
        Report("Setting_Language");
    }

    void ReportSwitch(string name, bool enable)
    {
        ShowIcons();
        EventHelper.LogEvent(name, new() { ["from"] = GetFrom(_from), ["state"] = enable ? "on" : "off" });
    }

    void ShowIcons()
    {
        m_SoundIcon.Picture = AudioMgr.S.isSoundEnable ? soundOn : soundOff;
        m_MusicIcon.Picture = AudioMgr.S.isMusicEnable ? musicOn : musicOff;
        m_VibrateIcon.Picture = SaveData.Vibration ? vibrateOn : vibrateOff;
    }

    /// <summary>Where the icon is a button, it does what its switch does.</summary>
    static void AddIconClickToSwitch(Image icon, SettingSwitch toggle)
    {
        if (icon.Node.Get<MyButton>() is { } button) button.Clicked += toggle.Toggle;
    }
}
