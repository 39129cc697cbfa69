using System.Globalization;

namespace Pelvane.Content;

/// <summary>A column states the type of its cells and what they must refer to.</summary>
/// <param name="Kind">"int", "float" or "string"; "ints" between bars; "int groups" with a comma after each group.</param>
/// <param name="Sorts">"picture", "text" or another table; in groups, one for each place, between bars. Empty means no reference.</param>
sealed record TableColumn(string Name, string Kind, string Sorts)
{
    const string Groups = " groups";

    string ItemKind => Kind.EndsWith(Groups) ? Kind[..^Groups.Length] : Kind.TrimEnd('s');

    public IEnumerable<string> Faults(string cell, Func<string, string, bool> exists)
    {
        foreach (var (item, sort) in Items(cell))
            if (!Fits(item))
                yield return $"{Name}: \"{item}\" is no {ItemKind}";
            else if (sort != "" && !exists(sort, item))
                yield return $"{Name}: there is no {sort} \"{item}\"";
    }

    IEnumerable<(string Item, string Sort)> Items(string cell)
    {
        if (cell == "")
            return [];
        if (!Kind.EndsWith(Groups))
            return (Kind == ItemKind ? [cell] : cell.Split('|')).Select(item => (item, Sorts));
        var sorts = Sorts.Split('|');
        return cell.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .SelectMany(group => group.Split('|').Select((item, place) => (item, sorts.ElementAtOrDefault(place) ?? "")));
    }

    bool Fits(string item) =>
        ItemKind switch
        {
            "int" => int.TryParse(item, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
            "float" => float.TryParse(item, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
            _ => true,
        };
}
