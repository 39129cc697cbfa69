namespace Race;

// This part decides the winner and shows the end of the race.
public sealed partial class RaceSimulator
{
    const float JingleSeconds = .4f,
        FinishEffectSeconds = 1.1f;

    public void EndRace()
    {
        Engine.Clock.Scale = 1;
        SetListenerVolume(1);
        Stage = RaceStage.End;
        RaceUIManager.matchHeightCanvas.Object.SetActive(false);
        RaceUIManager.matchWidthCanvas.Object.SetActive(false);
        mRaceHallManager.Win = IsWin(mPlayerCarController.Result, mOpponentCarController.Result);
        this.SendEvent(new PlayerActionEvent(PlayerAction.EndedRace));
        StartRoutine(EndRoutine(mRaceHallManager.Win));
    }

    /// <summary>Equal milliseconds go to the player.</summary>
    public static bool IsWin(RaceResult player, RaceResult opponent) =>
        !opponent.finished || RaceFunc.FloatToInt(opponent.record.time) >= RaceFunc.FloatToInt(player.record.time);

    IEnumerator EndRoutine(bool win)
    {
        var result = GetRaceResultData();
        // The race counts from here on, even for a player who closes the game while the finish is shown.
        StoreUpload(mRaceHallManager.TruckId, win, result, mRaceHallManager.IsGuiding);
        AudioKit.PlayMusic($"race/sound/{(win ? "Race_Win" : "Race_Lose")}.MP3", AssetBundleRes.RaceAb, loop: false);
        yield return Wait.Seconds(JingleSeconds);
        Cameras.StartRoutine(Cameras.FinishLineEffect(RaceCameraController.FinishEffectName(mShowedSlowMotionCamera, win)));
        yield return Wait.Seconds(FinishEffectSeconds);
        // Only now does an opponent who has come in behind the player have a time.
        SendRaceResultToServer(mRaceHallManager.TruckId, win, result, mRaceHallManager.IsGuiding, reply => uploaded = reply, UploadRetries);
        yield return ShowResult(win, result);
    }
}
