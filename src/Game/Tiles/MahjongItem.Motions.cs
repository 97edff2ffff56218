using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The ways of a tile: onto the board, to its partner, through the shuffle.</summary>
public sealed partial class MahjongItem
{
    const float HideDuration = 0.1f;

    /// <summary>The glow of the last pair.</summary>
    public Group? endLightCanvas;

    /// <summary>Slides in from the side where <see cref="Init"/> has put the face. The shadow falls where it lands.</summary>
    public void PlayEnterAnim(float delay)
    {
        var duration = RandomHelper.Range(0.15f, 0.35f);
        content.MoveLocalTo(Vector3.Zero, duration).After(delay);
        shadow.FadeTo(1, 0.1f).After(delay + 0.85f * duration);
    }

    /// <summary>Swings out and meets the other tile, edge to edge at the centre; a place in the parent's space.</summary>
    public Task PlayMergeMoveAnim(bool left, Vector3 center)
    {
        var width = (left ? -Width : Width) * Node.Scale.X;
        return SwingTo(width, center with { X = center.X + width / 2 });
    }

    /// <summary>Swings out to the right and then onto the other tile.</summary>
    public Task PlayMergeMoveAnimToTarget(Vector3 target) => SwingTo(Width * Node.Scale.X, target);

    /// <summary>Goes up in the flash: it shrinks into the place where the pair has met.</summary>
    public void PlayMergeHideAnim(Vector3 center)
    {
        Node.MoveLocalTo(center, HideDuration).Ease(Ease.InQuad);
        Node.ScaleTo(0.3f * Node.Scale, HideDuration).Ease(Ease.InQuad);
        canvas.FadeTo(0, 0.25f * HideDuration).After(0.75f * HideDuration);
    }

    /// <summary>The magnet pulls: the tile shakes, grows and glows.</summary>
    public async Task PlayMagnetShakeAnimation()
    {
        if (LightParticle is not null) LightParticle.Node.Active = true;
        var scale = content.Scale;
        _ = new Sequence()
            .Append(content.ScaleTo(scale * 1.2f, 0.25f))
            .Append(content.ScaleTo(scale, 0.25f).Ease(Ease.InQuad));
        await content.Shake(new(25, 0, 0), 0.5f, vibrato: 20, randomness: 30);
        (content.LocalPosition, content.Scale) = (Vector3.Zero, scale);
        if (LightParticle is not null) LightParticle.Node.Active = false;
    }

    /// <summary>The shuffle gathers the tile in the middle of the board: a push outwards, then one turn inwards.</summary>
    public Task PlayNewShuffleEnterAnim() => Gather(0.25f, turns: 1);

    /// <summary>The same straight inwards.</summary>
    public Task PlayShuffleEnterAnim() => Gather(0.15f, turns: 0);

    /// <summary>The shuffle deals the tile back to its place.</summary>
    public void PlayShuffleBackAnim(Vector3 place)
    {
        Node.MoveLocalTo(place, 0.5f);
        shadow.FadeTo(1, 0.5f);
    }

    async Task Gather(float duration, int turns)
    {
        _ = shadow.FadeTo(0, 0.1f);
        var place = Node.LocalPosition;
        var away = new Vector2(place.X, place.Y);
        if (away.Length() <= 0.01f)
        {
            Node.LocalPosition = Vector3.Zero;
            return;
        }
        away += Vector2.Normalize(away) * 120;
        var (radius, start) = (away.Length(), MathF.Atan2(away.Y, away.X));
        var inwards = new Tween(Node, Property.Place, duration + 0.05f * radius / 200, () => t =>
        {
            var (sin, cos) = MathF.SinCos(start + MathF.Tau * turns * t);
            Node.LocalPosition = new Vector3(cos, sin, 0) * radius * (1 - t);
        }).Ease(Ease.InOutSine);
        await new Sequence().Append(Node.MoveLocalTo(new(away, place.Z), 0.2f)).Append(inwards);
    }

    async Task SwingTo(float aside, Vector3 target)
    {
        KillAllAnim();
        _ = content.MoveLocalTo(Vector3.Zero, 0.1f);
        var start = Node.LocalPosition;
        var turn = new Vector3(start.X + 1.5f * aside, target.Y, start.Z);
        var end = target with { Z = start.Z };
        await new Sequence()
            .Append(Node.MoveLocalTo(turn, 0.3f))
            .Append(Node.MoveLocalTo(end, 0.05f + 0.03f * Vector3.Distance(turn, end) / Width).Ease(Ease.InCubic));
    }

    /// <summary>The tile comes out of the dark.</summary>
    void PlayInitMaskFade()
    {
        mask.Color = mask.Color.WithAlpha(1);
        mask.FadeTo(0, 0.2f);
    }

    /// <summary>The last pair begins to glow.</summary>
    public void ShowEndLight()
    {
        if (endLightCanvas is null) return;
        endLightCanvas.Node.Active = true;
        endLightCanvas.FadeTo(1, 0.2f);
    }

    void HideEndLight()
    {
        if (endLightCanvas is null) return;
        endLightCanvas.StopTweens();
        endLightCanvas.Alpha = 0;
        endLightCanvas.Node.Active = false;
    }
}
