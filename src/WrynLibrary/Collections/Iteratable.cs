/*
 * Hands out an iterator, through which SCLinkedList and SCBinarySearchTree are walked.
 */
namespace WrynFramework;

public interface Iteratable<out T>
{
    Iterator<T> Iterator();
}
