using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Is always as large as another node, give or take an offset.</summary>
public sealed class SizeAdjuster : Component, IUpdate
{
    public Node? target { get; set; }
    public Vector2 offset { get; set; }

    public void Update()
    {
        if (target is not null) Node.Rect.Size = target.Rect.Size + offset;
    }
}
