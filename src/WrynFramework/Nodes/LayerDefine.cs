/*
 * Gives the layer numbers names, as constants compiled into their users, which must be rebuilt
 * when a number changes.
 */
namespace WrynFramework;

/// <summary>The layers of the scene.</summary>
public static class LayerDefine
{
    public const int LAYER_UI = 5;
    public const int LAYER_FLOOR = 8;
    public const int LAYER_AVATAR_SHOW = 9;
    public const int LAYER_HIDE_UI = 10;
    public const int LAYER_NPC = 11;
    public const int LAYER_PLAYER = 12;
    public const int LAYER_AR = 20;
}
