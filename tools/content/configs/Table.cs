namespace Pelvane.Content;

/// <summary>
/// A table is a tab-separated file with five header rows: each column's name, cell type, reference target, meaning and an example.
/// </summary>
sealed class Table
{
    const int HeadRows = 5;

    readonly SourceFile file;
    readonly string[][] rows;
    readonly TableColumn[] columns = [];

    public string Name => Path.GetFileNameWithoutExtension(file.Path);

    public Table(SourceFile file, Problems problems)
    {
        this.file = file;
        rows = [.. file.Text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n').Select(static line => line.Split('\t'))];
        if (rows.Length < HeadRows)
            problems.Error(file.Path, rows.Length, $"{HeadRows} rows above the data say what the columns are");
        else
            columns =
            [
                .. rows[0]
                    .Select((name, i) => new TableColumn(name, rows[1].ElementAtOrDefault(i) ?? "", rows[2].ElementAtOrDefault(i) ?? "")),
            ];
    }

    public bool Has(string id) => rows.Skip(HeadRows).Any(row => row[0] == id);

    /// <param name="exists">Tells whether an asset, text or row of the given sort and name exists.</param>
    public void Check(Func<string, string, bool> exists, Problems problems)
    {
        for (int i = HeadRows; i < rows.Length; i++)
        {
            if (rows[i].Length != columns.Length)
                problems.Error(file.Path, i + 1, $"{rows[i].Length} cells for {columns.Length} columns");
            foreach (var (column, cell) in columns.Zip(rows[i]))
            foreach (string fault in column.Faults(cell, exists))
                problems.Error(file.Path, i + 1, fault);
        }
    }
}
