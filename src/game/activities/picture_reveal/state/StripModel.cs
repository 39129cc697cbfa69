namespace Zanth.Common;

/// <summary>Stores the player's progress with the hidden pictures.</summary>
public sealed class StripModel : AbstractModel
{
    const string UserDataKey = "_stripUserData",
        ViewTipKey = "needShowViewTip",
        StartedKey = "haveReportFirstTimeStartStripMap",
        FinishedKey = "haveReportFirstTimeFinishStripMap";

    StripUserData userData = new();

    /// <summary>The pictures whose first start has been reported.</summary>
    public Dictionary<string, bool> haveReportFirstTimeStartStripMap = [];

    /// <summary>The pictures whose first completion has been reported. Logins send their number.</summary>
    public Dictionary<string, bool> haveReportFirstTimeFinishStripMap = [];

    /// <summary>Whether the view of a finished picture still explains its buttons.</summary>
    public PlayerPrefsBooleanProperty needShowViewTip { get; private set; } = null!;

    protected override void OnInit()
    {
        needShowViewTip = new(ViewTipKey, true);
        haveReportFirstTimeStartStripMap = GameStorageTool.LoadJson<Dictionary<string, bool>>(StartedKey, []);
        haveReportFirstTimeFinishStripMap = GameStorageTool.LoadJson<Dictionary<string, bool>>(FinishedKey, []);
        userData = GameStorageTool.LoadJson(
            UserDataKey,
            new StripUserData(),
            static data => data is { stripLevelCount: >= 0, magnifierState: >= StripConst.NoMagnifier and <= StripConst.PlusMagnifier }
        );
    }

    /// <summary>Returns the record with up-to-date red points, since a new config can bring a picture into reach at any time.</summary>
    public StripUserData GetCurStripUserData()
    {
        CheckStripReadPointData();
        return userData;
    }

    /// <summary>Gives each newly reached picture a red point.</summary>
    /// <returns>Whether any picture has one.</returns>
    public bool CheckStripReadPointData()
    {
        var points = userData.stripLevelToRedPointData;
        bool hasChanged = false;
        userData.haveRedPoint = false;
        foreach (var picture in StripFunc.instance.Pictures)
        {
            hasChanged |= userData.stripLevelCount >= picture.needLevel && points.TryAdd(picture.id, true);
            userData.haveRedPoint |= points.GetValueOrDefault(picture.id);
        }
        if (hasChanged)
            SaveStripUserData();
        return userData.haveRedPoint;
    }

    public void SaveStripUserData() => GameStorageTool.SaveJson(UserDataKey, userData);

    public void SaveReportData()
    {
        GameStorageTool.SaveJson(StartedKey, haveReportFirstTimeStartStripMap);
        GameStorageTool.SaveJson(FinishedKey, haveReportFirstTimeFinishStripMap);
    }
}
