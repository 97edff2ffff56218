namespace WrynFramework;

/// <summary>Whole numbers that wrap around; dividing by zero gives zero.</summary>
public struct Vector2Int(int x, int y)
{
    public static readonly Vector2Int zero = new(0, 0);

    public int x = x;
    public int y = y;

    public Vector2Int(Vector2Int raw) : this(raw.x, raw.y) { }

    public int this[int index]
    {
        readonly get => index switch { 0 => x, 1 => y, _ => 0 };
        set
        {
            if (index == 0) x = value;
            else if (index == 1) y = value;
        }
    }

    public void Set(int x, int y) => (this.x, this.y) = (x, y);

    public static Vector2Int operator +(Vector2Int a, Vector2Int b) => new(a.x + b.x, a.y + b.y);
    public static Vector2Int operator -(Vector2Int a, Vector2Int b) => new(a.x - b.x, a.y - b.y);
    public static Vector2Int operator -(Vector2Int a) => new(-a.x, -a.y);
    public static Vector2Int operator *(int d, Vector2Int a) => new(a.x * d, a.y * d);
    public static Vector2Int operator *(Vector2Int a, int d) => d * a;
    public static Vector2Int operator /(Vector2Int a, int d) => new(Divide(a.x, d), Divide(a.y, d));

    // The processor refuses the smallest number by -1.
    internal static int Divide(int a, int d) => d switch { 0 => 0, -1 => -a, _ => a / d };
}
