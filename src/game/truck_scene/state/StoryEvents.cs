public sealed record StoryStartEvent(string storyId);

/// <summary>Sent when a story was read to its end, skipped or not shown at all.</summary>
public sealed record StoryEndEvent(string storyId);

/// <summary>A refit has come to its story, which is shown only if the player has not seen it.</summary>
public sealed record StoryDueEvent(string StoryId);
