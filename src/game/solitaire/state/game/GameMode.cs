namespace Zanth;

// The numeric values of these enums are saved and sent to the server, so they must not change.

/// <summary>The game mode of a deal. Ordinary deals belong to the journey, <see cref="PushMap"/>.</summary>
public enum GameMode
{
    Unknown,
    Normal,
    Daily,
    PushMap,
    Strip,
}

public enum DealType
{
    Unknown,
    NewDeal,
    Replay,
    Random,
}

/// <summary>Where the player asked for a deal.</summary>
public enum DealEntrance
{
    Unknown,
    HallPlay_NewDeal,
    HallJourneyPlay_NewDeal,
    HallStripPlay_NewDeal,
    HallDailyPlay_NewDeal,
    GamePanel_NewDeal,
    GamePanel_Replay,
    GamePanel_Random,
    ResultPanel_NewDeal,
    ResultPanel_Replay,
    LosePanel_NewDeal,
    LosePanel_Replay,
    BonusTimeTipPanel_NewDeal,
    BonusTimeTipPanel_Replay,
    ChooseDrawCountPanel_NewDeal,
    WinStreakPanel_Play,
    LoseWinStreakPanel_Replay,
    LoseWinStreakPanel_NewDeal,
}

public enum GameType
{
    Solitaire = 1,
    Block = 2,
}
