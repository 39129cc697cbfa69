using Zanth.Common;

namespace Zanth;

partial class UserModel
{
    /// <summary>An <see cref="AccountType"/>: how the player last signed in.</summary>
    public PlayerPrefsIntProperty UserType { get; } = new(DataKeyConst.USER_TYPE, (int)AccountType.Guest);
    public PlayerPrefsSecretProperty AppleLoginToken { get; } = new(DataKeyConst.AppleLoginToken);
    public UserInfo FacebookMyInfo = new();

    /// <summary>Accounts elsewhere that sign the player in.</summary>
    public List<BindInfo> AccountBindInfo = [];

    /// <summary>What the last attempt to bind one ended with; -1 before the first.</summary>
    public int AccountBindResultCode = -1;

    /// <summary>The server no longer knows the session.</summary>
    public bool isLoginExpired;

    /// <summary>What a friend's invitation has brought along.</summary>
    public PlayerPrefsStringProperty ShareData { get; } = new("_UserModel_ShareData", "");
    public PlayerPrefsBooleanProperty NeedReportShareReachLevel { get; } = new("_UserModel_NeedReportShareReachLevel", true);
    public PlayerPrefsBooleanProperty BindSuccess { get; } = new("_UserModel_BindSuccess", false);

    void LoadAccounts()
    {
        FacebookMyInfo = GameStorageTool.LoadJson(DataKeyConst.FACEBOOK_MY_INFO, FacebookMyInfo);
        AccountBindInfo = GameStorageTool.LoadJson(DataKeyConst.ACCOUNT_BIND_INFO, AccountBindInfo);
    }

    public void SaveFacebookMyInfo() => GameStorageTool.SaveJson(DataKeyConst.FACEBOOK_MY_INFO, FacebookMyInfo);

    public void SaveAccountBindInfo() => GameStorageTool.SaveJson(DataKeyConst.ACCOUNT_BIND_INFO, AccountBindInfo);

    public bool IsLastLoginWithSdk() => (AccountType)UserType.Value is not (AccountType.UnKnow or AccountType.Guest);

    /// <summary>Every player is bound as a guest.</summary>
    public bool IsAccountBind(int bindType) =>
        bindType < (int)AccountType.Facebook || AccountBindInfo.Exists(info => info.bindstate == 1 && info.bindtype == bindType);

    public string GetAccountAvatarUrl(int accountType) =>
        accountType < (int)AccountType.Facebook ? "" : AccountBindInfo.Find(info => info.bindtype == accountType)?.avatarurl ?? "";

    /// <summary>There is one of each type at most.</summary>
    public void AddBindInfo(BindInfo info)
    {
        int known = AccountBindInfo.FindIndex(old => old.bindtype == info.bindtype);
        if (known < 0)
            AccountBindInfo.Add(info);
        else
            AccountBindInfo[known] = info;
        SaveAccountBindInfo();
    }

    /// <summary>With a session that has expired go the accounts that were bound by it; the next login brings them back.</summary>
    public void SetLoginExpired(bool expired)
    {
        isLoginExpired = expired;
        if (!expired || !IsLastLoginWithSdk() || AccountBindInfo.Count == 0)
            return;
        AccountBindInfo = [];
        SaveAccountBindInfo();
    }
}
