namespace Race;

public enum RaceStage
{
    None = 0,

    /// <summary>The trucks roll up to the line.</summary>
    StartScene = 1,

    /// <summary>The engine idles until the player touches the throttle.</summary>
    Wait = 2,

    /// <summary>The player revs the engine until the lights turn green.</summary>
    Prepare = 3,
    Race = 4,

    /// <summary>The finish cameras show the last metres.</summary>
    FinishLine = 5,

    /// <summary>The player has finished, and both trucks roll on behind the result.</summary>
    End = 6,
    Exit = 7,
}
