namespace Zanth;

/// <summary>A choice that is tried, and not paid for yet.</summary>
public readonly record struct TempChangeStepItem(int choiceIndex, int customValue);
