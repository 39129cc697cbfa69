namespace Zanth.Block;

/// <summary>Random draws from lists.</summary>
public static class ListExtensions
{
    public static void ShuffleHost<T>(this List<T> list, Random random) =>
        random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list));

    public static T Pick<T>(this Random random, IReadOnlyList<T> list) => list[random.Next(list.Count)];

    /// <summary>Removes a random entry from a list and returns it.</summary>
    public static T Take<T>(this Random random, List<T> list)
    {
        int index = random.Next(list.Count);
        var entry = list[index];
        list.RemoveAt(index);
        return entry;
    }

    /// <summary>Draws an index with the chance weight / total. Returns null when the weights leave a rest and the draw falls into it.</summary>
    public static int? PickIndex(this Random random, IEnumerable<int> weights, int total)
    {
        int draw = random.Next(total);
        foreach (var (index, weight) in weights.Index())
        {
            draw -= weight;
            if (draw < 0)
                return index;
        }
        return null;
    }
}
