namespace Zanth.Common;

/// <summary>One line of a reward or a price.</summary>
/// <param name="Count">The amount, in seconds for a timed prop. In a list of changes, a negative amount is a payment.</param>
public readonly record struct AwardPropInfo(GamePropId GamePropId, int Count);
