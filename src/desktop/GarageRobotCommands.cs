/*
 * Lets a robot script set up and audit the garage. Register puts three handlers into
 * Robot.Commands, each taking the command's argument as text. "level" and "gems" change the
 * player's state and answer with an empty string, while "garage" only reads and answers with JSON,
 * so a script can compare the books before and after a step.
 */
using System.Text.Json;
using Garage;
using Tovak.Common;
using Zanth;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>The robot commands that open the garage early and read its books.</summary>
static class GarageRobotCommands
{
    public static void Register()
    {
        Robot.Commands["level"] = SetLevel;
        Robot.Commands["gems"] = GiveGems;
        Robot.Commands["garage"] = static _ => Books();
    }

    static string SetLevel(string level)
    {
        // The argument is the level to stand at, so one less is stored as completed: "level 5"
        // saves 4.
        var journey = GameArchitecture.Interface.GetModel<PushMapActivityModel>();
        journey.pushMapUserData.completeLevel = int.Parse(level) - 1;
        journey.SaveUserData();
        return "";
    }

    static string GiveGems(string count)
    {
        GamePropController.instance.IncreasePropCountCommand(GamePropId.Gem, PropSource.unknown, int.Parse(count), isWithEvent: true);
        return "";
    }

    static string Books()
    {
        var saved = GameArchitecture.Interface.GetModel<GarageModel>().data;
        var tables = GarageFunc.Instance;
        var query = GarageDataQuery.InstanceZanth;
        var decorations = tables.GetAllDecorationData().Keys;
        int gems = GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Gem);
        // A null price means that the decoration is not on offer, even if its point is unlocked.
        int[] forSale =
        [
            .. decorations.Where(id => query.IsPointUnlocked(GarageModel.GetPointId(id)) && query.GetOfferedPrice(id) != null),
        ];
        // A reward line holds a prop id and then a count, so Granted adds up the second number of
        // the gem lines only. Affordable tests each price alone against all gems: with 100 gems,
        // prices of 60 and 70 are both listed.
        var claimed = saved.rewardPropInfo.Where(static gear => gear.Value).SelectMany(gear => tables.GetRewardInfo(gear.Key));
        return JsonSerializer.Serialize(
            new
            {
                Gems = gems,
                Granted = (saved.receivedGem ? GarageModel.GiftGems : 0)
                    + claimed.Where(static line => line[0] == (int)GamePropId.Gem).Sum(static line => line[1]),
                Spent = saved.unlockDecoration.Keys.Sum(id => tables.GetDecorationUpdateData(id)?.decorationCoin ?? 0),
                Owned = saved.unlockDecoration.Keys.Order(),
                Missing = decorations.Count(id => !saved.IsDecoUnlocked(id)),
                ForSale = forSale,
                Affordable = forSale.Where(id => query.GetOfferedPrice(id) <= gems).OrderBy(query.GetOfferedPrice),
                Placed = saved.decoration.Values.Order(),
                Shown = tables
                    .GetAllPointData()
                    .Keys.Select(static id => GarageManager.InstanceZanth?.GetDecorationPoint(id)?.DecorationId ?? 0),
                CanClaim = tables.CanClaimGear(),
            }
        );
    }
}
