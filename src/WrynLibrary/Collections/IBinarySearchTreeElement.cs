/*
 * Gives SCBinarySearchTree the score by which it places an element.
 */
namespace WrynFramework;

public interface IBinarySearchTreeElement
{
    float SortScore { get; }
}
