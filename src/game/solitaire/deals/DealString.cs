namespace Zanth;

/// <summary>Validates and generates deal strings. A deal string is a text of 52 card ids.</summary>
static class DealString
{
    /// <summary>Whether the deal contains every card exactly once.</summary>
    public static bool IsValid(string? deal) =>
        deal?.Length == GameCardFunc.CardCount
        && deal.Distinct().Count() == deal.Length
        && deal.All(static id => GameCardFunc.instance.GetCardIndexIdById(id.ToString()) is >= 0 and < GameCardFunc.CardCount);

    public static string Shuffled()
    {
        string[] ids = [.. GameCardFunc.instance.mAllCardIds.Take(GameCardFunc.CardCount)];
        RandomUtility.Shuffle<string>(ids);
        return string.Concat(ids);
    }
}
