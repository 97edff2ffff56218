using WrynFramework;

namespace MainGame;

/// <summary>The settings with a switch for playing with several fingers at once.</summary>
[UIInfoConfig("SettingsAPanel")]
public sealed class SettingsAPanel : BaseSettingsPanel
{
    [Bind("Content/Content/MultipleTouch/+MultipleTouchSwitch")] readonly SettingSwitch m_MultipleTouch = null!;

    protected override void InitBaseView()
    {
        base.InitBaseView();
        m_MultipleTouch.Init(SaveData.MultipleTouch);
        m_MultipleTouch.OnSwitchStateChange += enable => SaveData.MultipleTouch = enable;
    }
}
