namespace Race.UI;

// This part shows what the player has gained since the last visit.

partial class RaceMainPanel
{
    const float CountDelaySeconds = 1.25f,
        CountSeconds = 1,
        AfterCountSeconds = .1f,
        RecordSoundDelaySeconds = .8f,
        WeakGuideDelaySeconds = 1.8f;

    /// <summary>Whether the player has seen what he had gained. What the hall shows from now on is no news at his next visit.</summary>
    bool isIntroOver;

    /// <summary>Shows the old figures where the intro is about to count to better ones.</summary>
    void ShowStanding(RaceRankRecord lastVisit)
    {
        var now = mPlayerRaceData;
        bool hasRaced = now.totalcup > 0 || Guide.IsComplete(GuideConst.GUIDE_1008_3);
        textTrophy.Value = hasRaced ? $"{Math.Min(now.totalcup, lastVisit.trophy)}" : RaceTexts.NoValue;
        textPersonalBest.Value = RaceTexts.Time(IsNewBestTime(now, lastVisit) ? lastVisit.bestTime : now.speedscore);
    }

    static bool IsNewBestTime(PlayerRaceData now, RaceRankRecord lastVisit) => now.speedscore > 0 && now.speedscore < lastVisit.bestTime;

    /// <summary>Shows at once what has changed since.</summary>
    void ShowNews()
    {
        Model.RaceRankRecord = new(mPlayerRaceData);
        ShowStanding(Model.RaceRankRecord);
    }

    IEnumerator PlayIntro(RaceRankRecord lastVisit)
    {
        if (lastVisit.IsBeatenBy(mPlayerRaceData))
        {
            var board = RaceLeaderBoard.OpenEmpty();
            board.StartRoutine(
                board.AutoOpenLeaderBoard(RaceLeaderBoard.COUNT, RaceLeaderBoard.AfterClimb, lastVisit.rank, lastVisit.trophy)
            );
            yield return Wait.For(() => !board.IsAlive());
        }
        var now = mPlayerRaceData; // The server may have told another one behind the leaderboard.
        bool isFaster = IsNewBestTime(now, lastVisit),
            hasMoreCups = lastVisit.trophy < now.totalcup;
        if (isFaster)
            StartRoutine(CountToRecord(textPersonalBest, lastVisit.bestTime, now.speedscore, RaceTexts.Time, fxBestTime));
        if (hasMoreCups)
            StartRoutine(CountToRecord(textTrophy, lastVisit.trophy, now.totalcup, static cups => $"{cups}", fxBestTrophy));
        if (Guide.IsComplete(GuideConst.GUIDE_1008_5) && !Guide.IsComplete(GuideConst.GUIDE_1008_6))
            Engine.Tweens.Call(WeakGuideDelaySeconds, ShowWeakGuide, this);
        else
            CommonGuideHandPanel.HideWeakGuide();
        Model.RaceRankRecord = new(now);
        if (isFaster || hasMoreCups)
            yield return Wait.Seconds(CountDelaySeconds + CountSeconds + AfterCountSeconds);
        isIntroOver = true;
        ShowNews();
    }

    static IEnumerator CountToRecord(Text text, int from, int to, Func<int, string> format, SceneObject effect)
    {
        yield return Wait.Seconds(CountDelaySeconds);
        ValueTweens.Run(text, () => from, value => text.Value = format(value), to, CountSeconds);
        effect.SetActive(true);
        yield return Wait.Seconds(RecordSoundDelaySeconds);
        AudioKit.PlaySound(AudioRes.RACE_NEW_RECORD, AssetBundleRes.RaceAb);
    }
}
