using System.Globalization;
using System.Numerics;
using Anvil;
using SkiaSharp;

namespace WrynFramework;

public static partial class CustomExtensions
{
    /// <summary>Places a node of the interface where the screen point lies in the scene.</summary>
    public static void ScreenPosition2UIPosition(Camera sceneCamera, Camera uiCamera, Vector2 screenPoint, Node uiNode) =>
        PlaceAt(uiCamera, sceneCamera.ScreenToViewport(screenPoint), uiNode);

    /// <summary>Places a node of the interface over a point of the scene.</summary>
    public static void ScenePosition2UIPosition(Camera sceneCamera, Camera uiCamera, Vector3 worldPoint, Node uiNode) =>
        PlaceAt(uiCamera, sceneCamera.WorldToViewport(worldPoint), uiNode);

    public static Vector3 UIPosToScenePos(Camera sceneCamera, Camera uiCamera, Vector3 uiPoint) =>
        new(sceneCamera.ViewportToWorld(uiCamera.WorldToViewport(uiPoint)), 0);

    public static float Pixel2DP(float pixel) => pixel * 160 / Stage.Current.Host.Dpi;
    public static float DP2Pixel(float dp) => Stage.Current.Host.Dpi / 160 * dp;

    /// <summary>Shows one moment of a clip, as a share of its length, and holds it.</summary>
    public static void SampleAnim(this Animator animator, string stateName, float normalizedTime) => animator.Sample(stateName, normalizedTime);

    /// <summary>Plays the clip at normal speed, if there is one of that name.</summary>
    public static void PlayAnim(this Animator? animator, string clipName)
    {
        if (animator?.Find(clipName) is null) return;
        animator.Speed = 1;
        animator.Play(clipName);
    }

    /// <summary>Lets the clip call a method when it reaches its end. It doesn't start the clip.</summary>
    public static void AddAnimationEventAndPlay(this Animator animator, string clipName, string evnetFunction)
    {
        var index = animator.Clips.FindIndex(clip => clip.Name == clipName);
        var clip = animator.Clips[index];
        animator.Clips[index] = clip with { Calls = [.. clip.Calls, new(clip.Length, evnetFunction)] };
    }

    /// <summary>Dresses a figure and puts it back to rest.</summary>
    public static void SetSkin(this Skeleton skeleton, string skin)
    {
        skeleton.Skin = skin;
        skeleton.ResetPose();
    }

    /// <summary>Plays an animation once, in place of what the figure does.</summary>
    public static void PlayAnimation(this Skeleton skeleton, string animation) => skeleton.Play(animation);

    /// <summary>The lower left square of what was drawn.</summary>
    public static Picture toTexture2D(this SKSurface rTex, int size)
    {
        using var drawn = rTex.Snapshot();
        using var square = SKSurface.Create(new SKImageInfo(size, size));
        square.Canvas.DrawImage(drawn, 0, size - drawn.Height, SKSamplingOptions.Default);
        return new("capture", square.Snapshot());
    }

    public static void AddListener(this Button button, Action action) => button.Clicked += action;
    public static void RemoveAllListeners(this Button button) => button.RemoveListeners();

    public static void Hide(this Group group) => (group.Alpha, group.Interactable) = (0, false);
    public static void Show(this Group group) => (group.Alpha, group.Interactable) = (1, true);

    /// <summary>Fades out; it can't be used from the beginning on.</summary>
    public static void DoHide(this Group group, float duration)
    {
        group.Interactable = false;
        group.FadeTo(0, duration);
    }

    /// <summary>Fades in; it can be used at the end.</summary>
    public static void DoShow(this Group group, float duration) => group.FadeTo(1, duration).Then(() => group.Interactable = true);

    /// <summary>"RRGGBBAA", each part cut down to a whole number.</summary>
    public static string ToHexString(this Color color)
    {
        return Part(color.R) + Part(color.G) + Part(color.B) + Part(color.A);

        static string Part(float part) => ((byte)(int)(part * 255)).ToString("X2");
    }

    /// <summary>Reads "RRGGBB", or "RRGGBBAA" with alpha, after an optional "#".</summary>
    public static Color HexToColor(this string hex, bool alpha = false)
    {
        if (hex.StartsWith('#')) hex = hex.Split('#')[1];
        return new(Part(0), Part(2), Part(4), alpha ? Part(6) : 1);

        float Part(int at) => byte.Parse(hex.AsSpan(at, 2), NumberStyles.HexNumber) / 255f;
    }

    static void PlaceAt(Camera uiCamera, Vector2 viewportPoint, Node uiNode)
    {
        uiNode.Position = new(uiCamera.ViewportToWorld(viewportPoint), 0);
        uiNode.SetLocalZ(0);
    }
}
