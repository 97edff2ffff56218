namespace Vesko.Tools;

public static class Tools
{
    /// <summary>One instance of a class that needs nothing of the game, made when it is first asked for. Any thread may ask.</summary>
    public abstract class TSingleton<T> where T : TSingleton<T>, new()
    {
        static readonly Lazy<T> instance = new(() => new());

        public static T Instance => instance.Value;
    }
}
