namespace Zanth;

/// <summary>Records which tutorials the player has completed.</summary>
public sealed class GuideModel : AbstractModel
{
    const string Key = "_completeGuideMap";

    /// <summary>The id of the tutorial that is due, or empty.</summary>
    public PlayerPrefsStringProperty curGuideId { get; private set; } = null!;

    /// <summary>Whether each tutorial is complete; false repeats it. Call <see cref="SaveGuideCompleteData"/> after a change.</summary>
    public Dictionary<string, bool> completeGuideMap { get; set; } = [];

    /// <summary>The running wait for a step's controls. It is not stored.</summary>
    internal Routine? Coming { get; set; }

    /// <summary>The steps that the player has put off, and that the hall leaves out until the next start.</summary>
    internal HashSet<string> PutOff { get; } = [];

    /// <summary>Whether a step is on the screen or waits for its controls to come into reach.</summary>
    public bool IsGuiding => Coming is { IsOver: false } || UIKit.IsOpen(UICfg.GuidePanel);

    public bool IsComplete(string id) => completeGuideMap.GetValueOrDefault(id);

    public void Complete(string id)
    {
        completeGuideMap[id] = true;
        SaveGuideCompleteData();
    }

    protected override void OnInit()
    {
        PutOff.Clear();
        curGuideId = new("_curGuideId", "");
        completeGuideMap = GameStorageTool.LoadJson(Key, new Dictionary<string, bool>());
    }

    protected override void OnClear() { }

    public void SaveGuideCompleteData() => GameStorageTool.SaveJson(Key, completeGuideMap);
}
