/*
 * Moves pooled nodes between two layers: the container and recycled nodes get the hidden one, and
 * a node that is handed out gets the UI one.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Hides by layer, so that components stay awake.</summary>
public sealed class UIPoolStrategy : TSingleton<UIPoolStrategy>, ISceneNodePoolStrategy
{
    public void ProcessContainer(Node container) => container.SetAllLayer(LayerDefine.LAYER_HIDE_UI);
    public void OnAllocate(Node result) => result.SetAllLayer(LayerDefine.LAYER_UI);
    public void OnRecycle(Node result) => result.SetAllLayer(LayerDefine.LAYER_HIDE_UI);
}
