namespace Race;

/// <summary>Formats the figures that several race panels show.</summary>
static class RaceTexts
{
    public const string NoValue = "------";

    public static string Time(int milliseconds) => milliseconds <= 0 ? NoValue : LocalTimes.Seconds(milliseconds / 1000.0, digits: 3);

    /// <summary>Shows the season's countdown, also when it has run out already.</summary>
    public static void CountSeasonDown(this TimerComponent timer, int secondsLeft)
    {
        timer.InitTimerComponent(
            secondsLeft,
            overrideFormat: static seconds => Localization_Zanth.Format("race_season_ends", LocalTimes.Remaining(Math.Max(0, seconds)))
        );
        if (secondsLeft <= 0)
            timer.Refresh(secondsLeft);
    }
}
