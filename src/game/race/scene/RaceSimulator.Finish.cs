/*
 * Takes the race over its last metres in two steps, one of which OnUpdate runs per frame. In stage
 * Race, CheckFinishCameras waits for the player's car to come near the line, picks a camera and
 * moves the stage to FinishLine, which ends its own turns. From the next frame on,
 * UpdateSlowMotion starts the slow motion if one is due, and ends it when the leading car reaches
 * the line.
 */
namespace Race;

// This part chooses the finish camera, and slows time down in a photo finish.
public sealed partial class RaceSimulator
{
    const float CloseGapMetres = 2;
    /// <summary>
    /// At 40 m/s the last 2 m take .05 s on the race clock, which this scale stretches to about 1.4
    /// real seconds.
    /// </summary>
    const float SlowMotionScale = .035f,
        SlowMotionVolume = .2f,
        VolumeReturnSeconds = .2f;

    /// <summary>From this speed on, the slow motion starts a metre earlier, so that no frame jumps past it.</summary>
    const float FastKmh = 150;

    bool mNeedShowSlowMotion,
        mShowedSlowMotionCamera,
        mShowedSlowMotion,
        mSlowMotionEnd;

    bool IsClose => MathF.Abs(GetPlayerOpponentDistance()) < CloseGapMetres;

    void CheckFinishCameras()
    {
        if (mPlayerCarController.Position < FinishLineDistance - finishLineDistance)
            return;
        Stage = RaceStage.FinishLine;
        if (mPlayerCarController.ReachedLastGear)
            UI.RaceUIManager.Dismiss(RaceUIManager.meterHud.Object);
        if (!IsClose || mRaceHallManager.IsGuiding)
        {
            Cameras.ShowFinishLineCamera();
            return;
        }
        mNeedShowSlowMotion = true;
        mShowedSlowMotionCamera = true;
        Cameras.ShowFinishLineSlowMotionCamera();
    }

    void UpdateSlowMotion()
    {
        float metresLeft = FinishLineDistance - MathF.Max(mPlayerCarController.Position, mOpponentCarController.Position);
        if (mNeedShowSlowMotion)
        {
            float triggerMetres = mPlayerCarController.SpeedKmh >= FastKmh ? 3 : 2;
            // The gap is measured again, because it can have grown past 2 m since the camera was
            // chosen.
            if (metresLeft <= triggerMetres && IsClose)
                StartSlowMotion();
        }
        else if (mShowedSlowMotion && !mSlowMotionEnd && metresLeft <= 0)
            EndSlowMotion();
    }

    void StartSlowMotion()
    {
        mShowedSlowMotion = true;
        mNeedShowSlowMotion = false;
        Engine.Clock.Scale = SlowMotionScale;
        SetListenerVolume(SlowMotionVolume);
        // A negative distance means that the opponent leads, so the camera turns to that car.
        if (GetPlayerOpponentDistance() < 0)
            Cameras.AimCloseCameraAt(mOpponentCarController.raceCar);
    }

    void EndSlowMotion()
    {
        mSlowMotionEnd = true;
        Engine.Clock.Scale = 1;
        ValueTweens.Run(this, static () => Engine.Sound.Volume, SetListenerVolume, 1f, VolumeReturnSeconds);
    }
}
