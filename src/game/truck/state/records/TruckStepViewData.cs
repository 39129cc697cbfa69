namespace Zanth;

/// <summary>A step as a screen outside the hall shows it.</summary>
/// <param name="name">The text key of the step's name.</param>
public sealed record TruckStepViewData(int stepId, string name, Sprite? iconSprite, bool isFinished);
