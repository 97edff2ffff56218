/*
 * Draws one tile at a fixed row and column, with an optional face and face-down mark. The edited
 * and preview looks change only the opacity and the card's colour, so switching between them keeps
 * the face and the mark.
 */
namespace GameEditorScripts;

/// <summary>One drawn tile.</summary>
public sealed class EditorTile : Component
{
    static readonly Color Preview = new(0.5f, 0.5f, 0.5f);

    public Group canvas = null!;
    public Image card = null!;
    public Image icon = null!;
    public Image? back;

    public int Row { get; private set; }
    public int Col { get; private set; }

    public void Init(int row, int col)
    {
        (Row, Col) = (row, col);
        UpdateIcon(-1);
        UpdateBack(0);
        ShowInputMode();
    }

    public void ShowInputMode() => (canvas.Alpha, card.Color) = (1, Color.White);
    public void ShowPreviewMode() => (canvas.Alpha, card.Color) = (0.5f, Preview);

    /// <summary>Shows a face; a number below 1 shows none.</summary>
    public void UpdateIcon(int iconId)
    {
        // A face for which no picture is found is hidden like a number below 1.
        icon.Picture = iconId < 1 ? null : TileFaces.Get(iconId);
        icon.Enabled = icon.Picture is not null;
    }

    /// <summary>1 marks the tile as one that starts face-down.</summary>
    public void UpdateBack(int type)
    {
        // The mark is optional; without it the call does nothing.
        if (back is not null) back.Enabled = type == 1;
    }
}
