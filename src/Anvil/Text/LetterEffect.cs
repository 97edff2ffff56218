using System.Numerics;

namespace Anvil;

/// <summary>Gives each letter of its node's label a colour and a place of its own.</summary>
public abstract class LetterEffect : DrawEffect
{
    /// <param name="letter">Which one, counted from 0. Spaces count, too.</param>
    /// <returns>The letter's colour, and how far it is moved.</returns>
    protected abstract (Color Color, Vector2 Offset) Change(int letter, int letters);

    internal override void Draw(Graphic graphic, Painter painter)
    {
        if (graphic is not Label label)
        {
            graphic.Draw(painter);
            return;
        }
        var (letters, count) = label.Letters();
        foreach (var letter in letters)
        {
            var (color, offset) = Change(letter.At, count);
            var area = letter.Area;
            area.Offset(offset.X, -offset.Y);
            painter.Draw(letter.Picture, area, color);
        }
    }
}
