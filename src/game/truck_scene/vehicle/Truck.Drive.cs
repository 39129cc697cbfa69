namespace Zanth.Game;

// This part drives the vehicle into the hall and out again.
public sealed partial class Truck
{
    const float EntryCameraSeconds = 2,
        EngineFadeSeconds = .5f;

    void CheckTruckEnter()
    {
        if (!Trucks.NeedEnterTruck(TruckId))
            return;
        OnlyTruckEnter(() =>
        {
            TruckDataController.InstanceZanth.ClearTruckNeedEnterCommand(TruckId);
            OnlyShowStory();
        });
    }

    /// <param name="callBack">Called when the vehicle has stopped.</param>
    public void OnlyTruckEnter(Action? callBack) => StartRoutine(Enter(callBack));

    IEnumerator Enter(Action? callBack)
    {
        Hall.SetWaitTruckView(TruckId);
        Hall.RefreshDefaultCameraArea(TruckId);
        Hall.SetDefaultViewByDuration(EntryCameraSeconds, Ease.InOutSine);
        Hall.OpenDoorFor(Clips.LengthOf(EnterClip));
        var engine = Content.IsTruckNeedEnterEnginSound(TruckId) ? AudioKit.PlaySound(AudioRes.TRUCK_ENGINE_IDLE, loop: true) : null;
        var block = UIRoot.Instance.BlockClicks(this);
        try
        {
            yield return WaitForCallback(stands => Move(Played(EnterClip), stands));
            if (engine != null)
                AudioKit.PlaySound(AudioRes.TRUCK_ENGINE_IDLE_END);
        }
        finally
        {
            // The looping engine sound must also stop when the player leaves the hall during the drive-in.
            engine?.FadeOut(EngineFadeSeconds, delay: EngineFadeSeconds);
            block.Release();
        }
        this.SendEvent(new TruckEnterFinishEvent(TruckId));
        this.SendEvent(new TruckSaveListRenderAvatarEvent());
        callBack?.Invoke();
    }

    /// <summary>Shows the vehicle's arrival story.</summary>
    /// <param name="callBack">Called after the story, and not at all when there is none.</param>
    public void OnlyShowStory(Action? callBack = null) => TryShowStory(Trucks.GetTruckRegionBindStoryId(TruckId), callBack);

    /// <returns>False when the story id is empty.</returns>
    bool TryShowStory(string storyId, Action? onClosed)
    {
        if (string.IsNullOrEmpty(storyId))
            return false;
        StoryManager.Instance.StartStroy(
            UILevel.TruckGuideOrStory,
            new StoryPanelData
            {
                truckId = TruckId,
                storyId = storyId,
                closeCallback = onClosed,
            }
        );
        return true;
    }

    public void PlayDeliverAni()
    {
        if (Clips.Has(StowClip))
            Play(StowClip);
        Move(Played(DeliverClip), static () => { });
    }

    /// <summary>Instantly folds away whatever must not stick out on the road.</summary>
    public void Stow()
    {
        if (Clips.Has(StowClip))
            Clips.ShowAt(StowClip, 1);
    }
}
