namespace Zanth;

/// <summary>Stores the player's progress with the hidden pictures.</summary>
public sealed class StripModel : AbstractModel
{
    /// <summary>The pictures whose first completion has been reported. Logins send their number.</summary>
    public Dictionary<string, bool> haveReportFirstTimeFinishStripMap = [];

    protected override void OnInit() =>
        haveReportFirstTimeFinishStripMap = GameStorageTool.LoadJson(
            "haveReportFirstTimeFinishStripMap",
            haveReportFirstTimeFinishStripMap
        );
}
