namespace Zanth;

/// <summary>Which lessons the player has had.</summary>
public sealed class GuideModel : AbstractModel
{
    const string Key = "_completeGuideMap";

    /// <summary>Empty when no lesson is due.</summary>
    public PlayerPrefsStringProperty curGuideId { get; private set; } = null!;

    /// <summary>A lesson that is to be given again stands here with false. Whoever changes the map saves it.</summary>
    public Dictionary<string, bool> completeGuideMap { get; set; } = [];

    protected override void OnInit()
    {
        curGuideId = new("_curGuideId", "");
        completeGuideMap = GameStorageTool.LoadJson(Key, new Dictionary<string, bool>());
    }

    protected override void OnClear() { }

    public void SaveGuideCompleteData() => GameStorageTool.SaveJson(Key, completeGuideMap);
}
