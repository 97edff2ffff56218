using PlinthMaxAds;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Shows a full-screen advertisement of the stand-in, or lets it go wrong as <see cref="AdScript"/> says.</summary>
static class StandInCard
{
    /// <param name="tell">Hears what happens, with the error where there is one.</param>
    public static void Show(AdType format, Action<AdSignal, AdError?> tell)
    {
        var course = AdScript.S.TakeNext();
        switch (course)
        {
            case AdCourse.Silent: break;
            case AdCourse.Fails: ThreadMgr.S.RunOnPlinthThread(() => tell(AdSignal.DisplayFailed, new(-1, "scripted failure"))); break;
            default:
                if (format == AdType.Native) UIMgr.S.OpenTopPanel<PlinthMaxNativeAdMockPanel>((Action<AdSignal>)Tell);
                else UIMgr.S.OpenTopPanel<AdCardPanel>((Action<AdSignal>)Tell, format == AdType.Reward);
                break;
        }

        void Tell(AdSignal signal)
        {
            if (course == AdCourse.Vanishes && signal == AdSignal.Hidden) return;
            tell(signal, null);
            if (course == AdCourse.Twice) tell(signal, null);
        }
    }
}
