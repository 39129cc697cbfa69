/*
 * Keeps released lists on one stack per element type, and hands out the latest or makes a new one.
 */
namespace GameFramework.Runtime.Kits.PoolKit.Pool;

/// <summary>A pool of lists, to avoid allocations.</summary>
public static class ListPool<T>
{
    static readonly PerRun<Stack<List<T>>> mListStack = new(() => new(8));

    public static List<T> Get(int count)
    {
        if (!mListStack.Value.TryPop(out var kept))
            return new(count);
        // A kept list is empty, so any positive capacity is valid, and its array may grow or
        // shrink to fit. With 0 it keeps its array.
        if (count > 0)
            kept.Capacity = count;
        return kept;
    }

    public static void Release(List<T> toRelease)
    {
        toRelease.Clear();
        mListStack.Value.Push(toRelease);
    }
}

public static class ListPoolExtensions
{
    public static void Release2Pool<T>(this List<T> toRelease) => ListPool<T>.Release(toRelease);
}
