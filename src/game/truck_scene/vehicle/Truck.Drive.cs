using GameFramework.Runtime.Kits.UIKit;
using Tovak.Framework.Audio;
using Zanth.Common;

namespace Zanth.Game;

// It drives in, and one day out.
public sealed partial class Truck
{
    const float EntryCameraTime = 2,
        EngineFade = .5f;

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

    /// <param name="callBack">It stands.</param>
    public void OnlyTruckEnter(Action? callBack) => StartRoutine(Enter(callBack));

    IEnumerator Enter(Action? callBack)
    {
        Hall.SetWaitTruckView(TruckId);
        Hall.RefreshDefaultCameraArea(TruckId);
        Hall.SetDefaultViewByDuration(EntryCameraTime, Ease.InOutSine);
        Hall.OpenDoorFor(Clips.LengthOf(EnterClip));
        var engine = Content.IsTruckNeedEnterEnginSound(TruckId) ? AudioKit.PlaySound(AudioRes.TRUCK_ENGINE_IDLE, loop: true) : null;
        var block = UIRoot.Instance.BlockClicks(this);
        try
        {
            yield return Until(stands => Move(Played(EnterClip), stands));
        }
        finally
        {
            // Also when the hall is left meanwhile: the sound would go on for ever.
            engine?.FadeOut(EngineFade, delay: EngineFade);
            block.Release();
        }
        this.SendEvent(new TruckEnterFinishEvent(TruckId));
        this.SendEvent(new TruckSaveListRenderAvatarEvent());
        callBack?.Invoke();
    }

    /// <summary>Tells how it came here.</summary>
    /// <param name="callBack">Not called when there is nothing to tell.</param>
    public void OnlyShowStory(Action? callBack = null) => Tell(Trucks.GetTruckRegionBindStoryId(TruckId), callBack);

    /// <returns>False for no story.</returns>
    bool Tell(string storyId, Action? told)
    {
        if (string.IsNullOrEmpty(storyId))
            return false;
        StoryManager.Instance.StartStroy(
            UILevel.TruckGuideOrStory,
            new StoryPanelData
            {
                truckId = TruckId,
                storyId = storyId,
                closeCallback = told,
            }
        );
        return true;
    }

    public void PlayDeliverAni()
    {
        Play(StowClip);
        Move(Played(DeliverClip), static () => { });
    }

    /// <summary>What must not stick out on the road is put away, at a stroke.</summary>
    public void Stow()
    {
        if (Clips.Has(StowClip))
            Clips.Show(StowClip, 1);
    }
}
