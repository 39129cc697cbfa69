using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class PlatformTests
{
    static UserModel User => Model<UserModel>();

    static FeatureGame InHall() => new(static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    [Fact]
    public void Attribution_adverts_and_a_link_wait_for_the_consent()
    {
        using var game = InHall();
        Model<HallStorageModel>().privacyCheck.Value = false;
        game.Restart();
        PlatformCommands.OpenLink("pelvane://open?invite=ab%20c&x=1");
        game.RunUntilReady("CommonAgreePrivacyPanel/btn_accept");
        Assert.Equal((false, false, ""), (Platform.Instance.IsInitedAdjust, AdSdk_Zanth.Instance.IsSdkInit_Zanth(), User.ShareData.Value));

        game.Tap("CommonAgreePrivacyPanel/btn_accept");
        game.RunUntil(static () => User.ShareData.Value == "ab c");
        game.RunUntil(AdSdk_Zanth.Instance.IsSdkInit_Zanth);

        PlatformCommands.OpenLink("pelvane://open?other=1");
        PlatformCommands.Attribute(clickLabel: "");
        game.Frame(2);
        Assert.Equal("ab c", User.ShareData.Value);
        PlatformCommands.Attribute(clickLabel: "friend");
        game.Frame(2);
        Assert.Equal("friend", User.ShareData.Value);
        game.RunUntilHallIsBack();
    }

    [Theory]
    [InlineData("https://a.test/?&x=1&invite=a=b&invite=c", "a=b")]
    [InlineData("https://a.test/?Invite=a", null)]
    [InlineData("https://a.test/?invite", null)]
    [InlineData("/open?invite=a", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void A_link_gives_its_first_parameter_of_a_name(string? url, string? value) =>
        Assert.Equal(value, Platform.GetQueryParam(url, "invite"));

    [Fact]
    public void The_consent_form_is_shown_once_where_it_is_required_and_its_row_changes_the_answer()
    {
        const string Form = "CommonQuestionTipPanel";
        static ConsentStatus Status() => (ConsentStatus)Platform.Instance.GetGoogleUMPConsentStatus();
        using var game = InHall();
        game.TapSetting("MainSettingItem_11");
        Assert.False(Shows("euUserConsentBtn"));
        Assert.Equal(ConsentStatus.NotRequired, Status());
        game.Restart();

        PlatformCommands.RequireConsent();
        game.Tap($"{Form}/btn_no");
        game.RunUntilGone(Form);
        Platform.Instance.GoogleUMPUpdate();
        Assert.Equal(ConsentStatus.NotRequired, Status());

        Model<ConfigModel>().CommonConfig.showGDPR = 1;
        Platform.Instance.GoogleUMPUpdate();
        game.Run(1);
        Assert.Equal((false, ConsentStatus.Required), (Shows(Form), Status()));

        game.TapSetting("euUserConsentBtn");
        game.Tap($"{Form}/btn_yes");
        game.RunUntilGone(Form);
        Assert.Equal(ConsentStatus.Obtained, Status());
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_push_message_is_tracked_and_reported_also_when_it_comes_before_the_login()
    {
        using var game = InHall();
        Assert.StartsWith("local-", game.Network.Sent("/account/login")[0].Fields["notifytoken"]);
        PlatformCommands.Push("{}");
        PlatformCommands.Push("""{"af-uinstall-tracking":"1","notifytitle":"probe"}""");
        PlatformCommands.Push("""{"notifytitle":"Broken","notifytype":"many","notifydata":"{no json"}""");
        var report = game.RunUntilRequest("/notify/report").Fields;
        Assert.Equal(("Broken", "0", "click"), (report["notifytitle"], report["notifytype"], report["action"]));

        game.KillAndStartLoading();
        game.Network.HoldResponse("/account/login");
        PlatformCommands.Push("""{"notifytitle":"News","notifytype":3,"notifydata":{"innerlink":{"innertype":1,"firstlevel":2}}}""");
        game.RunUntil(static () => User.PushMessage != null);
        Assert.Equal(2, User.GetPushMessageInnerLink()!.firstlevel);
        game.RunUntil(() => game.Network.Sent("/account/login").Count == 2);
        Assert.Single(game.Network.Sent("/notify/report"));
        game.Network.Release();
        Assert.Equal("3", game.RunUntilRequest("/notify/report").Fields["notifytype"]);
        Assert.Null(User.PushMessage);
        Assert.Equal(["Broken", "News"], Reported.Events("pushstart").Select(static push => (string?)push["properties"]!["notifytitle"]));
        game.RunUntilShown("CommonFeedbackAndEmailPanel");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_player_who_refuses_notifications_is_asked_once_after_the_last_vehicle()
    {
        using var game = new FeatureGame(static () =>
        {
            for (int truckId = 2; truckId <= TruckFunc.Instance.GetTotalTruckCount(); truckId++)
                HallGame.Own(truckId);
            HallGame.Work(truckId: 1, stepsLeft: 0);
            PlatformCommands.AllowNotifications(false);
        });
        Assert.False(PlatformCommands.Push("""{"notifytitle":"News"}"""));
        game.Tap("NotificationPermissionPanel/btn_settings");
        Assert.True(PlatformCommands.Push("""{"notifytitle":"News"}"""));

        PlatformCommands.AllowNotifications(false);
        game.Restart();
        game.Run(1);
        Assert.False(Shows("NotificationPermissionPanel"));
    }

    [Fact]
    public void The_remote_configuration_overrides_its_defaults_once_the_services_run()
    {
        using var game = new GameWorld();
        var services = FireBaseSDK.InstanceZanth;
        Directory.CreateDirectory(Engine.Folders.Data);
        File.WriteAllText(Path.Combine(Engine.Folders.Data, "remote-config.json"), """{"rate":0.5}""");
        services.InitBaseFireSdk();
        services.SetDefConfig(new Dictionary<string, object> { ["rate"] = 1, ["count"] = 7 });
        Assert.Equal(0, services.GetLongValue("count"));
        game.Frame(2);
        Assert.Equal((.5, 7, ""), (services.GetDoubleValue("rate"), services.GetLongValue("count"), services.GetStringValue("other")));
    }

    [Theory]
    [InlineData(301, true, 3)]
    [InlineData(300, true, 0)]
    [InlineData(301, false, 0)]
    public void The_memory_watch_logs_once_in_five_seconds_above_its_limit(long megabytes, bool isOn, int lines)
    {
        using var world = new TestWorld();
        var watch = new SceneObject("Watch").Add<MemoryController>();
        watch.AllocatedBytes = () => megabytes << 20;
        watch.canHanldeMemory = isOn;
        int before = Log.Count;
        world.Run(12);
        Assert.Equal(lines, Log.Count - before);
    }

    [Theory]
    [InlineData("rest", false, false)]
    [InlineData("run", false, true)]
    [InlineData("rest", true, true)]
    public void A_chosen_clip_switches_its_player_off_unless_that_is_blocked(string played, bool isBlocked, bool goesOn)
    {
        using var world = new TestWorld();
        var animated = new SceneObject("Animated");
        var player = animated.Add<ClipPlayer>();
        player.Add(new Clip { Length = 1, Tracks = [] }, played);
        animated.Add<DisableBehaviour>().state = "rest";
        if (isBlocked)
            animated.Add<DisableBehaviourBlocker>();
        player.Play(played);
        Assert.Equal(goesOn, player.Enabled);
    }
}
