using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The level screen.</summary>
[UIInfoConfig("GamePanel")]
public sealed partial class GamePanel : AbstractPanel
{
    [NotAuthored] public GameCardHolder Holder = null!;
    [NotAuthored] public GameGuide GameGuide_GameGuide = null!;
    [NotAuthored] public PropItem Undo_PropItem = null!;

    /// <summary>The player is being shown that an undo is due: tiles don't answer.</summary>
    [NotAuthored] public bool _forceUndoGuideActive;

    /// <summary>Says what the current lesson is about.</summary>
    public void UpdateGuide(int guideType) { }

    /// <summary>Points the hand at a tile, or puts it away.</summary>
    public void UpdateGuideTouch(MahjongItem? item, bool force) => GameGuide_GameGuide.UpdateGuideTouch(item);
}
