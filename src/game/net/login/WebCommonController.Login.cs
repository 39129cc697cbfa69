using Game.Common;
using Sdk.ThinkingAnalytics;
using Zanth;
using Zanth.Common;
using Zanth.Net;
using Zanth.Utils;

partial class WebCommonController
{
    bool mIsLoggingIn;

    /// <summary>Whether a login request is running.</summary>
    public bool IsLoggingIn => mIsLoggingIn;

    [RegistersHandlers]
    void RegisterLoginHandlers()
    {
        Handle<WebQuickLoginEvent>(e => this.SendEvent(new WebGuestLoginEvent(e.LoginPoint)));
        Handle<WebGuestLoginEvent>(OnGuestLogin_Zanth);
    }

    void OnGuestLogin_Zanth(WebGuestLoginEvent e)
    {
        if (mIsLoggingIn)
            return;
        mIsLoggingIn = true;
        var user = this.GetModel<UserModel>();
        var game = this.GetModel<GameModel>();
        var command = new WebCommand("/account/login", OnLoginComplete_Zanth).With("deviceinfo", Platform.Instance.GetSaveDeviceInfoJson());
        if (user.FirebaseMessiagingToken != "")
            command.With("notifytoken", user.FirebaseMessiagingToken);
        user.FirebaseMessiagingToken = "";
        Post(
            command
                .With("playtype", game.ServerPlayType.Value)
                .With("blockdata", game.serverBlockData == null ? "{}" : JsonUtils_Zanth.ToJson_Zanth(game.serverBlockData))
                .With("clouddata", SynchroniesController.Instance.TryBuildText() ?? "{}")
        );
    }

    void OnLoginComplete_Zanth(string jsonResult)
    {
        mIsLoggingIn = false;
        var reply = WebResult<LoginResult>.Read(jsonResult);
        if (reply is { code: WebResultCode.Success, data: { } login })
            ApplyLogin(login, reply.createversion);
        else if (reply.IsUnreadable)
        {
            this.SendEvent(new UserLoginFailedEvent());
            new LoginJsonErrorTAEvent { loginJsonErrorStr = reply.reason }.Track();
        }
    }

    void ApplyLogin(LoginResult login, string? createVersion)
    {
        var user = this.GetModel<UserModel>();
        user.SetLoginExpired(false);
        user.isLogin = true;
        if (!string.IsNullOrEmpty(login.sessionid))
            user.Sessionid.Value = login.sessionid;
        if (!string.IsNullOrEmpty(login.statisticid))
            user.StatisticId.Value = login.statisticid;
        if (!string.IsNullOrEmpty(login.areacode))
            user.AreaCode.Value = login.areacode;
        user.Userid.Value = login.userid;
        user.UserType.Value = login.usertype;
        user.UserNickName.Value = login.nick;
        user.UserAvatarid.Value = login.avatarid;
        user.AvatarType = login.avatartype;
        if (login.bind != null)
        {
            user.AccountBindInfo = login.bind;
            user.SaveAccountBindInfo();
        }
        string? began = string.IsNullOrEmpty(createVersion) ? login.createversion : createVersion;
        if (Version.TryParse(began, out _))
            user.RegisterVersionCode.Value = began;
        if (login.supportgame != null)
            ApplySupportedGames(login.supportgame);

        if (user.launchGameNum.Value == 1)
            new RegisterTAEvent { accountId = login.userid }.Track();
        ThinkingAnalyticsSdk.Instance.LoginUserSet();
        SendWaitingMessages(user);
        this.SendEvent(new UserLoginSuccessEvent());
        SynchroniesController.Instance.OnSynchroniesEnd(login.cover, login.clouddata);
    }

    /// <summary>Stores the game types that the server offers, and changes the selected type if it is no longer among them.</summary>
    void ApplySupportedGames(SupportGame support)
    {
        var game = this.GetModel<GameModel>();
        game.cloudPlayTypeData = game.SupportGame.supportgames;
        if (support.supportgames is { Count: > 0 } types && !types.Contains(game.CurGameType.Value))
            game.CurGameType.Value = types.Count > 1 ? 0 : types[0];
        game.SetGameSupportData(support);
    }

    /// <summary>Reports the push token and push message that arrived before the login.</summary>
    void SendWaitingMessages(UserModel user)
    {
        if (user.FirebaseMessiagingToken != "")
            this.SendEvent(new WebReportFireBaseTokenEvent(user.FirebaseMessiagingToken));
        if (user.PushMessage != null)
            this.SendEvent(new WebPostNotifyEvent(user.PushMessage));
        user.FirebaseMessiagingToken = "";
        user.PushMessage = null;
    }
}
