namespace Race.UI;

public sealed class RaceMainPanelData : UIPanelData
{
    public RaceBaseInfo? baseInfo;
    public PlayerRaceData? playerRaceData;

    /// <summary>The standing at the player's last visit.</summary>
    public RaceRankRecord? raceRankRecord;
}
