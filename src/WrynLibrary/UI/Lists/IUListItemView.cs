using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>What an item of a list shows.</summary>
public class IUListItemView : Component
{
    /// <param name="index">The item's number; -1 for the template itself.</param>
    public virtual Vector2 GetItemSize(int index) => Node.Rect.Size;
}
