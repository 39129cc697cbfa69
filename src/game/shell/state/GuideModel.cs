namespace Zanth;

/// <summary>Records which tutorials the player has completed.</summary>
public sealed class GuideModel : AbstractModel
{
    const string Key = "_completeGuideMap";

    /// <summary>The id of the tutorial that is due, or empty.</summary>
    public PlayerPrefsStringProperty curGuideId { get; private set; } = null!;

    /// <summary>Whether each tutorial is complete; false repeats it. Call <see cref="SaveGuideCompleteData"/> after a change.</summary>
    public Dictionary<string, bool> completeGuideMap { get; set; } = [];

    protected override void OnInit()
    {
        curGuideId = new("_curGuideId", "");
        completeGuideMap = GameStorageTool.LoadJson(Key, new Dictionary<string, bool>());
    }

    protected override void OnClear() { }

    public void SaveGuideCompleteData() => GameStorageTool.SaveJson(Key, completeGuideMap);
}
