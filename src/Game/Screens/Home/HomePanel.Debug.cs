/*
 * Signs today, logs the sign state and resets the consecutive count by calling DailySignMgr and
 * DailySignData directly; none of it runs InitDailySign, which redraws the button.
 */
using WrynFramework;

namespace MainGame;

/// <summary>For developers, who call them while the game runs.</summary>
public sealed partial class HomePanel
{
    public void 今日签到() => Log.i($"今日签到: {DailySignMgr.S.TrySignToday()}");
    public void 今日签到Log() => Log.i($"今日签到Log: {DailySignMgr.S.IsTodaySigned()}");
    public void 昨日签到Log() => Log.i($"昨日签到Log: {DailySignMgr.S.IsYesterdaySigned()}");
    public void 清除历史() => DailySignData.S.ResetConsecutiveDays();
    public void 累积次数() => Log.i($"累积次数: {DailySignData.S.consecutiveDays}");
}
