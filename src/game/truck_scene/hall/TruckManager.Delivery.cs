namespace Zanth;

// This part runs the delivery, in which a finished vehicle leaves the hall and drives off. The player can replay it later.

partial class TruckManager
{
    const float MusicDuckingFactor = .5f,
        MusicFadeSeconds = .5f;

    /// <summary>The vehicle whose drive is being replayed. Its preview opens on the return to the hall.</summary>
    int mPreViewTruckId = None;

    bool mIsDebugShowDrive;

    public bool IsReview => mPreViewTruckId != None;

    /// <summary>Whether the player has skipped a replayed drive before the vehicle was outside.</summary>
    [Runtime]
    public bool IsSkippedInside { get; private set; }

    /// <summary>Whether the current vehicle has left for good and the next has not been accepted yet.</summary>
    public bool IsHandedOver => Trucks.CheckIsTruckTransitingQuery() || Trucks.HaveNewTruck() && Bookmark.Delivery == DeliveryStage.None;

    /// <summary>Plays the camera clip of the delivery step, then starts the drive. The vehicle plays its own clip.</summary>
    public void ShowDeliverCameraMove(Clip? deliverAnimation)
    {
        if (deliverAnimation == null || CurTruck == null)
            ShowTruckDrive(isDebug: false);
        else
            StartRoutine(Deliver(deliverAnimation));
    }

    public void ReviewTruckDeliverAndDrive()
    {
        if (CurTruck == null)
            return;
        mPreViewTruckId = mCurTruckId;
        DeliverCurTruck();
    }

    void DeliverCurTruck()
    {
        CurTruck!.PlayDeliverAni();
        ShowDeliverCameraMove(CurTruck.ani_deliverCameraAni);
    }

    IEnumerator Deliver(Clip clip)
    {
        var skip = IsReview ? (TruckSkipDrivePanel)UIKit.OpenPanel(UICfg.TruckSkipDrivePanel) : null;
        // This click block ends when the vehicle is destroyed. By then the roller door blocks input.
        if (skip == null)
            UIRoot.Instance.BlockClicks(CurTruck!);
        camera.TakeCamera();
        string name = $"deliverCameraAni{mCurTruckId}";
        truckRoot!.truckCameraRoot.Add(clip, name);
        truckRoot.truckCameraRoot.Play(name);

        var music = AudioKit.MusicPlayer;
        float volume = AudioKit.Settings.MusicVolume.Value;
        var ducking = IsReview ? null : ValueTweens.Run(this, () => volume, music.SetVolume, volume * MusicDuckingFactor, MusicFadeSeconds);
        AudioKit.PlaySound(AudioRes.TRUCK_ENGINE_IDLE, loop: true);
        try
        {
            var end = Wait.Seconds(clip.Length);
            yield return Wait.For(() => end.IsOver || skip is { IsSkipped: true });
            IsSkippedInside = skip is { IsSkipped: true };
        }
        finally
        {
            if (ducking != null)
            {
                ducking.Kill();
                music.SetVolume(volume);
            }
            AudioKit.StopSound(AudioRes.TRUCK_ENGINE_IDLE);
        }
        ShowTruckDrive(isDebug: false);
    }

    /// <param name="isDebug">Whether the drive is only shown to a developer. It then delivers nothing.</param>
    public void ShowTruckDrive(bool isDebug)
    {
        mIsDebugShowDrive = isDebug;
        PlayerPlace.GoTo(ProcedureState.TruckOutsideEnter);
    }

    public void TruckOutsideDriveEnd()
    {
        IsSkippedInside = false;
        if (!IsReview && !mIsDebugShowDrive)
            Bookmark.Delivery = DeliveryStage.Reward;
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
    }

    /// <summary>Resumes a delivery after the drive, or after a quit or missing content interrupted it.</summary>
    public void ResumeDelivery()
    {
        if (Bookmark.Delivery == DeliveryStage.Drive && CurTruck != null)
            DeliverCurTruck();
        else if (Bookmark.Delivery != DeliveryStage.None)
            this.SendEvent(new TruckDeliverAniEndEvent(mCurTruckId, TruckFunc.Instance.GetTruckDeliverStepId(mCurTruckId)));
    }
}
