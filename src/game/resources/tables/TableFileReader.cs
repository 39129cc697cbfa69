namespace Game.Table;

/// <summary>Reads the lines of a built-in table as tab-separated cells. A missing table has no lines.</summary>
public sealed class TableFileReader(string fileName) : IDisposable
{
    readonly StreamReader reader = new(
        new MemoryStream(ResourcesLoad.GetAsset<TextAsset>("table_csv/" + fileName, "") is { } file ? file.Bytes : [])
    );

    /// <summary>Returns the cells of the next line, or null at the end.</summary>
    public string[]? ReadRow() => reader.ReadLine()?.Split('\t');

    /// <summary>Returns one cell of each remaining line.</summary>
    public string[] ReadLine(int i)
    {
        var cells = new List<string>();
        while (ReadRow() is { } row)
            cells.Add(row[i]);
        return [.. cells];
    }

    public void Dispose() => reader.Dispose();
}
