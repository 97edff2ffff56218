using System.Numerics;

namespace WrynFramework;

/// <summary>Sets the cameras of shown models up in a row, too far apart to see each other's model.</summary>
public sealed class ModelShow3DMgr : TAnvilSingleton<ModelShow3DMgr>
{
    const int m_OffsetX = 100;

    int m_NextCount;

    public void AddModelShow(ModelShow3D target)
    {
        var camera = target.camera.Node;
        camera.SetParent(Node);
        camera.LocalPosition = RequestNextPosition();
        camera.Scale = Vector3.One;
        UITools.SetSceneNodeLayer(Node, LayerDefine.LAYER_AVATAR_SHOW);
    }

    /// <summary>One further each time. The row begins anew for a model that is alone.</summary>
    public Vector3 RequestNextPosition()
    {
        m_NextCount = Node.Children.Count == 1 ? 1 : m_NextCount + 1;
        return new(m_NextCount * m_OffsetX, 0, 0);
    }
}
