using System.Numerics;

namespace WrynFramework;

public static class ArrayHelper
{
    public static Vector2[] Add(Vector2[] array, Vector2 item) => [.. array, item];
}
