namespace WrynFramework;

/// <summary>Whole numbers that wrap around; dividing by zero gives zero.</summary>
public struct Vector3Int(int x, int y, int z)
{
    public static readonly Vector3Int zero = new(0, 0, 0);

    public int x = x;
    public int y = y;
    public int z = z;

    public Vector3Int(Vector3Int raw) : this(raw.x, raw.y, raw.z) { }

    public int this[int index]
    {
        readonly get => index switch { 0 => x, 1 => y, 2 => z, _ => 0 };
        set
        {
            if (index == 0) x = value;
            else if (index == 1) y = value;
            else if (index == 2) z = value;
        }
    }

    public void Set(int x, int y, int z) => (this.x, this.y, this.z) = (x, y, z);

    public static Vector3Int operator +(Vector3Int a, Vector3Int b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static Vector3Int operator -(Vector3Int a, Vector3Int b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static Vector3Int operator -(Vector3Int a) => new(-a.x, -a.y, -a.z);
    public static Vector3Int operator *(int d, Vector3Int a) => new(a.x * d, a.y * d, a.z * d);
    public static Vector3Int operator *(Vector3Int a, int d) => d * a;
    public static Vector3Int operator /(Vector3Int a, int d) =>
        new(Vector2Int.Divide(a.x, d), Vector2Int.Divide(a.y, d), Vector2Int.Divide(a.z, d));
}
