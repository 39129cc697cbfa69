namespace Pelvane.Tests;

/// <summary>This robot drives a race with the mouse.</summary>
static class Driver
{
    const string Pedal = "throttle",
        GearBox = "gearBox";

    const int MostSteps = 60 * 50;

    /// <param name="isGood">Whether he shifts in the green. Otherwise he shifts at once and loses time.</param>
    public static void Drive(RunningGame game, bool isGood = true)
    {
        bool isPressed = false;
        string before = "";
        for (int step = 0; game.Do("revs").Split(' ') is [var stage, var needle]; step++)
        {
            if (step == MostSteps)
                throw game.Failure($"the race does not end: {stage} {needle}");
            bool isEarly = needle == "below";
            if (isPressed && (!isEarly || stage != before))
            {
                // The first lesson takes a press for itself, so the pedal is pressed anew in each stage.
                game.Do("release 540,960");
                isPressed = false;
            }
            else if (!isPressed && isEarly && (stage is "Wait" or "Prepare"))
                isPressed = game.Try($"press {Pedal}");
            else if (stage is "Race" or "FinishLine" && (!isEarly || !isGood))
                game.Try($"tap {GearBox}");
            before = stage;
            game.Do("wait 0.02");
        }
    }
}
