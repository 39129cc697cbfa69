namespace Game.Table;

/// <summary>The loaded table of one row class.</summary>
public static class StaticTableDao<T>
    where T : class, new()
{
    internal static readonly PerRun<DaoBase<T>?> Loaded = new(static () => null);

    /// <summary>The rows in the table's order, or null before the tables are loaded. The lookups by key are null then, too.</summary>
    public static List<T>? list => Loaded.Value?.CacheList;
    public static Dictionary<int, T>? dicKeyInt => Loaded.Value?.CachePrimaryInt;
    public static Dictionary<string, T>? dicKeyString => Loaded.Value?.CachePrimary;
}

/// <summary>The tables of trucks and stories, read once at the start.</summary>
public static class TableDataManager
{
    public static void Init()
    {
        SetStaticData(new TableTruckRegionDao());
        SetStaticData(new TableTruckStepDao());
        SetStaticData(new TableDialogDao());
        SetStaticData(new TableActorDao());
    }

    /// <summary>Loads a table and makes it the one that lookups use.</summary>
    public static void SetStaticData<T>(DaoBase<T> dao)
        where T : class, new()
    {
        dao.LoadData();
        StaticTableDao<T>.Loaded.Value = dao;
    }

    /// <summary>Returns the rows in the table's order, or null before the tables are loaded.</summary>
    [Unused]
    public static List<T>? GetAll<T>()
        where T : class, new() => StaticTableDao<T>.list;

    public static T? GetById<T>(int key, bool warningIfDoesntContain = true)
        where T : class, new() => Found(StaticTableDao<T>.dicKeyInt?.GetValueOrDefault(key), key, warningIfDoesntContain);

    [Unused]
    public static T? GetById<T>(string key, bool warningIfDoesntContain = true)
        where T : class, new() => Found(StaticTableDao<T>.dicKeyString?.GetValueOrDefault(key), key, warningIfDoesntContain);

    static T? Found<T>(T? row, object key, bool warns)
    {
        if (row == null && warns)
            Log.Error($"Table Config doesn't exist~!~!~! Type == {typeof(T).Name}, Id == {key}");
        return row;
    }
}
