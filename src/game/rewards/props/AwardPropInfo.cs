namespace Zanth.Common;

/// <summary>One line of a reward or a price.</summary>
/// <param name="Count">Seconds for props that last a time. In a list of changes, less than 0 is to be paid.</param>
public readonly record struct AwardPropInfo(GamePropId GamePropId, int Count);
