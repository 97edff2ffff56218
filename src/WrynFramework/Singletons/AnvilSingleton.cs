using System.Reflection;
using Anvil;

namespace WrynFramework;

/// <summary>Finds or makes the singletons that live in the scene.</summary>
public abstract class AnvilSingleton : Component
{
    /// <summary>Nothing new is made once the program quits.</summary>
    public static bool isApplicationQuit => !Stage.IsOpen || Stage.Current.Quitting;

    public static T? CreateAnvilSingleton<T>() where T : Component, ISingleton, new()
    {
        if (isApplicationQuit) return null;
        var component = Stage.Current.Root.GetBelow<T>().FirstOrDefault()
            ?? CreateComponentOnSceneNode<T>(typeof(T).GetCustomAttribute<TAnvilSingletonName>()?.AbsolutePath, dontDestroy: true);
        component.OnSingletonInit();
        return component;
    }

    /// <summary>Adds the component to the node at the path, or to a new one at the top when there is no path.</summary>
    public static T CreateComponentOnSceneNode<T>(string? path, bool dontDestroy) where T : Component, new()
    {
        var node = SceneNodeHelper.FindSceneNode(null, path, build: true, dontDestroy)
            ?? new Node($"Singleton of {typeof(T).Name}", Stage.Current.Root) { Persistent = dontDestroy };
        return node.Add<T>();
    }
}
