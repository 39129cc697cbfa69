namespace Sdk.ThinkingAnalytics;

public sealed class BlockEnterLevel() : AbstractTAEvent("blockenteLevel")
{
    public int entryType,
        playTime,
        blockLevelType;

    /// <summary>The level's layout.</summary>
    public string onlyPassId = "";
}

public sealed class BlockExitLevel() : AbstractTAEvent("blockexitLevel")
{
    public int entryType,
        playTime,
        cardGameDuration,
        finalScore,
        targetscore,
        remainingSteps,
        quitType,
        blockLevelType;

    /// <summary>The level's layout.</summary>
    public string onlyPassId = "";
    public int[] comboList = [];

    /// <summary>The number of sets that could not complete a line, and the number of all sets.</summary>
    public int[] blockGroup = [];

    /// <summary>The step counts at which the wand was used, or a single -1.</summary>
    public int[] reviveOperation = [];
}
