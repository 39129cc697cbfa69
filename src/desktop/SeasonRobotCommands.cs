using Race;
using Tovak.Common;
using Zanth;
using Zanth.Common;
using Zanth.Utils;

namespace Pelvane.Desktop;

/// <summary>The robot commands that open the racing season early and read the player's standing.</summary>
static class SeasonRobotCommands
{
    const int WrenchesForAnyStep = 1000;

    public static void Register()
    {
        Robot.Commands["finish"] = static truckId => Finish(int.Parse(truckId));
        Robot.Commands["season"] = static _ =>
            JsonUtils_Zanth.ToJson_Zanth(GameArchitecture.Interface.GetModel<RaceModel>().PlayerRaceData);
    }

    /// <summary>Does every step of a vehicle for free. At the card table, that skips its drive and its gift box.</summary>
    static string Finish(int truckId)
    {
        var progress = TruckDataController.InstanceZanth;
        int wrenches = GamePropQuery.instance.Wrenches;
        progress.SetTruckIndexCommand(truckId);
        progress.ClearTruckNeedEnterCommand(truckId);
        for (int step = 1; step <= TruckFunc.Instance.GetTruckStepCountByTruckId(truckId); step++)
        {
            GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, WrenchesForAnyStep);
            progress.CompleteCurTruckStepCommand(step);
            progress.SetStepIsUiAnimFinishedCommand(step, true);
        }
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, wrenches);
        return "";
    }
}
