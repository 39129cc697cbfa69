namespace Zanth;

/// <summary>The settings of a simulated table, independent of the player's own.</summary>
public sealed class GameSettingData
{
    public bool Draw3_Zanth,
        LeftHand_Zanth,
        QuickPlay_Zanth,
        AutoHints_Zanth;
}
