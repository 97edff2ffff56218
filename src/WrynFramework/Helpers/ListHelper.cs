using System.Reflection;
using System.Runtime.CompilerServices;

namespace WrynFramework;

/// <summary>Reads from lists that may be shorter than expected, and random picks.</summary>
public static class ListHelper
{
    public static int TryGet(int[] array, int index) => index >= 0 && index < array.Length ? array[index] : 0;

    public static T? TryGet<T>(List<T> array, int index) => index >= 0 && index < array.Count ? array[index] : default;

    /// <summary>Reads an argument of a panel or an event: the default when it is missing or of another type.</summary>
    public static T TryGet<T>(object?[] array, int index, T defaultValue) =>
        index >= 0 && index < array.Length && array[index] is T value ? value : defaultValue;

    public static T? Random<T>(IReadOnlyList<T> list) => list.Count == 0 ? default : list[RandomHelper.Range(0, list.Count)];

    public static T? RandomExclude<T>(List<T>? list, T exclude) =>
        Random(list?.FindAll(item => !EqualityComparer<T>.Default.Equals(item, exclude)) ?? []);

    /// <summary>One of the amounts, each as often as its weight says.</summary>
    public static int RandomByWeights(int[] amounts, int[] weights)
    {
        if (amounts is null || weights is null) throw new ArgumentNullException(null, "输入数组不能为null");
        if (amounts.Length != weights.Length) throw new ArgumentException("金额数组和权重数组长度必须一致");
        var sum = 0;
        foreach (var weight in weights) sum += weight >= 0 ? weight : throw new ArgumentException("权重不能为负数");
        if (sum == 0) throw new InvalidOperationException("总权重不能为0");

        var left = RandomHelper.Range(1, sum + 1);
        var picked = 0;
        while ((left -= weights[picked]) > 0) picked++;
        return amounts[picked];
    }

    /// <summary>Puts the item at the index; a list that is too short is filled up with defaults.</summary>
    public static void InsertItem<T>(List<T?> list, int index, T item)
    {
        if (index < 0) throw new ArgumentOutOfRangeException(nameof(index), "Index cannot be negative.");
        while (index >= list.Count) list.Add(default);
        list[index] = item;
    }

    /// <summary>Copies the list with all that its items hold and refer to. What refers to the same object still does.</summary>
    public static List<T>? DeepClone<T>(List<T>? list)
    {
        if (!typeof(T).IsDefined(typeof(SerializableAttribute), false)) throw new ArgumentException("The type must be serializable.", "T");
        return (List<T>?)Clone(list, new(ReferenceEqualityComparer.Instance));
    }

    static object? Clone(object? original, Dictionary<object, object> copies)
    {
        if (original is null or string or Type or Delegate || original.GetType() is { IsPrimitive: true } or { IsEnum: true }) return original;
        if (copies.TryGetValue(original, out var known)) return known;
        var type = original.GetType();
        if (original is Array array)
        {
            var copy = (Array)array.Clone();
            copies[original] = copy;
            var index = new int[array.Rank];
            for (var i = 0; i < array.Length; i++)
            {
                for (int rest = i, d = array.Rank - 1; d >= 0; rest /= array.GetLength(d--)) index[d] = rest % array.GetLength(d) + array.GetLowerBound(d);
                copy.SetValue(Clone(array.GetValue(index), copies), index);
            }
            return copy;
        }
        var clone = copies[original] = RuntimeHelpers.GetUninitializedObject(type);
        for (; type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                field.SetValue(clone, Clone(field.GetValue(original), copies));
        return clone;
    }

    /// <summary>The texts joined in every order.</summary>
    public static List<string> GetPermutations(List<string> list)
    {
        List<string> result = [];
        Step(0);
        return result;

        void Step(int start)
        {
            if (start == list.Count - 1) result.Add(string.Concat(list));
            for (var i = start; i < list.Count && start < list.Count - 1; i++)
            {
                list.Swap(start, i);
                Step(start + 1);
                list.Swap(start, i);
            }
        }
    }
}
