public sealed record StoryStartEvent(string storyId);

/// <summary>Sent when a story was read to its end, skipped or not shown at all.</summary>
public sealed record StoryEndEvent(string storyId);
