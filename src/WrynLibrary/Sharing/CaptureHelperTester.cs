using Anvil;

namespace WrynFramework;

/// <summary>Shows a picture of the screen as it was when this was made.</summary>
public sealed class CaptureHelperTester : Component
{
    public Image? m_Image;

    Picture? m_Tex;

    protected override void OnCreate() => PlinthBehaviour.S.Run(CaptureHelper.Capture(Node.Add<Camera>(), false, (picture, _) =>
    {
        if (!Alive)
        {
            picture.Dispose();
            return;
        }
        m_Tex = picture;
        m_Image?.Picture = picture;
    }));

    protected override void OnDestroy() => m_Tex?.Dispose();
}
