namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Indexes items by a key, which several may share. An item's key is read again at removal, so it must not change.</summary>
public sealed class UIKitTableIndex<TKeyType, TDataItem>(Func<TDataItem, TKeyType> getKeyByDataItem) : IDisposable
    where TKeyType : notnull
{
    Dictionary<TKeyType, List<TDataItem>> mIndex = [];

    public Dictionary<TKeyType, List<TDataItem>> Dictionary => mIndex;

    public void Add(TDataItem item)
    {
        var key = getKeyByDataItem(item);
        if (!mIndex.TryGetValue(key, out var items))
            mIndex[key] = items = ListPool<TDataItem>.Get(8);
        items.Add(item);
    }

    /// <exception cref="KeyNotFoundException">No item with this key was ever added.</exception>
    public void Remove(TDataItem item) => mIndex[getKeyByDataItem(item)].Remove(item);

    /// <summary>Returns the live list of the key's items. Copy it before changing the index while iterating.</summary>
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
