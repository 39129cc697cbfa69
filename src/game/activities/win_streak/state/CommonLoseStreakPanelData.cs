namespace Zanth;

public sealed class CommonLoseStreakPanelData : UIPanelData
{
    /// <summary>What the player has asked for.</summary>
    public DealType dealType;

    /// <summary>The mode of the next deal.</summary>
    public GameMode gameMode = GameMode.PushMap;

    /// <summary>Runs right before the next deal, once it is certain.</summary>
    public Action? prepare;
}
