namespace Zanth;

/// <summary>Where the running deal came from, as it is stored.</summary>
public sealed class LevelData
{
    /// <summary>The name of the deal's pool, or "server", and the version of that source.</summary>
    public string? levelConfigName,
        levelConfigVersion;

    /// <summary>The deal string.</summary>
    public string? levelStr;
    public float difficulty;
}
