using Garage;
using Race;
using Zanth;
using Zanth.Common;

namespace Tovak.Common;

/// <summary>The game's application object: everything that lasts is reached through its <see cref="Architecture{T}.Interface"/>.</summary>
public sealed class GameArchitecture : Architecture<GameArchitecture>
{
    protected override void Init() => InitModel();

    /// <summary>They load in this order. Each may already ask for all the others, but finds those below it empty.</summary>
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

    /// <summary>The first scene stands: the game begins.</summary>
    public static void AutoInit()
    {
        string name = Interface.GetType().Name;
        Log.Info(name + ": initialized");
        _ = ProcedureManager.Instance;
        Log.Info(name + ": Game started");
    }

    /// <summary>
    /// Another account has signed in and brings no stored game. What the machine holds goes into a copy beside the preferences,
    /// then all of it is forgotten.
    /// </summary>
    public override void ClearGame()
    {
        Guard.Run(
            "Backup of the last player's preferences",
            static () =>
                Engine.Preferences.Backup(Path.Combine(Engine.Folders.Data, $"preferences-{Engine.Clock.Utc:yyyyMMdd-HHmmss}.backup"))
        );
        Engine.Preferences.DeleteAll();
        Init();
        ControllerManager.Instance.Init();
        GC.Collect();
    }
}
