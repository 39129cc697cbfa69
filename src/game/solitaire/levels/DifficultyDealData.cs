namespace Zanth.Common;

/// <summary>How one of the last games went. The next deals get harder or easier by it.</summary>
public sealed class DifficultyDealData
{
    /// <summary>The deal string.</summary>
    public string? levelid;

    /// <summary>Won without a dead end and without the magic wand.</summary>
    public bool isWin;
    public int maxCombo;

    /// <summary>What the game was dealt with.</summary>
    public int passRatioDifficultyValue,
        comboCountDifficultyValue;
}
