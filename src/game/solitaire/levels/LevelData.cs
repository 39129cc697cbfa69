namespace Zanth;

/// <summary>Where the running deal came from, as it is stored.</summary>
public sealed class LevelData
{
    /// <summary>A pool's name, or "server".</summary>
    public string? levelConfigName,
        levelConfigVersion;

    /// <summary>The deal string.</summary>
    public string? levelStr;
    public float difficulty;
}
