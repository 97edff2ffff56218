using Anvil;

namespace WrynFramework;

/// <summary>How a pool hides what lies in it.</summary>
public interface ISceneNodePoolStrategy
{
    void ProcessContainer(Node container);
    void OnAllocate(Node result);
    void OnRecycle(Node result);
}
