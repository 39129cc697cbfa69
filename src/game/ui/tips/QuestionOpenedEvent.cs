namespace Pelvane;

/// <summary>A question or notice covers what the player was doing. Whatever runs against the clock can wait for it.</summary>
public sealed record QuestionOpenedEvent(UIPanel Panel);
