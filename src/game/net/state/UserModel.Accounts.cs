namespace Zanth;

partial class UserModel
{
    /// <summary>The <see cref="AccountType"/> with which the player last signed in.</summary>
    public PlayerPrefsIntProperty UserType { get; } = new(DataKeyConst.USER_TYPE, (int)AccountType.Guest);
    public PlayerPrefsSecretProperty AppleLoginToken { get; } = new(DataKeyConst.AppleLoginToken);
    public UserInfo FacebookMyInfo = new();

    /// <summary>The name of the bound account. It stays with the player when somebody else signs in on this computer.</summary>
    UserInfo boundInfo = new();

    /// <summary>The third-party accounts that are bound to the player.</summary>
    public List<BindInfo> AccountBindInfo = [];

    /// <summary>The result code of the last attempt to bind an account; -1 before the first.</summary>
    public int AccountBindResultCode = -1;

    /// <summary>Whether the server has rejected the session as expired.</summary>
    public bool isLoginExpired;

    /// <summary>The server's answer when it has refused the latest login, as one that takes no new players does.</summary>
    public WebResult? LoginRefusal { get; set; }

    /// <summary>Whether the player has asked for the deletion of the account, and the server has not answered yet.</summary>
    public bool IsBeingDeleted { get; set; }

    /// <summary>
    /// A random mark that an account gets when the player switches to it, and "" for the device's own. The device has a guest account for each
    /// mark, so that one player's progress never takes the place of another's.
    /// </summary>
    public PlayerPrefsStringProperty GuestMark { get; } = new(DataKeyConst.GuestMark, "");

    /// <summary>
    /// The <see cref="AccountType"/> of a sign-in that the server does not know, from when the game goes on as a guest until the player has
    /// been offered to sign in. Otherwise it is 0.
    /// </summary>
    public PlayerPrefsIntProperty SignInToOffer { get; } = new(DataKeyConst.SignInToOffer, 0);

    /// <summary>
    /// The analytics id of the account whose session has ended. The guest's progress continues that account's, so a new sign-in to it replaces
    /// nothing.
    /// </summary>
    public PlayerPrefsStringProperty SignedOutStatisticId { get; } = new(DataKeyConst.SignedOutStatisticId, "");

    /// <summary>The data that came with a friend's invitation.</summary>
    public PlayerPrefsStringProperty ShareData { get; } = new(DataKeyConst.InvitationPrefix + "ShareData", "");
    public PlayerPrefsBooleanProperty NeedReportShareReachLevel { get; } =
        new(DataKeyConst.InvitationPrefix + "NeedReportShareReachLevel", true);
    public PlayerPrefsBooleanProperty BindSuccess { get; } = new(DataKeyConst.InvitationPrefix + "BindSuccess", false);

    void LoadAccounts()
    {
        FacebookMyInfo = GameStorageTool.LoadJson(DataKeyConst.FACEBOOK_MY_INFO, FacebookMyInfo);
        AccountBindInfo = GameStorageTool.LoadJson(DataKeyConst.ACCOUNT_BIND_INFO, AccountBindInfo);
        boundInfo = GameStorageTool.LoadJson(DataKeyConst.BoundAccountInfo, boundInfo);
    }

    public void SaveFacebookMyInfo() => GameStorageTool.SaveJson(DataKeyConst.FACEBOOK_MY_INFO, FacebookMyInfo);

    public void SaveAccountBindInfo()
    {
        GameStorageTool.SaveJson(DataKeyConst.ACCOUNT_BIND_INFO, AccountBindInfo);
        if (!IsBoundTo(FacebookMyInfo))
            return;
        boundInfo = new() { UserId = FacebookMyInfo.UserId, Nick = FacebookMyInfo.Nick };
        GameStorageTool.SaveJson(DataKeyConst.BoundAccountInfo, boundInfo);
    }

    public bool IsLastLoginWithSdk() => (AccountType)UserType.Value is not (AccountType.UnKnow or AccountType.Guest);

    /// <summary>Whether an account of this type is bound. The guest type always counts as bound.</summary>
    public bool IsAccountBind(int bindType) =>
        bindType < (int)AccountType.Facebook || AccountBindInfo.Exists(info => info.bindstate == 1 && info.bindtype == bindType);

    public string GetAccountAvatarUrl(int accountType) =>
        accountType < (int)AccountType.Facebook ? "" : AccountBindInfo.Find(info => info.bindtype == accountType)?.avatarurl ?? "";

    bool IsBoundTo(UserInfo info) =>
        AccountBindInfo.Exists(bound => bound.bindtype == (int)AccountType.Facebook && bound.unionid == info.UserId);

    /// <summary>The name of the bound sign-in, or "". The last sign-in may have been one that the player did not switch to.</summary>
    public string BoundAccountName =>
        IsBoundTo(FacebookMyInfo) ? FacebookMyInfo.Nick
        : IsBoundTo(boundInfo) ? boundInfo.Nick
        : AccountBindInfo.Find(static bound => bound.bindtype == (int)AccountType.Facebook)?.nick ?? ""; // Signed in by the device alone.

    /// <summary>Adds a bound account, and replaces an existing one of the same type.</summary>
    public void AddBindInfo(BindInfo info)
    {
        int known = AccountBindInfo.FindIndex(old => old.bindtype == info.bindtype);
        if (known < 0)
            AccountBindInfo.Add(info);
        else
            AccountBindInfo[known] = info;
        SaveAccountBindInfo();
    }

    /// <summary>
    /// Marks the session as expired or valid. Expiry clears the bound third-party accounts; the next login restores them.
    /// </summary>
    public void SetLoginExpired(bool expired)
    {
        isLoginExpired = expired;
        if (!expired || !IsLastLoginWithSdk() || AccountBindInfo.Count == 0)
            return;
        SignInToOffer.Value = UserType.Value;
        SignedOutStatisticId.Value = StatisticId.Value;
        AccountBindInfo = [];
        SaveAccountBindInfo();
    }
}
