using GameFramework.Runtime.Kits.PoolKit.Pool;

namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Items by a key that each has; several may share one. The key is asked again at removal, so it must not change.</summary>
public sealed class UIKitTableIndex<TKeyType, TDataItem>(Func<TDataItem, TKeyType> getKeyByDataItem) : IDisposable
    where TKeyType : notnull
{
    Dictionary<TKeyType, List<TDataItem>> mIndex = [];

    public IReadOnlyDictionary<TKeyType, List<TDataItem>> Dictionary => mIndex;

    public void Add(TDataItem item)
    {
        var key = getKeyByDataItem(item);
        if (!mIndex.TryGetValue(key, out var items))
            mIndex[key] = items = ListPool<TDataItem>.Get(8);
        items.Add(item);
    }

    /// <exception cref="KeyNotFoundException">Its key was never there.</exception>
    public void Remove(TDataItem item) => mIndex[getKeyByDataItem(item)].Remove(item);

    /// <summary>The list itself: who changes the index meanwhile works on a copy.</summary>
    public IReadOnlyList<TDataItem> Get(TKeyType key) => mIndex.TryGetValue(key, out var items) ? items : [];

    public void Clear()
    {
        foreach (var items in mIndex.Values)
            items.Clear();
        mIndex.Clear();
    }

    public void Dispose()
    {
        foreach (var items in mIndex.Values)
            items.Release2Pool();
        mIndex.Clear();
        mIndex = null!;
    }
}
