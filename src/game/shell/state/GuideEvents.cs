namespace Zanth;

/// <summary>Asks for a step of the tutorial.</summary>
public sealed record ShowGuideEvent(string GuideId);

/// <summary>Ends the step on the screen as a touch of its target does.</summary>
public sealed record AnswerGuideEvent;

/// <param name="endAll">Whether the step was given up because one of its elements is no longer shown.</param>
public sealed record GuideEndEvent(string? guideId, bool endAll);
