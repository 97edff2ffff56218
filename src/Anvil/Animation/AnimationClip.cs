namespace Anvil;

/// <summary>A motion of the nodes around its <see cref="Animator"/>, as a template describes it. Copies of the template share it.</summary>
public sealed record AnimationClip(string Name, float Length, bool Loop) : IAsset
{
    /// <summary>Calls a method without parameters, by name, on the animator's node or the nearest one above that has it.</summary>
    public readonly record struct Call(float Time, string Method);

    internal IReadOnlyList<AnimationTrack> Tracks { get; init; } = [];
    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<Call> Calls { get; init; } = [];
}
