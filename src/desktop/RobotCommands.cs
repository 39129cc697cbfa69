/*
 * Fills the robot's command table with functions that take a string and answer with one, so that a
 * script can read and steer the running game. Register adds the commands below and calls the
 * Register methods of the other groups. Nothing is cached here: each command asks the game's
 * singletons and models when it runs. Commands that only act answer with an empty string, and
 * several readers also do so when there is nothing to report.
 */
using System.Text.Json;
using HostGameFramework.Runtime;
using Tovak.Common;
using Zanth;
using Zanth.Common;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Desktop;

/// <summary>The robot commands that are specific to this game, in addition to the engine's.</summary>
static class RobotCommands
{
    public static void Register()
    {
        Robot.Commands["cards"] = static _ => Cards();
        // Answers "yes" only at the card table, before victory and outside a search. A missing
        // controller does not match the pattern and so counts as still.
        Robot.Commands["moving"] = static _ => IsTableMoving ? "yes" : "no";
        // Cuts off the length of "Procedure" without comparing the letters, so ProcedureGameEnter
        // becomes "GameEnter". Without a state the whole chain yields null and the answer is
        // empty.
        Robot.Commands["place"] = static _ => ProcedureManager.Instance.CurrentState?.GetType().Name["Procedure".Length..] ?? "";
        Robot.Commands["ledger"] = static _ => Ledger();
        Robot.Commands["cloud"] = static _ => Game.Common.SynchroniesController.Instance.GetCurNeedSynChroniesData();
        Robot.Commands["panels"] = static _ =>
            string.Join(' ', UIKit.Table.Select(static panel => Path.GetFileNameWithoutExtension(panel.Transform.Name)).Distinct());
        // The cast drops the fraction: 12.9 seconds read as 12.
        Robot.Commands["clock"] = static _ => $"{(int)Engine.Clock.UnscaledTime}";
        Robot.Commands["wrenches"] = GiveWrenches;
        GarageRobotCommands.Register();
        PictureRobotCommands.Register();
        ActivityRobotCommands.Register();
        SeasonRobotCommands.Register();
        RaceRobotCommands.Register();
        BlockRobotCommands.Register();
        PanelAlbum.Register();
        PropBooks.Register();
        PlatformRobotCommands.Register();
        Robot.Commands["go"] = Go;
        Robot.Commands["clipboard"] = static _ => Engine.Device.Clipboard;
        Robot.Commands["pick"] = PickFile;
        // PickFile casts the device's dialog to this type, so installing another kind breaks
        // "pick".
        Engine.Device.FileDialog = new ScriptedFileDialog();
        Robot.Commands["hand"] = static _ => Hint?.Fingertip is { } point ? $"{point.X:0},{point.Y:0}" : "";
        Robot.Commands["guide"] = Guide;
        Robot.Commands["state"] = static _ =>
            $"{UIKit.Root.GetCurBlockClickCount()} blocks, curtain {(UIKit.Root.RollerDoor.IsDown ? "down" : "up")}, {Engine.Objects.Live.Count} components, {Engine.Routines.Count} routines, {Engine.Tweens.Count} tweens";
    }

    /// <summary>Whether cards still fly or will move by themselves.</summary>
    static bool IsTableMoving =>
        ProcedureManager.Instance.CurrentState is ProcedureGameEnter { klondikeLogicalController: { IsAtRest: false } }
        && !GameArchitecture.Interface.GetModel<GameModel>().mGameCardsData.isVictory
        && !IsSearching;

    /// <summary>Whether the player searches a hidden picture, for which automatic moves are held back.</summary>
    static bool IsSearching => StripDataQuery.instance.GetMagnifierStateQuery() > StripConst.NoMagnifier;

    /// <summary>Switches to the hall or the table, or restarts, as the game's buttons do but at any moment.</summary>
    static string Go(string where)
    {
        // "hall" is taken only at the table and "table" only in the hall, while "restart" is taken
        // in any state. Asking for the place where the game already is ends in the default case,
        // like an unknown word.
        switch (ProcedureManager.Instance.CurrentState, where)
        {
            case (ProcedureGameEnter table, "hall"):
                table.ToTruck = true;
                break;
            case (ProcedureTruckEnter hall, "table"):
                hall.RequestEnterGame(DealEntrance.HallPlay_NewDeal);
                break;
            case (_, "restart"):
                GameArchitecture.Interface.SendEvent(new RestartLoadEvent());
                break;
            default:
                return "not from here";
        }
        // Empty means that the request was made, not that the place has changed; "place" tells
        // where the game is.
        return "";
    }

    static GuidePanel? Hint => UIKit.GetPanel(UICfg.GuidePanel) as GuidePanel;

    /// <summary>Shows a step of the tutorial, ends the whole tutorial at "skip", or else returns the shown step.</summary>
    static string Guide(string word)
    {
        if (word == "")
            return Hint?.GuideId ?? "";
        if (word != "skip")
        {
            GuideManager.Instance.DoGuide(word);
            return "";
        }
        // Needs no open panel: the tutorial is marked complete first, and then a panel that is
        // shown gets closed.
        GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
        Hint?.OnClickClose();
        return "";
    }

    /// <summary>Answers the open file dialog. An empty path cancels it.</summary>
    static string PickFile(string path)
    {
        ((ScriptedFileDialog)Engine.Device.FileDialog).Answer(new(path == "" ? null : path));
        return "";
    }

    /// <summary>
    /// Adds to the count instead of setting it. Text that is not a whole number makes int.Parse
    /// throw before anything is given.
    /// </summary>
    static string GiveWrenches(string count)
    {
        GamePropController.instance.IncreasePropCountCommand(
            GamePropId.WrenchToken,
            PropSource.unknown,
            int.Parse(count),
            isWithEvent: true
        );
        return "";
    }

    /// <summary>Returns the player's wrenches, wins and refit progress as JSON.</summary>
    static string Ledger()
    {
        var app = GameArchitecture.Interface;
        var trucks = TruckDataQuery.InstanceZanth;
        // Flattens the steps of all vehicles in the dictionaries' own order, on which LastKind
        // below depends.
        var steps = app.GetModel<TruckModel>()
            .TruckPerVehicleDatasDic.Values.SelectMany(static vehicle => vehicle.truckPerStepDatasDic.Values)
            .ToList();
        // Gifts counts only complete trucks: a box with 5 wrenches and 2 of another prop adds 5,
        // and a truck without region data adds 0. LastKind is null when there are no steps, or
        // when the last one belongs to another truck than the current one or has no configuration.
        return JsonSerializer.Serialize(
            new
            {
                Wrenches = GamePropQuery.instance.Wrenches,
                Wins = app.GetModel<GameModel>().GetLevelProgress(),
                Earned = Game.Common.SynchroniesController.BuildCopy().Data.Earnings.Values.Sum(static computer => computer.Wrenches),
                Steps = steps.Count,
                Spent = steps.Sum(step => trucks.GetTruckStepCostWrench(step.truckId, step.buildId)),
                Gifts = trucks
                    .GetCompleteTruckIdList()
                    .SelectMany(static truck => TruckFunc.Instance.GetTruckRegionDataFromExcel(truck)?.boxReward ?? [])
                    .Where(static line => (GamePropId)line[0] == GamePropId.WrenchToken)
                    .Sum(static line => line[1]),
                Begun = trucks.GetUnlockTruckCount(),
                Finished = trucks.GetCompleteTruckCount(),
                Affordable = trucks.GetCurCanRefitCount(),
                LastKind = steps is [.., var last] && last.truckId == TruckManager.InstanceZanth.CurTruckId
                    ? (int?)TruckFunc.Instance.GetTruckStepConfigData(last.truckId, last.buildId)?.type
                    : null,
                TruckManager.InstanceZanth.Bookmark.Story,
            }
        );
    }

    /// <summary>Returns the current deal pile by pile: the face-down cards, a dot, then the face-up cards.</summary>
    static string Cards() =>
        string.Join(
            ' ',
            GameArchitecture
                .Interface.GetModel<GameModel>()
                .mGameCardsData.cardsData.OrderBy(static pile => pile.Key)
                .Select(static pile => $"{(int)pile.Key}:{Ids(pile.Value.downCards)}.{Ids(pile.Value.upCards)}")
        );

    /// <summary>
    /// Joins the ids in the pile's order with nothing between them. A pile 3 without cards
    /// therefore reads "3:.".
    /// </summary>
    static string Ids(IEnumerable<CardData> cards) => string.Concat(cards.Select(static card => card.cardId));
}
