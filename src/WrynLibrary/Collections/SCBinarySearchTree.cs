/*
 * Sorts elements in a binary tree, with lower scores to the left and equal or higher ones to the
 * right. Insert and Remove change links through Attach, which keeps the parent's child, the node's
 * Parent and its NodeType in step. Accept walks the tree through Iterator, from the lowest score
 * up. Elements inserted in sorted order form a single chain, and each further one walks all of it.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Keeps elements in the order of their scores, equal ones in the order of their insertion. It isn't balanced.</summary>
public class SCBinarySearchTree<T> : Iteratable<T> where T : IBinarySearchTreeElement
{
    public delegate void DataVisitor(T data);

    public enum eNodeType { kLeft, kRight, kRoot }

    Node? m_HeadNode;

    public void Insert(T data)
    {
        if (data is null) throw InsertedNull();
        var node = new Node(data);
        if (m_HeadNode is null)
        {
            Attach(node, null, eNodeType.kRoot);
            return;
        }
        var score = data.SortScore;
        for (var parent = m_HeadNode; ;)
        {
            // Only a strictly lower score goes left, so of two elements with score 5 the later one
            // lands to the right and is visited second.
            var side = score < parent.SortScore ? eNodeType.kLeft : eNodeType.kRight;
            var child = side == eNodeType.kLeft ? parent.LeftChild : parent.RightChild;
            if (child is null)
            {
                Attach(node, parent, side);
                return;
            }
            parent = child;
        }
    }

    public void Insert(T[] data)
    {
        // A null element inside the array throws midway, when those before it are already in the
        // tree.
        if (data is null) throw InsertedNull();
        foreach (var element in data) Insert(element);
    }

    public void Remove(T data)
    {
        // Null is ignored here, whereas Insert throws; a missing element is only logged.
        if (data is null) return;
        if (Find(m_HeadNode, data) is not { } node)
        {
            Journal.Info("Not Find DeleteNode");
            return;
        }
        // The right child, or else the left, takes the removed place; a leaf leaves null there.
        // With both, the left subtree goes below the lowest node on the right, which has no left
        // child to lose. Removing 5 with children 3 and 8, where 8 has a left child 6, puts 8 in
        // its place and 3 to the left of 6.
        Attach(node.RightChild ?? node.LeftChild, node.Parent, node.NodeType);
        if (node is { RightChild: { } right, LeftChild: { } left }) Attach(left, GetMinNode(right), eNodeType.kLeft);
    }

    public void Accept(DataVisitor visitor)
    {
        for (var iterator = Iterator(); iterator.HasNext;) visitor(iterator.Next!);
    }

    public virtual Iterator<T> Iterator() => new BinarySearchTreeIterator(m_HeadNode);

    /// <summary>Follows the path of the element's present score; one whose score has changed may not be found.</summary>
    protected static Node? Find(Node? node, T data)
    {
        if (data is null) return null;
        var score = data.SortScore;
        while (node is not null && !data.Equals(node.Data)) node = score < node.SortScore ? node.LeftChild : node.RightChild;
        return node;
    }

    protected static Node GetMinNode(Node node)
    {
        while (node.LeftChild is { } left) node = left;
        return node;
    }

    void Attach(Node? node, Node? parent, eNodeType side)
    {
        // Only the root may come without a parent.
        if (side == eNodeType.kRoot) m_HeadNode = node;
        else if (side == eNodeType.kLeft) parent!.LeftChild = node;
        else parent!.RightChild = node;
        node?.SetParent(parent, side);
    }

    static NullReferenceException InsertedNull() => new("BinarySearchTree Not Support Insert Null Object");

    public class Node(T data)
    {
        public Node? LeftChild;
        public Node? RightChild;

        public Node? Parent { get; private set; }
        public eNodeType NodeType { get; private set; }
        public T Data { get; } = data;
        /// <summary>
        /// Read from the element at each comparison; a changed score doesn't move the node.
        /// </summary>
        public float SortScore => Data.SortScore;

        public bool IsLeaf() => LeftChild is null && RightChild is null;

        public void SetParent(Node? parent, eNodeType nodeType)
        {
            Parent = parent;
            NodeType = nodeType;
        }
    }

    sealed class BinarySearchTreeIterator(Node? head) : Iterator<T>
    {
        readonly SCStack<Node> m_Stack = new();
        Node? m_Current = head;

        public bool HasNext => m_Current is not null || !m_Stack.IsEmpty;

        public T? Next
        {
            get
            {
                // Stacks the path to the lowest node left, then goes on with that node's right
                // subtree. For 5 with children 3 and 8, it pushes 5 and 3, returns 3, then 5, then
                // pushes and returns 8.
                for (; m_Current is not null; m_Current = m_Current.LeftChild) m_Stack.Push(m_Current);
                if (m_Stack.Pop() is not { } node) return default;
                m_Current = node.RightChild;
                return node.Data;
            }
        }
    }
}
