using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>The player's moves in the garage, for tests that play the whole game.</summary>
static class GarageGame
{
    public const string Picker = "DecorationMultiSelectOnePanel",
        Tab = "TruckHallMenuPanel/tab_garage/btn_menuItem";

    public static GarageManager Manager => GarageManager.InstanceZanth!;
    public static GarageData Saved => Model<GarageModel>().data;
    public static int Gems => GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Gem);

    public static int ShownAt(int pointId) => Manager.GetDecorationPoint(pointId)!.DecorationId;

    public static void Hold(GamePropId prop, int count)
    {
        GamePropController.instance.SetPropCountCommand(prop, count);
        GamePropController.instance.SendPropChangeEventCommand(prop, isSmooth: false);
    }

    /// <summary>Gives the player a vehicle and a level. The garage opens at level 21.</summary>
    public static void Reach(int level)
    {
        HallGame.Work(truckId: 1, stepsLeft: 5);
        SetLevel(level);
    }

    public static void SetLevel(int level)
    {
        Engine.Preferences.Set("_GameCardGuideIndex", -1);
        Model<PushMapActivityModel>().pushMapUserData.completeLevel = level - 1;
        Model<PushMapActivityModel>().SaveUserData();
    }

    /// <summary>Gives the player every decoration, after which nothing costs gems.</summary>
    public static void OwnEverything()
    {
        foreach (int id in GarageFunc.Instance.GetAllDecorationUpdateData().Keys)
            Model<GarageModel>().UnlockDecoration(id);
        Model<GarageModel>().Save();
    }

    /// <summary>Starts a game and enters the garage for the first time.</summary>
    public static FeatureGame Start(Action? before = null)
    {
        var game = new FeatureGame(before: () =>
        {
            Reach(level: 21);
            before?.Invoke();
        });
        game.EnterGarage();
        return game;
    }

    public static void EnterGarage(this FeatureGame game)
    {
        game.RunUntil(static () => GarageResourceLoadController.InstanceZanth.GetAssetBundleNeedUpdate().Count == 0);
        game.Tap(Tab);
        game.RunUntil(static () => Shows("GarageMainPanel") && Blocks == 0);
    }

    /// <summary>Drags the view round until the point's bubble is in reach, and taps it.</summary>
    public static void OpenPicker(this FeatureGame game, int pointId)
    {
        string bubble = $"GarageMainPanel/bubble_{pointId}";
        game.RunUntilReady("GarageMainPanel/viewBtn");
        for (int drags = 0; drags < 60 && !CanTap(bubble); drags++)
        {
            game.Hand.Drag(new(600, 1700), new(540, 1700));
            game.Run(.5f);
        }
        game.Tap(bubble);
        game.RunUntilShown(Picker);
    }

    public static void Preview(this FeatureGame game, int decorationId) => game.Tap($"{Picker}/option_{decorationId}");

    public static void Buy(this FeatureGame game, int decorationId)
    {
        game.OpenPicker(GarageModel.GetPointId(decorationId));
        game.Preview(decorationId);
        game.Tap($"{Picker}/buyButton");
        game.RunUntilEditIsOver();
    }

    public static void RunUntilEditIsOver(this FeatureGame game) => game.RunUntil(static () => !Shows(Picker) && Blocks == 0);
}
