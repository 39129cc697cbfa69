namespace Zanth;

// This part takes the list pictures that are missing, one after another. A restore from the cloud save deletes them all, and a vehicle that
// is fetched comes without one.
public sealed partial class TruckMenuTruckListPanel
{
    /// <summary>The name of the coroutines that take pictures.</summary>
    const string Picturing = nameof(Picturing);
    const float SecondsBetweenSteps = .3f;

    static TruckManager Hall => TruckManager.InstanceZanth;
    static TruckRenderTexCaptureManager Pictures => TruckRenderTexCaptureManager.InstanceZanth;

    void TakeMissingPictures()
    {
        StopRoutines(Picturing);
        StartRoutine(TakingMissingPictures(), Picturing);
    }

    IEnumerator TakingMissingPictures()
    {
        foreach (int truckId in mRealTruckSortIndex)
        {
            yield return Wait.For(static () => !Pictures.IsCapturing);
            if (!LacksPicture(truckId))
                continue;
            yield return Rest();
            yield return StartRoutine(TakingPicture(truckId), Picturing); // An error in one vehicle must not keep the others from theirs.
            yield return Wait.For(static () => !Pictures.IsCapturing);
            // Until its own picture is there, a row shows one out of the vehicle's bundle.
            if (truckId != Hall.CurTruckId && !LacksPicture(truckId))
                TruckManager.UnloadBundleOf(truckId);
        }
    }

    /// <summary>Waits until the list stands still, because without a graphics card a step takes as long as several frames.</summary>
    IEnumerator Rest()
    {
        yield return Wait.Seconds(SecondsBetweenSteps);
        yield return Wait.For(() => Engine.Input.TouchCount == 0 && scroll_truckList.Velocity == Vector2.Zero);
    }

    /// <summary>Whether the vehicle could have a picture and has none. One that has yet to drive in gets it in the hall.</summary>
    static bool LacksPicture(int truckId) =>
        Trucks.GetTruckListItemState(truckId) is TruckListItemState.UnComplete or TruckListItemState.Completed
        && !Trucks.NeedEnterTruck(truckId)
        && !Trucks.IsNeedTruckAssetBundleUpdateQuery(truckId)
        && !File.Exists(TruckRenderTexCaptureManager.PathOf(truckId));

    /// <summary>Builds the vehicle for its picture. Nobody sees it, because the list has turned the hall's camera off.</summary>
    IEnumerator TakingPicture(int truckId)
    {
        if (Engine.Renderer == null || !Hall.truckRoot.IsAlive() || Hall.CreateTruck(truckId) is not { } truck)
            yield break;
        try
        {
            yield return Rest(); // Its textures are decoded on other threads meanwhile.
            if (truck.IsAlive())
                Pictures.SaveTruckListRenderTexture(truck);
        }
        finally
        {
            if (truck.IsAlive())
                truck.Object.DestroyNow();
        }
    }
}
