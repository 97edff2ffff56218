using System.Collections.Concurrent;
using System.Reflection;
using Anvil;

namespace WrynFramework;

/// <summary>Connects the fields of a screen with the nodes of its template.</summary>
public static class UIBinding
{
    sealed record Slot(FieldInfo Field, string Path, bool Anywhere);

    static readonly ConcurrentDictionary<Type, Slot[]> Known = new();

    /// <summary>Fills the marked fields. Fails when a node is missing that must be there.</summary>
    public static void Bind(Component owner)
    {
        foreach (var slot in SlotsOf(owner.GetType()))
            if (Find(owner.Node, slot) is { } found) slot.Field.SetValue(owner, found);
            else if (!IsOptional(slot.Field)) throw new MissingFieldException(Missing(owner, slot));
    }

    /// <summary>
    /// What a template lacks that its components need: nodes of bound fields, and nodes, components, pictures and sounds that
    /// a template must name because they can't be null.
    /// </summary>
    public static IEnumerable<string> Check(Node template)
    {
        foreach (var component in template.GetBelow<Component>(includeInactive: true))
        {
            foreach (var slot in SlotsOf(component.GetType()))
                if (Find(component.Node, slot) is null && !IsOptional(slot.Field)) yield return Missing(component, slot);
            foreach (var member in ComponentType.Of(component.GetType()).Members)
                if (IsReference(member.Type) && member.Get(component) is null && !IsOptional(component.GetType().GetMember(member.Name)[0]))
                    yield return $"{component.GetType().Name} of '{component.Node.Path}' needs its {member.Name}";
        }
    }

    static string Missing(Component owner, Slot slot) =>
        $"{owner.GetType().Name}.{slot.Field.Name} needs a {slot.Field.FieldType.Name} at '{slot.Path}'";

    static Slot[] SlotsOf(Type type) => Known.GetOrAdd(type, static t =>
    {
        var slots = new List<Slot>();
        for (var owner = t; owner != typeof(Component) && owner is not null; owner = owner.BaseType)
            foreach (var field in owner.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (field.GetCustomAttribute<BindAttribute>() is { } bind) slots.Add(new(field, bind.Path ?? $"+{field.Name}", bind.Path is null));
        return [.. slots];
    });

    static object? Find(Node root, Slot slot)
    {
        var node = slot.Anywhere ? root.FindFunc(slot.Path) : root.Find(slot.Path);
        if (node is null || slot.Field.FieldType == typeof(Node)) return node;
        foreach (var component in node.Components)
            if (slot.Field.FieldType.IsInstanceOfType(component)) return component;
        return null;
    }

    static bool IsReference(Type type) => type == typeof(Node) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(IAsset));

    /// <summary>Whether the code allows for null there.</summary>
    static bool IsOptional(MemberInfo member)
    {
        var context = new NullabilityInfoContext();
        var info = member is FieldInfo field ? context.Create(field) : context.Create((PropertyInfo)member);
        return info.ReadState == NullabilityState.Nullable;
    }
}
