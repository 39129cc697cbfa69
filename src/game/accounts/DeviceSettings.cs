namespace Pelvane;

/// <summary>Names the preferences that belong to the computer rather than to the account, and so outlive a switch of accounts.</summary>
static class DeviceSettings
{
    static readonly string[] keyPrefixes =
    [
        StorageKeys_Zanth.PrivacyCheck_Zanth,
        StorageKeys_Zanth.CustomServerHost,
        DataKeyConst.DEVICE_ID,
        DataKeyConst.USER_DATA,
        "LanguageNew",
        "KEY_AUDIO_MANAGER_",
        "VibrateKit.",
        "CheckedMSAA",
        LocalAnalytics.KeyPrefix,
        ThinkingAnalyticsSdk.DeviceReportKey,
        LocalConsent.AnswerKey,
        DesktopPlatformFunction.NotificationsOffKey,
        // Downloaded files stay, so their versions do too.
        "_AssetBundleUtility_",
        ResourceFunc.DOWNLOADED_ASSET_URL_DIC,
        // A purchase that is paid and not yet delivered must be neither lost nor delivered twice.
        DataKeyConst.UserPayServerOrderIdBindDic,
        DataKeyConst.USER_DELIVER_ORDER_LIST,
        // Nor must a reward be lost whose response is still missing. These keys name the account, which goes on with them when it returns.
        DataKeyConst.PendingClaimsPrefix,
        DataKeyConst.PendingSeasonRewardPrefix,
    ];

    /// <summary>Deletes all other preferences.</summary>
    public static void DeleteAccountPreferences()
    {
        var store = Engine.Preferences;
        var kept = store.Keys.Where(IsDeviceKey).ToList().ToDictionary(static key => key, key => store.GetText(key));
        GameStorageTool.BackUpAndDeleteAll();
        foreach (var (key, value) in kept)
            store.Set(key, value);
    }

    static bool IsDeviceKey(string key) => keyPrefixes.Any(prefix => key.StartsWith(prefix, StringComparison.Ordinal));
}
