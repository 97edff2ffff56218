/*
 * Lets AllSingletons hold and release singletons of different types alike.
 */
namespace WrynFramework;

public interface ISingleton
{
    void OnSingletonInit();
    void ReleaseInstance();
}
