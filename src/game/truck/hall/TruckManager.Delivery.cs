using GameFramework.Runtime.Kits.UIKit;
using Tovak.Framework.Audio;
using Zanth.Common;

namespace Zanth;

// A finished vehicle leaves the hall and drives out: once for its reward, and again whenever the player likes to see it.

partial class TruckManager
{
    const float MusicUnderEngine = .5f,
        MusicFade = .5f;

    /// <summary>The vehicle whose drive is seen again. The way back leads to its preview.</summary>
    int mPreViewTruckId = None;

    public bool IsReview => mPreViewTruckId != None;

    /// <summary>The current vehicle has left for good, and the next has not been taken on.</summary>
    public bool IsHandedOver => Trucks.CheckIsTruckTransitingQuery() || Trucks.HaveNewTruck() && Bookmark.Delivery == DeliveryStage.None;

    /// <summary>The camera's part in the last step; the vehicle plays its own.</summary>
    public void ShowDeliverCameraMove(Clip? deliverAnimation)
    {
        if (deliverAnimation == null || CurTruck == null)
            ShowTruckDrive();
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
        // The door takes over from this block, which ends with the vehicle.
        UIRoot.Instance.BlockClicks(CurTruck!);
        TakeCamera();
        string name = $"deliverCameraAni{mCurTruckId}";
        truckRoot!.truckCameraRoot.Add(clip, name);
        truckRoot.truckCameraRoot.Play(name);

        var music = AudioKit.MusicPlayer;
        float volume = AudioKit.Settings.MusicVolume.Value;
        var softer = Values.Run(this, () => volume, music.SetVolume, volume * MusicUnderEngine, MusicFade);
        AudioKit.PlaySound(AudioRes.TRUCK_ENGINE_IDLE, loop: true);
        try
        {
            yield return Wait.Seconds(clip.Length);
        }
        finally
        {
            softer.Kill();
            music.SetVolume(volume);
            AudioKit.StopSound(AudioRes.TRUCK_ENGINE_IDLE);
        }
        ShowTruckDrive();
    }

    public void ShowTruckDrive()
    {
        if (ProcedureManager.Instance.CurrentState is ProcedureTruckEnter hall)
            hall.ToTruckOutside = true;
    }

    public void TruckOutsideDriveEnd()
    {
        if (!IsReview)
            Bookmark.Delivery = DeliveryStage.Reward;
        if (ProcedureManager.Instance.CurrentState is ProcedureTruckOutsideEnter outside)
            outside.ToTruck = true;
    }

    /// <summary>After the drive, and wherever a delivery was cut short: by the end of the program, or by missing content.</summary>
    public void ResumeDelivery()
    {
        if (Bookmark.Delivery == DeliveryStage.Drive && CurTruck != null)
            DeliverCurTruck();
        else if (Bookmark.Delivery != DeliveryStage.None)
            this.SendEvent(new TruckDeliverAniEndEvent(mCurTruckId, TruckFunc.Instance.GetTruckDeliverStepId(mCurTruckId)));
    }
}
