/*
 * Passes a list's elements to a visitor object or a delegate.
 */
namespace WrynFramework;

public interface ISCList<out T>
{
    void Accept(IListVisitor<T> visitor);
    void Accept(ListVisitorDelegate<T> visitor);
}
