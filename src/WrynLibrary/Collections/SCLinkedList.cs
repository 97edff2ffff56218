namespace WrynFramework;

/// <summary>A singly linked list; only its head is reached at once.</summary>
public class SCLinkedList<T> : ISCList<T>, Iteratable<T>
{
    ListNode<T>? m_HeadNode;

    public bool IsEmpty => m_HeadNode is null;
    public T? HeadData => m_HeadNode is { } head ? head.Data : default;
    public T? TailData => TailNode is { } tail ? tail.Data : default;

    protected ListNode<T>? HeadNode => m_HeadNode;

    protected ListNode<T>? TailNode
    {
        get
        {
            var node = m_HeadNode;
            while (node?.Next is { } next) node = next;
            return node;
        }
    }

    public void InsertHead(T data) => m_HeadNode = new ListNode<T> { Data = data, Next = m_HeadNode };

    public void InsertTail(T data)
    {
        if (TailNode is { } tail) tail.Next = new ListNode<T> { Data = data };
        else InsertHead(data);
    }

    public void RemoveHead() => m_HeadNode = m_HeadNode?.Next;

    /// <summary>Removes the element at a position, counted from 0; a negative one means the head.</summary>
    public bool RemoveAt(int index)
    {
        if (m_HeadNode is null) return false;
        if (index <= 0)
        {
            RemoveHead();
            return true;
        }
        var before = m_HeadNode;
        for (var i = 1; i < index && before is not null; i++) before = before.Next;
        if (before?.Next is not { } removed) return false;
        // The removed node keeps its own successor, so that an iterator standing on it walks on.
        before.Next = removed.Next;
        return true;
    }

    public bool Remove(T data)
    {
        var index = Query(data);
        return index >= 0 && RemoveAt(index);
    }

    /// <summary>The position of the first equal element, or -1.</summary>
    public int Query(T data)
    {
        var index = 0;
        for (var node = m_HeadNode; node is not null; node = node.Next, index++)
            if (EqualityComparer<T>.Default.Equals(node.Data, data)) return index;
        return -1;
    }

    public virtual void Accept(IListVisitor<T> visitor) => Accept(visitor.Visit);

    public virtual void Accept(ListVisitorDelegate<T> visitor)
    {
        for (var iterator = Iterator(); iterator.HasNext;) visitor(iterator.Next!);
    }

    public virtual Iterator<T> Iterator() => new LinkedListIterator(m_HeadNode);

    sealed class LinkedListIterator(ListNode<T>? head) : Iterator<T>
    {
        ListNode<T> m_CurrentNode = new() { Next = head };

        public bool HasNext => m_CurrentNode.Next is not null;
        public T Next => (m_CurrentNode = m_CurrentNode.Next!).Data;
    }
}
