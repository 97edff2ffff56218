/*
 * Helps with lists, arrays and dictionaries: lookups that fall back to a default, random order,
 * cutting and plain text. The shuffles work in place and return the same collection for chaining,
 * while the random picks shuffle a copy, so the caller's order survives.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace WrynFramework;

/// <summary>Shorthands on collections, texts, nodes and components.</summary>
public static partial class CustomExtensions
{
    /// <summary>Stores the value; true when it replaced one.</summary>
    public static bool AddAndCover<TKey, TValue>(this Dictionary<TKey, TValue> dict, TKey key, TValue value) where TKey : notnull
    {
        // Finds or adds the entry in a single lookup. The reference points into the dictionary's
        // own storage, so nothing may be added or removed before the write below.
        ref var slot = ref CollectionsMarshal.GetValueRefOrAddDefault(dict, key, out var covered);
        slot = value;
        return covered;
    }

    /// <summary>
    /// A missing key gives the type's default: for int, a stored 0 and no entry look the same.
    /// </summary>
    public static TValue? GetValue<TKey, TValue>(this Dictionary<TKey, TValue> dict, TKey key) where TKey : notnull => dict.GetValueOrDefault(key);
    public static TValue? TryGetValue<TKey, TValue>(this Dictionary<TKey, TValue> dict, TKey key) where TKey : notnull => dict.GetValueOrDefault(key);
    public static TValue? TryGetValue<TKey, TValue>(this ConcurrentDictionary<TKey, TValue> dict, TKey key) where TKey : notnull => dict.GetValueOrDefault(key);

    /// <summary>The last key that holds the value.</summary>
    public static TKey? GetKey<TKey, TValue>(this Dictionary<TKey, TValue> dict, TValue value) where TKey : notnull =>
        dict.LastOrDefault(pair => EqualityComparer<TValue>.Default.Equals(pair.Value, value)).Key;

    /// <summary>A copy that enumerates its keys in order.</summary>
    public static Dictionary<TKey, TValue> SortDictionary<TKey, TValue>(this Dictionary<TKey, TValue> dict, bool down) where TKey : notnull =>
        new(down ? dict.OrderByDescending(pair => pair.Key) : dict.OrderBy(pair => pair.Key));

    public static List<T> Shuffle<T>(this List<T> list)
    {
        // The span covers the list's own storage, so this reorders the list itself.
        RandomHelper.NewGenerator().Shuffle(CollectionsMarshal.AsSpan(list));
        return list;
    }

    public static List<T> SortRandom<T>(this List<T> list) => list.Shuffle();

    /// <summary>Unlike the form for lists, this one leaves no item in its place.</summary>
    public static T[] SortRandom<T>(this T[] array)
    {
        var random = RandomHelper.NewGenerator();
        // Next(i) stays below i, so an item can't be swapped with itself. With two items, i is 1
        // and Next(1) is 0: they always change places.
        for (var i = array.Length - 1; i > 0; i--) array.Swap(random.Next(i), i);
        return array;
    }

    /// <summary>
    /// A count above the list's length throws.
    /// </summary>
    public static List<T> GetRandomChilds<T>(this List<T> list, int count) => new List<T>(list).SortRandom().GetRange(0, count);
    public static T[] GetRandomChilds<T>(this T[] array, int count) => array.ToArray().SortRandom().SubArray(0, count);

    /// <summary>Consecutive parts of this size; the last one may be shorter.</summary>
    public static List<List<T>> SliceList<T>(this List<T> list, int sliceSize) => [.. list.Chunk(sliceSize).Select(slice => slice.ToList())];

    /// <summary>
    /// Copies the range, so writes to the result don't reach the source.
    /// </summary>
    public static T[] SubArray<T>(this T[] array, int index, int length) => array.AsSpan(index, length).ToArray();

    public static void Swap<T>(this IList<T> list, int index1, int index2) => (list[index1], list[index2]) = (list[index2], list[index1]);

    /// <summary>
    /// The end text follows the last item too: 1 and 2 give "List ToString:1,2,".
    /// </summary>
    public static string ToStr<T>(this List<T> list, string end = ",") => "List ToString:" + string.Concat(list.Select(item => $"{item}{end}"));
    public static string ToStr<T>(this T[] array) => string.Concat(array.Select(item => $"{item},"));
    public static string ToStr<TKey, TValue>(this Dictionary<TKey, TValue> dict) where TKey : notnull =>
        string.Concat(dict.Select(pair => $"{pair.Key}:{pair.Value},"));
}
