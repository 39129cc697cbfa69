namespace Race;

// This part holds the race while the player is asked something.
public sealed partial class RaceSimulator
{
    (float Scale, float Volume)? beforePause;

    public bool IsPaused => beforePause != null;

    /// <summary>Holds the race until the player has answered whether to go on. After the finish, the result comes anyway.</summary>
    /// <returns>Whether a race is on.</returns>
    public bool AskWhetherToGoOn()
    {
        if (Stage == RaceStage.None)
            return false;
        if (!IsPaused && Stage is not (RaceStage.End or RaceStage.Exit))
            UIKit.OpenPanel(UICfg.RacePausePanel, UILevel.Privacy, AssetBundleRes.RaceAb);
        return true;
    }

    /// <summary>The opponent does not wait for a player who answers somebody in another window.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused)
            AskWhetherToGoOn();
    }

    /// <summary>After the computer has slept, the window has its focus still.</summary>
    protected override void OnApplicationPause(bool paused)
    {
        if (paused)
            AskWhetherToGoOn();
    }

    /// <summary>Stops both cars, the start lights and all sounds. Nothing that the player presses counts until <see cref="Resume"/>.</summary>
    public void Pause()
    {
        beforePause ??= (Engine.Clock.Scale, Engine.Sound.Volume);
        Engine.Clock.Scale = 0;
        Engine.Sound.Volume = 0;
    }

    /// <summary>A shift lesson or a photo finish goes on at the speed that it had.</summary>
    public void Resume()
    {
        // The scene may have ended meanwhile, which has already set both back.
        if (Instance == this && beforePause is var (scale, volume))
            (Engine.Clock.Scale, Engine.Sound.Volume) = (scale, volume);
        beforePause = null;
    }
}
