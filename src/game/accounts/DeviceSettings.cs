namespace Pelvane;

/// <summary>Names the preferences that belong to the computer rather than to the account, and so outlive a switch of accounts.</summary>
static class DeviceSettings
{
    /// <summary>How the game speaks, sounds and looks here. It tells nothing about the player, so it outlives a deleted account, too.</summary>
    static readonly string[] tastePrefixes = ["LanguageNew", "KEY_AUDIO_MANAGER_", "VibrateKit.", "CheckedMSAA"];

    /// <summary>The switches that stay as they are at a change of accounts. The others, such as "Turn three cards", belong to the player.</summary>
    public static readonly SetType[] Switches =
    [
        SetType.Sound,
        SetType.Music,
        SetType.Vibration,
        SetType.FrameRate,
        SetType.RenderQuality,
        SetType.AntiAliasing,
    ];

    static readonly string[] keyPrefixes =
    [
        .. tastePrefixes,
        StorageKeys_Zanth.PrivacyCheck_Zanth,
        StorageKeys_Zanth.CustomServerHost,
        DataKeyConst.DEVICE_ID,
        LocalAnalytics.KeyPrefix,
        ThinkingAnalyticsSdk.DeviceReportKey,
        LocalConsent.AnswerKey,
        DesktopPlatformFunction.NotificationsOffKey,
        // Downloaded files stay, so their versions do too.
        "_AssetBundleUtility_",
        ResourceFunc.DOWNLOADED_ASSET_URL_DIC,
        DataKeyConst.TruckModelTruckAssetUrlDic,
        // A purchase that is paid and not yet delivered must be neither lost nor delivered twice.
        DataKeyConst.UserPayServerOrderIdBindDic,
        DataKeyConst.USER_DELIVER_ORDER_LIST,
        // Nor must a reward be lost whose response is still missing. These keys name the account, which goes on with them when it returns.
        DataKeyConst.PendingClaimsPrefix,
        ShelfPrefix,
    ];

    /// <summary>
    /// Before the preferences of an account that is not in use. The cloud save does not hold all of them: the chosen game and
    /// the hidden pictures, for example, are only on this computer.
    /// </summary>
    const string ShelfPrefix = "Account.";

    /// <summary>These open the account. Whoever returns to it signs in and gets new ones.</summary>
    static readonly string[] credentialKeys =
    [
        StorageKeys_Zanth.UserSessionId,
        DataKeyConst.AppleLoginToken,
        DataKeyConst.FACEBOOK_MY_INFO,
    ];

    /// <summary>
    /// Deletes all other preferences, or exchanges them for those that the next account has left here. Both accounts are named by their
    /// analytics ids, which no two servers share.
    /// </summary>
    /// <param name="next">It is empty when nobody is going to return to the account that is left.</param>
    public static void LeaveAccount(string left, string next)
    {
        var store = Engine.Preferences;
        var before = store.Keys.ToList().ConvertAll(key => (Key: key, Value: store.GetText(key)));
        string nextShelf = $"{ShelfPrefix}{next}.";
        GameStorageTool.BackUpAndDeleteAll();
        foreach (var (key, value) in before)
            if (next != "" && key.StartsWith(nextShelf, StringComparison.Ordinal))
                store.Set(key[nextShelf.Length..], value);
            else if (IsDeviceKey(key))
                store.Set(key, value);
            else if (ServerIdentity.OfferOf(key, value) is { } offer)
                store.Set(offer.Key, offer.Value);
            else if (next != "" && left != "" && !credentialKeys.Contains(ServerIdentity.PlainKey(key)))
                store.Set($"{ShelfPrefix}{left}.{key}", value);
    }

    /// <summary>Whether the preferences of an account that is not in use wait here for its return.</summary>
    public static bool IsWaiting(string account) =>
        account != "" && Engine.Preferences.Keys.Any(key => key.StartsWith($"{ShelfPrefix}{account}.", StringComparison.Ordinal));

    /// <summary>
    /// Deletes the preferences of an account that is gone, and keeps what waits here for the return of others, and the computer's language
    /// and sound. The next start opens an account that waits here only if nobody can sign in to it.
    /// </summary>
    public static void ForgetAccount(Action deleteAll)
    {
        var store = Engine.Preferences;
        var kept = store
            .Keys.Where(static key => IsOfAnotherAccount(key) || StartsWithOne(tastePrefixes, key))
            .ToList()
            .ConvertAll(key => (Key: key, Value: store.GetText(key)));
        string nextGuest = FindNextGuest();
        var settings = GameArchitecture.Interface.GetModel<UserModel>().userData.userSetData;
        deleteAll();
        foreach (var (key, value) in kept)
            store.Set(key, value);
        GameStorageTool.SaveJson(
            DataKeyConst.USER_DATA,
            new UserData { userSetData = Switches.ToDictionary(static type => type, type => settings[type]) }
        );
        if (nextGuest != "")
            store.Set(DataKeyConst.GuestMark, nextGuest);
    }

    /// <summary>
    /// Returns the <see cref="UserModel.GuestMark"/> of a guest who waits here, since his progress would be lost if the device did not open his
    /// account again. Without one it is new, because the device's own account may have a passphrase by now and must not open without it.
    /// </summary>
    static string FindNextGuest()
    {
        var waiting = Engine
            .Preferences.Keys.Where(static key => key.StartsWith(ShelfPrefix, StringComparison.Ordinal))
            .Select(static key => key[..(key.IndexOf('.', ShelfPrefix.Length) + 1)])
            .ToHashSet();
        if (waiting.Count == 0)
            return "";
        var guests = waiting
            .Where(static shelf => !HasSignIn(shelf))
            .Select(static shelf => Engine.Preferences.GetText(shelf + DataKeyConst.GuestMark));
        return guests.Order(StringComparer.Ordinal).FirstOrDefault(Guid.NewGuid().ToString("N"));
    }

    static bool HasSignIn(string shelf) =>
        GameStorageTool.LoadJson(shelf + DataKeyConst.ACCOUNT_BIND_INFO, new List<BindInfo>()).Exists(static bound => bound.bindstate == 1);

    static bool IsOfAnotherAccount(string key) =>
        key.StartsWith(ShelfPrefix, StringComparison.Ordinal)
        || key.StartsWith(DataKeyConst.PendingClaimsPrefix, StringComparison.Ordinal)
            && !key.StartsWith($"{DataKeyConst.PendingClaimsPrefix}{WebManager.UserId}_", StringComparison.Ordinal);

    static bool IsDeviceKey(string key) => StartsWithOne(keyPrefixes, key);

    static bool StartsWithOne(string[] prefixes, string key) => prefixes.Any(prefix => key.StartsWith(prefix, StringComparison.Ordinal));
}
