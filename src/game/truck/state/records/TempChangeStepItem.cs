namespace Zanth;

/// <summary>An option that is being previewed and is not paid for yet.</summary>
public readonly record struct TempChangeStepItem(int choiceIndex, int customValue);
