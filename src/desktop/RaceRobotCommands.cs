using HostGameFramework.Runtime;
using Race;
using Zanth;

namespace Pelvane.Desktop;

/// <summary>The robot commands that start a race without a match, and that tell a driver how the engine runs.</summary>
static class RaceRobotCommands
{
    public static void Register()
    {
        Robot.Commands["race"] = Practise;
        Robot.Commands["revs"] = static _ => Revs();
    }

    /// <param name="words">The truck's id and a <see cref="RacePracticeMode"/>, such as "1 close".</param>
    static string Practise(string words)
    {
        if (ProcedureManager.Instance.CurrentState is not ProcedureTruckEnter || words.Split(' ') is not [var truckId, var mode])
            return "say \"race TRUCK MODE\" in the hall";
        RacePractice.Start(int.Parse(truckId), Enum.Parse<RacePracticeMode>(mode, ignoreCase: true));
        return "";
    }

    /// <summary>Returns the race's stage, and whether the needle is below or above the middle of the green. Without a race it returns nothing.</summary>
    static string Revs()
    {
        if (RaceSimulator.Instance is not { Stage: > RaceStage.StartScene and < RaceStage.End } race)
            return "";
        var car = race.PlayerCar;
        var zone = car.RevolutionManager.GetRevolutionRange(race.Racing ? car.CurrentGear : RevolutionManager.LaunchGear);
        // A lesson stops the clock until the driver has shifted.
        bool isAbove = race.IsWaitingForShift || car.EngineRpm >= (zone.perfectStart + zone.perfectEnd) / 2;
        return $"{race.Stage} {(isAbove ? "above" : "below")}";
    }
}
