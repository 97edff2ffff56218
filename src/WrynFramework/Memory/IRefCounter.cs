/*
 * Counts an object's users: each AddRef needs one later SubRef.
 */
namespace WrynFramework;

public interface IRefCounter
{
    int refCount { get; }
    void AddRef();
    void SubRef();
}
