namespace Pelvane;

/// <summary>
/// Keeps apart what each server knows of the player, since every server counts its players by itself. The preferences of the server in use
/// have their plain keys. Those of other servers wait under the same keys with the server's name behind.
/// </summary>
static class ServerIdentity
{
    const string CurrentServerKey = "IdentityServer";
    const char Separator = '@';

    static readonly string[] keyPrefixes =
    [
        StorageKeys_Zanth.UserSessionId,
        StorageKeys_Zanth.UserId,
        StorageKeys_Zanth.StatisticId,
        DataKeyConst.USER_TYPE,
        DataKeyConst.ACCOUNT_BIND_INFO,
        DataKeyConst.FACEBOOK_MY_INFO,
        DataKeyConst.AppleLoginToken,
        DataKeyConst.SignedOutStatisticId,
        DataKeyConst.SignInToOffer,
        DataKeyConst.SignInOffered,
        DataKeyConst.SeenCopy,
        DataKeyConst.InvitationPrefix,
        DataKeyConst.InvitationLevelUnreported,
        DataKeyConst.UserPayServerOrderIdBindDic,
        DataKeyConst.USER_DELIVER_ORDER_LIST,
        DataKeyConst.PendingClaimsPrefix,
        DataKeyConst.RacePaidMatch,
        DataKeyConst.RaceMatchStarts,
        DataKeyConst.RaceUnsentUpload,
    ];

    /// <summary>
    /// Puts in place what a server knows of the player. Call it before the models load. The progress itself stays, and the server's copy takes
    /// its place only when that is ahead.
    /// </summary>
    public static void Enter(string server)
    {
        var store = Engine.Preferences;
        string last = store.GetText(CurrentServerKey);
        if (last == server)
            return;
        store.Set(CurrentServerKey, server);
        if (last == "")
            return; // At the first start, no other server knows the player.

        int signIn = store.GetInt(DataKeyConst.USER_TYPE);
        string account = store.GetText(signIn > (int)AccountType.Guest ? StorageKeys_Zanth.StatisticId : DataKeyConst.SignedOutStatisticId);
        foreach (string key in store.Keys.Where(static key => !key.Contains(Separator) && IsOfServer(key)).ToList())
            Move(key, key + Separator + last);
        string suffix = Separator + server;
        foreach (string key in store.Keys.Where(key => key.EndsWith(suffix, StringComparison.Ordinal)).ToList())
            Move(key, key[..^suffix.Length]);
        if (store.GetInt(DataKeyConst.USER_TYPE) > (int)AccountType.Guest)
            return;
        if (signIn > (int)AccountType.Guest && store.GetText(DataKeyConst.SignInOffered) != account)
        {
            store.Set(DataKeyConst.SignInToOffer, signIn);
            store.Set(DataKeyConst.SignInOffered, account);
        }
        // It may be the same server at another address. When the guest signs in, it knows the account and takes the progress for what it is.
        if (store.GetText(DataKeyConst.SignedOutStatisticId) == "")
            store.Set(DataKeyConst.SignedOutStatisticId, account);
    }

    /// <summary>Returns a preference's key without the name of a server behind it.</summary>
    public static string PlainKey(string key) => key.Split(Separator)[0];

    /// <summary>
    /// After a switch of accounts, the progress is no longer that of the accounts on other servers, so the player is signed out there. Returns
    /// the preference that replaces the kind of such a sign-in and offers it again, or null for any other preference.
    /// </summary>
    public static (string Key, string Value)? OfferOf(string key, string value) =>
        key.StartsWith(DataKeyConst.USER_TYPE + Separator, StringComparison.Ordinal) && value != $"{(int)AccountType.Guest}"
            ? (key.Replace(DataKeyConst.USER_TYPE, DataKeyConst.SignInToOffer), value)
            : null;

    static bool IsOfServer(string key) => keyPrefixes.Any(prefix => key.StartsWith(prefix, StringComparison.Ordinal));

    static void Move(string key, string newKey)
    {
        var store = Engine.Preferences;
        store.Set(newKey, store.GetText(key));
        store.Delete(key);
    }
}
