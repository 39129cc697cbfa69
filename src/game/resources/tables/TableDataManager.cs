namespace Game.Table;

/// <summary>The tables of trucks and stories, read once at the start.</summary>
public static class TableDataManager
{
    sealed record Table<T>(List<T> Rows, Dictionary<int, T> ById);

    static class Loaded<T>
    {
        public static readonly PerRun<Table<T>?> Table = new(static () => null);
    }

    public static void Init()
    {
        Load<TableTruckRegion>(static row => row.id);
        Load<TableTruckStep>(static row => row.buildid);
        Load<TableDialog>(static row => row.id);
        Load<TableActor>(static row => row.id);
    }

    /// <summary>Loads one table. When two rows share an id, a lookup finds the later one.</summary>
    static void Load<T>(Func<T, int> id)
        where T : class, new()
    {
        var table = new Table<T>(TableReader.Read<T>(), []);
        foreach (var row in table.Rows)
            table.ById[id(row)] = row;
        Loaded<T>.Table.Value = table;
    }

    /// <summary>Returns the rows in the table's order, or null before the tables are loaded.</summary>
    public static List<T>? GetAll<T>()
        where T : class => Loaded<T>.Table.Value?.Rows;

    public static T? GetById<T>(int key, bool warningIfDoesntContain = true)
        where T : class
    {
        if (Loaded<T>.Table.Value?.ById.GetValueOrDefault(key) is { } row)
            return row;
        if (warningIfDoesntContain)
            Log.Error($"Table Config doesn't exist~!~!~! Type == {typeof(T).Name}, Id == {key}");
        return null;
    }
}
