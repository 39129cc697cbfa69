/*
 * Keeps idle objects in lists under string names, beside a separate table of single named values.
 * CacheItem adds to a list and GetItem takes from its end; neither creates objects, so a caller
 * that gets null must make its own. The list helpers at the end use the same pools, with the
 * element type's name as the key.
 */
namespace Zanth;

public static class GameSimplePoolCode
{
    /// <summary>The prefix of a card view's pool name; the card's id is appended.</summary>
    public const string GAME_CARD_VIEW_CACHE_PRE = "GameCard_";
    public const string GAME_COLLECT_EFFECT = "_GAME_COLLECT_EFFECT";
    public const string GAME_OPEN_OR_COLLECT_EFFECT = "_GAME_OPEN_OR_COLLECT_EFFECT";
    public const string CargoBaseObjectItem = "CargoBaseObjectItem";
    public const string CargoBaseObjectProp = "CargoBaseObjectProp";
}

/// <summary>Object pools by name. Each returns the most recently cached object first.</summary>
public sealed class GameSimplePool
{
    static readonly PerRun<GameSimplePool> shared = new(() => new());
    public static GameSimplePool instance => shared.Value;

    readonly Dictionary<string, List<object>> _pools = [];
    readonly Dictionary<string, object> _cacheValue = [];

    GameSimplePool() { }

    /// <summary>
    /// This is the pool's live list, not a copy, so changes to it change the pool. It is null until
    /// something was cached under the name.
    /// </summary>
    public List<object>? GetItems(string sign) => _pools.GetValueOrDefault(sign);

    /// <summary>
    /// Null means either an unknown name or an empty pool. Taking from the end moves no other
    /// element.
    /// </summary>
    public object? GetItem(string sign)
    {
        if (GetItems(sign) is not { Count: > 0 } items)
            return null;
        object last = items[^1];
        items.RemoveAt(items.Count - 1);
        return last;
    }

    public void CacheItem(string sign, object item)
    {
        if (!_pools.TryGetValue(sign, out var items))
            _pools[sign] = items = [];
        // An object that was cached twice would be handed to two callers, so a duplicate is logged
        // and left out. The search goes through the list, so its cost grows with the pool.
        if (items.Contains(item))
            Log.Info("对象已在缓存列表,sign " + sign);
        else
            items.Add(item);
    }

    [Unused]
    public bool CheckItemHasCache(string sign, object item) => GetItems(sign)?.Contains(item) == true;

    /// <summary>Empties the named pool, and calls <paramref name="clearFunc"/> once per object in it.</summary>
    public void ClearOnePool(string key, Action? clearFunc)
    {
        if (GetItems(key) is not { } items)
            return;
        // The action receives no object; it can only count or react. With three cached objects it
        // runs three times, before the list is emptied.
        for (int i = items.Count; i > 0; i--)
            clearFunc?.Invoke();
        // The emptied list stays registered, so GetItems then returns an empty list and not null.
        items.Clear();
    }

    [Unused]
    public object? GetCacheVale(string key) => _cacheValue.GetValueOrDefault(key);

    [Unused]
    public void SetCacheValue(string key, object value) => _cacheValue[key] = value;

    [Unused]
    public void ClearAllCache()
    {
        _pools.Clear();
        _cacheValue.Clear();
    }

    // ---- list pools, named after the element type ----

    public void CacheOneList<T>(List<T> arr)
    {
        // Cleared before it is cached, so the next user gets an empty list and the pool does not
        // hold on to the old elements.
        arr.Clear();
        CacheItem(typeof(T).Name, arr);
    }

    [Unused]
    public void cacheGroupChildList<T>(List<List<T>> groupList)
    {
        foreach (var inner in groupList)
            CacheOneList(inner);
        // The inner lists now belong to the pool, so the outer list must let go of them. It is not
        // pooled itself.
        groupList.Clear();
    }

    [Unused]
    public void cacheDicChildList<T>(Dictionary<string, List<T>> dic)
    {
        foreach (var inner in dic.Values)
            CacheOneList(inner);
        dic.Clear();
    }

    /// <summary>
    /// The key is the type name without its namespace, so two element types can share a pool. The
    /// cast gives null for a list of the other type, and a new list is returned.
    /// </summary>
    [Unused]
    public List<T> getOrCreateOneList<T>() => GetItem(typeof(T).Name) as List<T> ?? [];
}
