namespace Zanth;

// This part picks a vehicle's list picture: a snapshot of the player's own vehicle, else the server's picture, else the one in its bundle.
public sealed partial class TruckFunc
{
    const string ListPlaceholder = "common/UI/texture/truckList_big/truck_list_no_load_car.png";

    const float PlaceholderAfterSeconds = 1;

    static readonly TruckListItemState[] picturedStates =
    [
        TruckListItemState.Lock,
        TruckListItemState.UnComplete,
        TruckListItemState.Completed,
    ];

    /// <summary>
    /// The URL that each image is waiting for. List rows are reused, so a late download must not land in a row that now shows another
    /// vehicle.
    /// </summary>
    readonly Dictionary<Image, string> awaitedPictures = [];

    /// <summary>Shows a vehicle's list picture in an image. A state without a picture leaves the image unchanged.</summary>
    public void SetTruckListAvatar(int truckId, TruckListItemState truckListItemState, Image targeImg)
    {
        awaitedPictures.Remove(targeImg);
        if (ListPictureName(truckListItemState) is not { } name)
            return;
        string url = GetTruckListAvatarUrl(truckId, truckListItemState);
        bool isBegun = truckListItemState is TruckListItemState.UnComplete or TruckListItemState.Completed;
        var sprite = isBegun ? TruckRenderTexCaptureManager.InstanceZanth.GetTruckListRenderTexture(truckId) : null;
        sprite ??= url != "" ? LoadImageMgr_Zanth.InstanceZanth.GetSprite(url) : BundledListPicture(truckId, name);
        targeImg.Sprite = sprite ?? Assets.GetAssetCache_Zanth_Zanth<Sprite>(ListPlaceholder);
        // Most pictures are there in a moment, in which the placeholder would only flash.
        targeImg.Enabled = sprite != null || url == "";
        if (sprite == null && url != "")
            StartRoutine(AwaitListPicture(url, targeImg));
    }

    /// <summary>The picture with which a vehicle is offered. It ships with the game if the vehicle does not.</summary>
    public static string GetTruckOfferPicture(int truckId) => $"common/UI/texture/truckList_big/list_icon/truck_{truckId}/doing.png";

    /// <summary>
    /// Returns a list picture's URL, or "" when there is none. Vehicles of newer versions are looked up in the list-avatar table.
    /// </summary>
    public string GetTruckListAvatarUrl(int truckId, TruckListItemState state)
    {
        string? folder = GetTruckRegionDataFromExcel(truckId) is { } row
            ? row.listIconUrl
            : mTruckListAvatarConfig.data.GetValueOrDefault(truckId)?.listIconUrl;
        return string.IsNullOrEmpty(folder) || ListPictureName(state) is not { } name ? "" : ContentHost.Fix($"{folder}/{name}.png");
    }

    public List<string> GetAllTruckAvatarUrl() => ListPictureAddresses(static (_, _) => true);

    /// <summary>Returns the picture URLs for the states that the vehicles are not in.</summary>
    public List<string> GetUnusedTruckAvatarUrl() =>
        ListPictureAddresses(static (truckId, state) => state != TruckDataQuery.InstanceZanth.GetTruckListItemState(truckId));

    List<string> ListPictureAddresses(Func<int, TruckListItemState, bool> isWanted) =>
        [
            .. from row in TruckRegionConfig.data.Values
            from state in picturedStates
            where !string.IsNullOrEmpty(row.listIconUrl) && isWanted(row.id, state)
            select GetTruckListAvatarUrl(row.id, state),
        ];

    static string? ListPictureName(TruckListItemState state) =>
        state switch
        {
            TruckListItemState.UnDownload or TruckListItemState.Lock => "locked",
            TruckListItemState.UnComplete => "doing",
            TruckListItemState.Completed => "done",
            _ => null,
        };

    Sprite? BundledListPicture(int truckId, string name)
    {
        string path = GetTruckFilePath(truckId, $"texture/trucklistIcon/{name}.png");
        bool isHere = HaveTargetTruck(truckId) && !TruckDataQuery.InstanceZanth.IsNeedTruckAssetBundleUpdateQuery(truckId);
        return isHere && HasAsset(truckId, path) ? Assets.GetAssetCache_Zanth_Zanth<Sprite>(path) : null;
    }

    IEnumerator AwaitListPicture(string url, Image image)
    {
        awaitedPictures[image] = url;
        Engine.Tweens.Call(
            PlaceholderAfterSeconds,
            () => image.Enabled |= awaitedPictures.GetValueOrDefault(image) == url,
            image,
            unscaled: true
        );
        var images = LoadImageMgr_Zanth.InstanceZanth;
        yield return images.LoadImage_Zanth(url, null);
        if (awaitedPictures.GetValueOrDefault(image) != url)
            yield break;
        awaitedPictures.Remove(image);
        if (!image.IsAlive())
            yield break;
        image.Enabled = true;
        image.Sprite = images.GetSprite(url) ?? image.Sprite;
    }
}
