namespace WrynFramework;

/// <summary>A rectangle given by its centre and size, with its edges at hand.</summary>
public class Rect2D
{
    public Rect2D(float x, float y, float width, float height)
    {
        (this.x, this.y, this.width, this.height) = (x, y, width, height);
    }

    public float x { get; set { field = value; UpdateValue(); } }
    public float y { get; set { field = value; UpdateValue(); } }
    public float width { get; set { field = value; UpdateValue(); } }
    public float height { get; set { field = value; UpdateValue(); } }

    public float xMin { get; private set; }
    public float xMax { get; private set; }
    public float yMin { get; private set; }
    public float yMax { get; private set; }

    public void UpdateValue()
    {
        (xMin, xMax) = (x - width * 0.5f, x + width * 0.5f);
        (yMin, yMax) = (y - height * 0.5f, y + height * 0.5f);
    }

    /// <summary>The edges belong to it.</summary>
    public bool IsInRect(float x, float y) => !(x < xMin || x > xMax || y < yMin || y > yMax);
}
