namespace Zanth;

/// <summary>Holds small saved values about adverts, privacy consent and magic wands.</summary>
public sealed class HallStorageModel : AbstractModel
{
    /// <summary>Whether the player has used a magic wand from their own supply.</summary>
    public bool FreeMagic_Zanth { get; private set; }

    /// <summary>The total number of rewarded adverts watched.</summary>
    public PlayerPrefsIntProperty rewardAdPlayed { get; private set; } = null!;
    public PlayerPrefsIntProperty interstitialAdPlayed { get; private set; } = null!;

    /// <summary>The first day's interstitial revenue, as a decimal string with a point.</summary>
    public PlayerPrefsStringProperty firstDayInterstitialRevenue { get; private set; } = null!;

    /// <summary>Whether adverts are enabled. Buying their removal turns this off.</summary>
    public PlayerPrefsBooleanProperty adState { get; private set; } = null!;
    public PlayerPrefsBooleanProperty privacyCheck { get; private set; } = null!;

    /// <summary>Wands saved by an older version. They replace the current count at the next start.</summary>
    public PlayerPrefsIntProperty freeMagicWandCount { get; private set; } = null!;

    /// <summary>The number of letters that are unread or whose gift waits, as the server last reported it.</summary>
    public int EmailUnReadCount { get; set; }

    protected override void OnInit()
    {
        FreeMagic_Zanth = LoadFreeMagic_Zanth(otherwise: false);
        rewardAdPlayed = new(DataKeyConst.HALL_REWARD_AD_PLAYED, 0);
        interstitialAdPlayed = new(DataKeyConst.HALL_INTERSTITIAL_AD_PLAYED, 0);
        firstDayInterstitialRevenue = new(DataKeyConst.HALL_FIRST_DAY_INTERSTITIAL_REVENUE, "0");
        adState = new(DataKeyConst.HALL_AD_STATE, true);
        privacyCheck = new(StorageKeys_Zanth.PrivacyCheck_Zanth, false);
        freeMagicWandCount = new("_hallStorageModel_freeMagicWandCount", 0);
    }

    protected override void OnClear() { }

    public int GetRewardAdPlayedCount() => rewardAdPlayed.Value;

    public bool IsExistUnReadEmail() => EmailUnReadCount > 0;

    public bool LoadFreeMagic_Zanth(bool otherwise) => GameStorageTool.LoadBool(StorageKeys_Zanth.FreeMagic_Zanth, otherwise);

    public void SaveFreeMagic_Zanth(bool value) => GameStorageTool.SaveBool(StorageKeys_Zanth.FreeMagic_Zanth, FreeMagic_Zanth = value);

    [Unused]
    public bool LoadPrivacyCheck_Zanth(bool otherwise) => GameStorageTool.LoadBool(StorageKeys_Zanth.PrivacyCheck_Zanth, otherwise);

    public void SavePrivacyCheck_Zanth(bool value) => privacyCheck.Value = value;
}
