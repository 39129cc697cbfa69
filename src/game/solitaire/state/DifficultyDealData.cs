namespace Zanth.Common;

/// <summary>The result of one recent game. The dynamic difficulty is computed from these results.</summary>
public sealed class DifficultyDealData
{
    /// <summary>The deal string.</summary>
    public string? levelid;

    /// <summary>Whether the game was won without a dead end and without the magic wand.</summary>
    public bool isWin;
    public int maxCombo;

    /// <summary>The two difficulty values with which the game was dealt.</summary>
    public int passRatioDifficultyValue,
        comboCountDifficultyValue;
}
