/*
 * Keeps released dictionaries on one stack per pair of key and value types; Get takes the latest,
 * or makes a new one when the stack is empty.
 */
namespace GameFramework.Runtime.Kits.AudioKit;

/// <summary>A pool of dictionaries, to avoid allocations.</summary>
public static class DictionaryPool<TKey, TValue>
    where TKey : notnull
{
    static readonly PerRun<Stack<Dictionary<TKey, TValue>>> kept = new(static () => new(8));

    public static Dictionary<TKey, TValue> Get() => kept.Value.TryPop(out var free) ? free : new(8);

    /// <summary>
    /// The caller must not use the dictionary afterwards, because a later Get hands out the same
    /// object.
    /// </summary>
    public static void Release(Dictionary<TKey, TValue> toRelease)
    {
        toRelease.Clear();
        kept.Value.Push(toRelease);
    }
}

public static class DictionaryPoolExtensions
{
    [Unused]
    public static void Release2Pool<TKey, TValue>(this Dictionary<TKey, TValue> toRelease)
        where TKey : notnull => DictionaryPool<TKey, TValue>.Release(toRelease);
}
