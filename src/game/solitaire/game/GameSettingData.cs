namespace Zanth;

/// <summary>Settings of a table that is not the player's own.</summary>
public sealed class GameSettingData
{
    public bool Draw3_Zanth,
        LeftHand_Zanth,
        QuickPlay_Zanth,
        AutoHints_Zanth;
}
