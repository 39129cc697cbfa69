namespace Pelvane.Tests;

/// <summary>Drives a race with the pointer: keeps the revs in the green at the start line, and shifts in the green.</summary>
sealed class RaceDriver(Hand hand)
{
    bool holdsThrottle;

    /// <summary>Does what the gauge asks for in this frame.</summary>
    public void Drive(RaceSimulator race)
    {
        var car = race.PlayerCar;
        var zone = car.RevolutionManager.GetRevolutionRange(race.Racing ? car.CurrentGear : RevolutionManager.LaunchGear);
        bool isInZone = car.EngineRpm >= (zone.perfectStart + zone.perfectEnd) / 2,
            wantsThrottle = !race.Racing && !isInZone;
        if (holdsThrottle && (!wantsThrottle || race.Stage == RaceStage.Wait))
        {
            hand.Release();
            holdsThrottle = false;
        }
        else if (!holdsThrottle && wantsThrottle && ScreenPlace.PointOn(race.RaceUIManager.throttle, out _) is { } throttle)
        {
            hand.Press(throttle);
            holdsThrottle = true;
        }
        else if (
            race.Racing
            && (isInZone || Engine.Clock.Scale == 0)
            && ScreenPlace.PointOn(race.RaceUIManager.gearBox, out _) is { } gearBox
        )
            hand.Tap(gearBox);
    }
}
