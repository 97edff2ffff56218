namespace MainGame;

/// <summary>Words of praise that are switched off for everybody for now.</summary>
public sealed partial class GamePanel
{
    public void PlayTurnaroundEncouragement() { }
    public void PlayHolderClearEffect() { }
    public Task ShowPassWordEncouragement(CancellationToken token) => Task.CompletedTask;
}
