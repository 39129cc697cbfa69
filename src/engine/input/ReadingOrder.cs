using System.Numerics;

namespace Pelvane;

/// <summary>One thing that the keyboard can choose.</summary>
/// <param name="Object">Null for the place of a thing that its press has taken away.</param>
/// <param name="Around">What it stands in.</param>
/// <param name="List">The list that scrolls to it.</param>
readonly record struct KeyboardStop(SceneObject? Object, Rect Place, Transform? Around, ScrollView? List)
{
    public bool IsLast => Object?.Get<LastChosen>() is { Enabled: true };

    /// <summary>Whether it belongs to the scene, as a card does, and not to the controls around it.</summary>
    public bool IsInScene => (Object?.Transform ?? Around) is not RectTransform;

    /// <summary>Returns everything that it stands in from the outermost, and then itself.</summary>
    public object[] Path()
    {
        List<object> path = [(object?)Object?.Transform ?? this];
        for (var at = Around; at != null; at = at.Parent)
            path.Add(at);
        path.Reverse();
        return [.. path];
    }
}

/// <summary>
/// Sorts what Tab goes through as one reads a page. What stands in one object, such as a column, a list or a pile, comes one after the
/// other, however far it is from its neighbours to the next column.
/// </summary>
static class ReadingOrder
{
    readonly record struct Entry(KeyboardStop Stop, object[] Path)
    {
        /// <summary>Returns the part of the screen that it takes up among its neighbours. Things in a list lie where the list is.</summary>
        public Rect PlaceAt(int depth) =>
            Stop.List is { } list && Path.AsSpan(depth).Contains(list.Transform) ? ScreenPlace.RectOf(list.Object) : Stop.Place;
    }

    public static IEnumerable<KeyboardStop> Sort(IEnumerable<KeyboardStop> stops) =>
        stops
            .GroupBy(static stop => (stop.IsLast, !stop.IsInScene))
            .OrderBy(static part => part.Key)
            .SelectMany(static part => Sort([.. part.Select(static stop => new Entry(stop, stop.Path()))], depth: 0))
            .Select(static entry => entry.Stop);

    static IEnumerable<Entry> Sort(List<Entry> entries, int depth)
    {
        if (entries.Count < 2)
            return entries;
        // What the others stand in comes before them.
        var outer = entries.Where(entry => entry.Path.Length == depth);
        var groups = entries
            .Where(entry => entry.Path.Length > depth)
            .GroupBy(entry => entry.Path[depth])
            .Select(group => (Place: group.Select(entry => entry.PlaceAt(depth)).Aggregate(Rect.Around), Entries: group.ToList()));
        return outer.Concat(Rows(groups.ToList()).SelectMany(group => Sort(group, depth + 1)));
    }

    /// <summary>Goes from the uppermost down, and through what stands side by side from left to right.</summary>
    static IEnumerable<List<Entry>> Rows(List<(Rect Place, List<Entry> Entries)> groups)
    {
        var rest = groups.OrderByDescending(static group => group.Place.Max.Y).ToList();
        while (rest.Count > 0)
        {
            List<(Rect Place, List<Entry> Entries)> row = [];
            foreach (var group in rest)
                if (row.TrueForAll(other => IsBeside(group.Place, other.Place)))
                    row.Add(group);
            rest.RemoveAll(row.Contains);
            foreach (var (_, entries) in row.OrderBy(static group => group.Place.Min.X))
                yield return entries;
        }
    }

    /// <summary>Whether two places share half of their height, and less than half of their width.</summary>
    static bool IsBeside(Rect a, Rect b)
    {
        var shared = Rect.Overlap(a, b).Size;
        var smaller = Vector2.Min(a.Size, b.Size);
        return shared.Y * 2 >= smaller.Y && shared.X * 2 < smaller.X;
    }
}
