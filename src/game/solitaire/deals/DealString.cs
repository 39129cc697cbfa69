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

    public static string Shuffled()
    {
        string[] ids = [.. GameCardFunc.instance.mAllCardIds.Take(GameCardFunc.CardCount)];
        RandomUtility.Shuffle<string>(ids);
        return string.Concat(ids);
    }
}
