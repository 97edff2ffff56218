/*
 * Draws a single tile and passes taps on; whether a tap takes the tile is for the board to decide.
 * Init sets the number and the face, and Replace changes just the face.
 */
namespace GameEditorScripts;

/// <summary>A tile of a test play.</summary>
public sealed class EditorGameCard : Component, IPointerClick
{
    public Group canvas = null!;
    public Image icon = null!;
    /// <summary>Darkens a tile that can't be taken now.</summary>
    public Node shader = null!;
    public Particles particle = null!;

    public event Action<EditorGameCard>? OnTapMatchCardClick;

    /// <summary>Its number in the game.</summary>
    public int Tile { get; private set; }
    public int Id { get; private set; }

    public void Init(int tile, int id)
    {
        Tile = tile;
        Replace(id);
    }

    public void Replace(int id)
    {
        Id = id;
        icon.Picture = TileFaces.Get(id);
        icon.Enabled = icon.Picture is not null;
    }

    public void UpdateCanTouch(bool canTouch) => shader.Active = !canTouch;

    /// <summary>Leaves the game together with its partner.</summary>
    public async Task PlayMatchedAnim()
    {
        // The board may destroy the card while this runs, so the waits are given the node's
        // Destroyed.
        var life = Node.Destroyed;
        // Both targets come from the scale at the start: 0.7 grows to 0.77 and then shrinks to
        // 0.35.
        _ = new Sequence(Node).Append(Node.ScaleTo(Node.Scale * 1.1f, 0.2f)).Append(Node.ScaleTo(Node.Scale * 0.5f, 0.2f));
        _ = canvas.FadeTo(0, 0.2f).After(0.3f);
        await Wait.Seconds(0.2, life);
        PlayStarAnim();
        await Wait.Seconds(0.6, life);
        // Hidden, not destroyed, because the board still holds the card in its list.
        Node.Active = false;
    }

    public void PlayStarAnim() => particle.Node.Active = true;

    public void PointerClick(PointerEvent pointer) => OnTapMatchCardClick?.Invoke(this);
}
