namespace Zanth;

public static class KlondikeConfig
{
    static readonly PerRun<bool> optimize = new(static () => true);

    /// <summary>Cards that lie under others draw only what shows of them. Off while cards are collected from everywhere.</summary>
    public static bool OptimizeCard { get => optimize.Value; set => optimize.Value = value; }
}
