/*
 * Links one element of SCLinkedList to the next; null ends the chain.
 */
namespace WrynFramework;

public class ListNode<T>
{
    public T Data { get; set; } = default!;
    public ListNode<T>? Next { get; set; }
}
