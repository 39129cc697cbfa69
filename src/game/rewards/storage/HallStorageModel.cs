namespace Zanth;

/// <summary>Small facts that the hall remembers.</summary>
public sealed class HallStorageModel : AbstractModel
{
    public PlayerPrefsIntProperty interstitialAdPlayed { get; } = new("interstitialAdPlayed", 0);
    public PlayerPrefsBooleanProperty adState { get; } = new("adState", true);
}
