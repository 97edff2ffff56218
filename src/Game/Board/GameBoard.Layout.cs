using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Where the test group has it, the board grows and stays in the middle while it empties.</summary>
public sealed partial class GameBoard
{
    const float LayoutAnimDuration = 0.4f;

    Vector3? _contentBasePosition;

    async Task CheckAndAnimateBoardLayout()
    {
        if (!GameVersionMgr.S.IsTestBoardSize() || Levels.IsGuideLevel()) return;
        var board = Board;
        _contentBasePosition ??= content.LocalPosition;
        var (scale, offset) = _size.GetContentTransform([.. board.TilesOnBoard]);
        var place = _contentBasePosition.Value + new Vector3(offset, 0);
        if (Vector3.Distance(content.LocalPosition, place) < 0.01f && Vector3.Distance(content.Scale, new(scale)) < 0.01f) return;

        Stage.Current.Tweens.Kill(content);
        _touchHandle.LayoutAnimating = true;
        await Task.WhenAll(
            content.MoveLocalTo(place, LayoutAnimDuration).Ease(Ease.OutCubic).Done,
            content.ScaleTo(scale, LayoutAnimDuration).Ease(Ease.OutCubic).Done);
        if (board != Board) return;
        foreach (var item in OnBoard()) item.InitPosition();
        _touchHandle.LayoutAnimating = false;
    }

    void ResetContentTransform()
    {
        if (_contentBasePosition is not { } place) return;
        Stage.Current.Tweens.Kill(content);
        (content.LocalPosition, content.Scale) = (place, Vector3.One);
        _contentBasePosition = null;
    }
}
