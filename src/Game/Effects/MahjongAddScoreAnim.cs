using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The points of a pair, where it met.</summary>
public sealed class MahjongAddScoreAnim : Component
{
    public Group canvas = null!;
    public Label score = null!;

    public Task PlayScoreAnim(int sc, int cmb, Vector3? target, Action? onArrived) => Task.CompletedTask;
}
