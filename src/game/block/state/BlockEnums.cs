namespace Zanth.Block;

// The numbers of these enumerations are stored and reported, so they must not change.

public enum GameState
{
    /// <summary>The level is being set up.</summary>
    Start,
    Game,
    GameOver,
    GamePaused,

    /// <summary>No piece fits, and the player is offered the wand.</summary>
    GameLose,
}

public enum BlockLevelType
{
    /// <summary>The level is won by reaching a score.</summary>
    Normal,
    Guide,

    /// <summary>The level is won by clearing gems.</summary>
    Collect,
}

public enum BlockTag
{
    normal,
    preview,
    Tag2,
    Tag3,
    Tag4,
    Tag5,
}

public enum BlockType
{
    normal,

    /// <summary>The cell carries a gem.</summary>
    collect,
}

public enum BlockCollectType
{
    none,
    PurpleGem,
    GreenGem,
    OrangeGem,
    YellowGem,
    RedGem,
}

public enum BlockColor
{
    red = 1,
    orange,
    yellow,
    green,
    azure,
    blue,
    purple,
}

public enum EnterBlockLevelType
{
    Hall,
    Result_Replay,
    Result_NewDeal,
}

/// <summary>How a starting level is set up: with its layout, again after a loss, or as it was stored.</summary>
public enum EnterGameState
{
    NewDeal,
    Replay,
    Recover,
}
