namespace Zanth;

/// <summary>Validates and generates deal strings. A deal string is a text of 52 card ids.</summary>
static class DealString
{
    /// <summary>Whether the deal contains every card exactly once.</summary>
    public static bool IsValid(string? deal)
    {
        if (deal?.Length != GameCardFunc.CardCount)
            return false;
        ulong found = 0;
        foreach (char id in deal)
            if (GameCardFunc.Alphabet.IndexOf(id) is >= 0 and < GameCardFunc.CardCount and var index)
                found |= 1ul << index;
        return found == (1ul << GameCardFunc.CardCount) - 1;
    }

    /// <summary>The rules of every pool: it has deals, each with the whole deck, and its other lists have an entry for each of them.</summary>
    public static IEnumerable<ConfigFault> FindFaults(List<string>? deals, params IEnumerable<(string Name, IList? Entries)> lists)
    {
        if (deals is not { Count: > 0 })
            return [new("data", "there are no deals")];
        return deals
            .Index()
            .Where(static deal => !IsValid(deal.Item))
            .Select(static deal => new ConfigFault($"data.{deal.Index}", $"\"{deal.Item}\" does not hold each of the 52 cards once"))
            .Concat(
                lists
                    .Where(list => list.Entries != null && list.Entries.Count != deals.Count)
                    .Select(list => new ConfigFault(list.Name, $"it has {list.Entries!.Count} entries for {deals.Count} deals"))
            );
    }

    public static string Shuffled()
    {
        string[] ids = [.. GameCardFunc.instance.mAllCardIds.Take(GameCardFunc.CardCount)];
        RandomUtility.Shuffle<string>(ids);
        return string.Concat(ids);
    }
}
