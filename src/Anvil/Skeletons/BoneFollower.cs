/*
 * Copies a bone's place from a skeleton onto its node, in LateUpdate and once on enabling; the
 * node stays put while the skeleton isn't alive or has no such bone.
 */
using System.Numerics;

namespace Anvil;

/// <summary>Keeps its node where a bone is, turned and sized as the bone.</summary>
public sealed class BoneFollower : Component, ILateUpdate
{
    public Skeleton? Skeleton { get; set; }
    public string Bone { get; set; } = "";

    public void LateUpdate()
    {
        if (Skeleton is not { Alive: true } || Skeleton.PlaceOf(Bone) is not { } place) return;
        Node.Position = new(Skeleton.Node.ToWorld(place.Translation), Node.Position.Z);
        // The first row is the turned x axis: (0, 2) gives 90 degrees and an x scale of 2.
        Node.Angle = MathF.Atan2(place.M12, place.M11) * (180 / MathF.PI);
        Node.Scale = new(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length(), 1);
    }

    protected override void OnEnable() => LateUpdate();
}
