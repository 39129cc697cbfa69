public sealed record StoryStartEvent(string storyId);

/// <summary>Read to its end, skipped, or passed by.</summary>
public sealed record StoryEndEvent(string storyId);
