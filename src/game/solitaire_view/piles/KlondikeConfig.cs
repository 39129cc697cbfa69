namespace Zanth;

/// <summary>Switches the hiding of covered cards, which saves overdraw.</summary>
public static class KlondikeConfig
{
    static readonly PerRun<bool> isAllowed = new(static () => true),
        isApplied = new(static () => true);

    /// <summary>Whether covered cards are hidden at all. Developers turn it off to compare.</summary>
    public static bool OpenOptimizeCard
    {
        get => isAllowed.Value;
        set => isAllowed.Value = value;
    }

    /// <summary>Whether they are hidden now. The win streak pulls cards from the middle of piles, so it shows them all meanwhile.</summary>
    public static bool OptimizeCard
    {
        get => isApplied.Value;
        set => isApplied.Value = value;
    }
}
