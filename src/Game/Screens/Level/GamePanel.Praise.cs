using System.Numerics;

namespace MainGame;

/// <summary>Words of praise that are switched off for everybody for now.</summary>
public sealed partial class GamePanel
{
    public void PlayTurnaroundEncouragement() { }
    public void PlayHolderClearEffect() { }

    /// <param name="predictedCombo">The combo that the merge of the tapped tile will reach.</param>
    public void ShowEncourageWordAtPosition(int predictedCombo, Vector3 worldPos) { }

    public Task ShowPassWordEncouragement(CancellationToken token) => Task.CompletedTask;
}
