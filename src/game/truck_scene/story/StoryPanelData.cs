/// <summary>A story for <see cref="StoryManager.StartStroy"/>.</summary>
public sealed class StoryPanelData : UIPanelData
{
    public int truckId;
    public string storyId = "";

    /// <summary>The seconds before the panel fades in and the first line begins.</summary>
    public float delay;
    public Action? closeCallback;

    /// <summary>The story's lines. They are looked up before the panel opens, so that it never opens empty.</summary>
    public IReadOnlyList<StoryViewData> Lines { get; set; } = [];

    /// <summary>The line with which the panel begins. A story that was cut off goes on where it was.</summary>
    public int FirstLine { get; init; }
}
