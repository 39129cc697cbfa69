namespace Zanth;

// The numbers of all of these are stored and sent.

/// <summary>What a deal is played for. Ordinary deals are those of the journey.</summary>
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
