using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Anvil;

/// <summary>
/// The authored members of a component type: those that a template sets and a copy takes over. They are its public fields
/// and settable properties that hold plain values, assets, nodes, components, or lists of those.
/// Worked out once for each type.
/// </summary>
public sealed class ComponentType
{
    static readonly ConcurrentDictionary<Type, ComponentType> Known = new();
    static readonly HashSet<Type> Plain = [typeof(string), typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Color)];

    readonly Dictionary<string, Member> _members = new(StringComparer.OrdinalIgnoreCase);

    ComponentType(Type type)
    {
        Type = type;
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance;
        foreach (var member in type.GetMembers(own))
        {
            if (member.DeclaringType == typeof(Component) || member.IsDefined(typeof(NotAuthoredAttribute))) continue;
            switch (member)
            {
                case FieldInfo { IsInitOnly: false } field when IsAuthored(field.FieldType):
                    _members[field.Name] = new(field.Name, field.FieldType, field.GetValue, field.SetValue);
                    break;
                case PropertyInfo { CanRead: true, SetMethod.IsPublic: true } property
                    when property.GetIndexParameters().Length == 0 && IsAuthored(property.PropertyType):
                    _members[property.Name] = new(property.Name, property.PropertyType, property.GetValue, property.SetValue);
                    break;
            }
        }
    }

    public sealed record Member(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set);

    public Type Type { get; }
    public IReadOnlyCollection<Member> Members => _members.Values;

    public static ComponentType Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    public Member? Find(string name) => _members.GetValueOrDefault(name);

    public Component Create() => (Component)Activator.CreateInstance(Type)!;

    /// <summary>Gives a copy the members of its model. What points into the copied tree points into the copy.</summary>
    internal void Copy(Component from, Component to, Dictionary<object, object> copies)
    {
        foreach (var member in _members.Values)
        {
            var value = member.Get(from);
            var copy = Translate(value, member.Type, copies);
            if (!Equals(copy, member.Get(to))) member.Set(to, copy);
        }
    }

    static object? Translate(object? value, Type type, Dictionary<object, object> copies)
    {
        if (value is null or string or IAsset) return value;
        if (value is Node or Component) return copies.GetValueOrDefault(value, value);
        if (value is not IList list) return value;
        var part = Part(type)!;
        var copy = type.IsArray ? Array.CreateInstance(part, list.Count) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < list.Count; i++)
        {
            var item = Translate(list[i], part, copies);
            if (type.IsArray) copy[i] = item;
            else copy.Add(item);
        }
        return copy;
    }

    /// <summary>What an array or list holds; null for other types.</summary>
    public static Type? Part(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    static bool IsAuthored(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsPrimitive || type.IsEnum || Plain.Contains(type) || type == typeof(Node)
            || typeof(Component).IsAssignableFrom(type) || typeof(IAsset).IsAssignableFrom(type)
            || Part(type) is { } part && IsAuthored(part);
    }
}
