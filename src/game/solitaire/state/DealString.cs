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

    /// <summary>The rule of every pool: broken deals are left out, and some must remain.</summary>
    public static IEnumerable<ConfigFault> FindFaults(List<string>? pool) =>
        pool?.Exists(IsValid) == true ? [] : [new("data", "there is no deal of 52 cards")];

    public static string Shuffled()
    {
        string[] ids = [.. GameCardFunc.instance.mAllCardIds.Take(GameCardFunc.CardCount)];
        RandomUtility.Shuffle<string>(ids);
        return string.Concat(ids);
    }
}
