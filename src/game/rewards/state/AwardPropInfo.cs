namespace Zanth.Common;

/// <summary>One line of a reward or a price.</summary>
/// <param name="Count">The amount, in seconds for a timed prop. In a list of changes, a negative amount is a payment.</param>
public readonly record struct AwardPropInfo(GamePropId GamePropId, int Count)
{
    /// <param name="lines">The lines of a config, each with the id of a prop and a count.</param>
    public static List<AwardPropInfo> ListOf(IEnumerable<IList<int>>? lines) =>
        [.. (lines ?? []).Select(static line => new AwardPropInfo((GamePropId)line[0], line[1]))];
}
