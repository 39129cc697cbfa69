using System.Globalization;

namespace Pelvane.Content;

/// <summary>
/// A table of the game: cells between tabs, below five rows that say of each column its name, how its cells are written,
/// what they must name, what they mean, and an example.
/// </summary>
sealed class Table
{
    const int HeadRows = 5;

    readonly SourceFile file;
    readonly string[] names, kinds, references;
    readonly (int Line, string[] Cells)[] rows;

    public string Name { get; }

    public Table(SourceFile file, Problems problems)
    {
        this.file = file;
        Name = Path.GetFileNameWithoutExtension(file.Path);
        var lines = file.Text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        if (lines.Length < HeadRows) problems.Error(file.Path, lines.Length, $"{HeadRows} rows above the first row of data say what the columns are");
        string[] Head(int row) => row < lines.Length ? lines[row].Split('\t') : [];
        (names, kinds, references) = (Head(0), Head(1), Head(2));
        rows = [.. lines.Skip(HeadRows).Select(static (line, i) => (i + HeadRows + 1, line.Split('\t')))];
        foreach (var (line, cells) in rows)
            if (cells.Length != names.Length) problems.Error(file.Path, line, $"{cells.Length} cells for {names.Length} columns");
    }

    public bool Has(string id) => rows.Any(row => row.Cells[0] == id);

    /// <param name="exists">Whether something of this sort has this name: a picture, a text, a row of another table.</param>
    public void Check(Func<string, string, bool> exists, Problems problems)
    {
        foreach (var (line, cells) in rows)
            for (int column = 0; column < Math.Min(cells.Length, names.Length); column++)
            {
                string kind = kinds.ElementAtOrDefault(column) ?? "";
                foreach (var item in Items(cells[column], kind))
                    if (!Fits(item, kind)) problems.Error(file.Path, line, $"{names[column]}: \"{item}\" is no {kind.Split(' ')[0].TrimEnd('s')}");
                foreach (var (item, sort) in References(cells[column], kind, references.ElementAtOrDefault(column) ?? ""))
                    if (!exists(sort, item)) problems.Error(file.Path, line, $"{names[column]}: there is no {sort} \"{item}\"");
            }
    }

    /// <summary>Items stand between bars, groups of them between commas.</summary>
    static IEnumerable<string> Items(string cell, string kind) =>
        cell == "" ? [] : kind.EndsWith(" groups") ? Groups(cell).SelectMany(static group => group) : kind.EndsWith('s') ? Group(cell) : [cell];

    static IEnumerable<string[]> Groups(string cell) => cell.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Group);
    static string[] Group(string text) => text.Split('|');

    static bool Fits(string item, string kind) => kind.Split(' ')[0].TrimEnd('s') switch
    {
        "int" => int.TryParse(item, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
        "float" => float.TryParse(item, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
        _ => true,
    };

    /// <summary>What a cell names: each item of its own sort in a column of groups, all of one sort elsewhere.</summary>
    static IEnumerable<(string Item, string Sort)> References(string cell, string kind, string sorts) =>
        sorts == "" || cell == "" ? []
        : kind.EndsWith(" groups") ? Groups(cell).SelectMany(group => group.Zip(Group(sorts))).Where(static pair => pair.Second != "")
        : Items(cell, kind).Select(item => (item, sorts));
}
