namespace Tovak.Common;

/// <summary>The game's application object. All long-lived models are reached through its <see cref="Architecture{T}.Interface"/>.</summary>
public sealed class GameArchitecture : Architecture<GameArchitecture>
{
    protected override void Init()
    {
        ServerIdentity.Enter(ServerDef_Zanth.GetServerName(ServerDef_Zanth.GetServerHost()));
        InitModel();
    }

    /// <summary>
    /// Registers the models, which load in this order. A model can get any other while it loads, but those listed after it are still empty.
    /// </summary>
    void InitModel()
    {
        RegisterModel(new ConfigModel());
        RegisterModel(new GameModel());
        RegisterModel(new ThemeModel());
        RegisterModel(new UserModel());
        RegisterModel(new PushMapActivityModel());
        RegisterModel(new StripModel());
        RegisterModel(new LevelModel());
        RegisterModel(new BonusTimeModel());
        RegisterModel(new HallStorageModel());
        RegisterModel(new ReportModel());
        RegisterModel(new StatisticModel());
        RegisterModel(new TruckModel());
        RegisterModel(new GuideModel());
        RegisterModel(new GamePropModel());
        RegisterModel(new ActivityModel());
        RegisterModel(new GarageModel());
        RegisterModel(new RaceModel());
    }

    /// <summary>Starts the game once the first scene has loaded.</summary>
    public static void AutoInit()
    {
        string name = Interface.GetType().Name;
        Log.Info(name + ": initialized");
        ProcedureManager.Instance.Object.Add<AppController.AppQuitController>();
        Log.Info(name + ": Game started");
    }

    /// <summary>
    /// Resets the game for another account. The preferences are backed up to a file and then exchanged, except for this computer's own.
    /// </summary>
    public override void ClearGame()
    {
        TimerManager.InstanceZanth.RemoveByObject(GetModel<GamePropModel>());
        var settings = GetModel<UserModel>().userData.userSetData;
        DeviceSettings.LeaveAccount(GetModel<UserModel>().StatisticId.Value, GetModel<UserModel>().NextAccount);
        TruckRenderTexCaptureManager.InstanceZanth.DeletePictures();
        Init();
        var next = GetModel<UserModel>().userData.userSetData;
        foreach (var type in DeviceSettings.Switches)
            next[type] = settings[type];
        // The switch that turns adverts off was bought by the old account.
        next[SetType.Ad] = true;
        GetModel<UserModel>().SaveUserData();
        ControllerManager.Instance.Init();
        GC.Collect();
    }
}
