namespace Zanth.Common;

/// <summary>
/// Puts the images of journey photos on scene objects. A missing bundle is downloaded once for all objects that wait for it, and they keep
/// their images meanwhile.
/// </summary>
public sealed class PushMapImageLoadManager : OncePerRun<PushMapImageLoadManager>, ICanGetModel, ICanRegisterEvent
{
    public const string ConfigName = "common/photo";

    static readonly Dictionary<PushMapImageType, string> pushMapImageTypeToNamePreMap = new()
    {
        [PushMapImageType.Photo] = "photo_",
        [PushMapImageType.Shadow] = "photo_shadow_",
        [PushMapImageType.CardBack] = "photo_card_back_",
    };

    readonly Dictionary<string, Dictionary<SceneObject, PushMapLoadImgCallbackInfo>> assetBundleToCallbackMap = [];

    /// <summary>The bundles that are being downloaded or wait for a retry, with their number of failures.</summary>
    readonly Dictionary<string, int> waitDownloadEndAb = [];
    PhotoConfig photoConfig = new();

    PushMapImageLoadManager()
    {
        RefreshPhotoCfg();
        this.RegisterEvent<AssetsBundleDownloadEndEvent>(OnAssetsBundleDownloadEndEvent);
    }

    public void RefreshPhotoCfg() => photoConfig = ConfigFunc.instance.LoadConfig<PhotoConfig>(ConfigName) ?? new();

    /// <summary>
    /// Shows the photo that the player uses as a theme. Call it after setting the ordinary theme's image, which stays when there is no
    /// such photo, while it is being downloaded, and in a hidden picture's deal.
    /// </summary>
    /// <param name="isPreview">Whether this is not the running deal's own table, which may be that of a hidden picture.</param>
    /// <returns>Whether a photo is in use.</returns>
    public bool ShowThemePhoto(PushMapImageType type, SceneObject obj, bool isPreview = false)
    {
        string id = this.GetModel<PushMapActivityModel>().playerTempPushMapThemeId.Value;
        CancelRequest(obj);
        if (!isPreview && StripDataQuery.instance.IsPictureDeal || !photoConfig.data.ContainsKey(id))
            return false;
        LoadSprite(id, type, new(id, obj));
        return true;
    }

    /// <summary>Sets an image now, or after its bundle has been downloaded. The request replaces an earlier one for the same object.</summary>
    public void LoadSprite(string id, PushMapImageType pushMapImageTypeZanth, PushMapLoadImgCallbackInfo loadEndCall)
    {
        CancelRequest(loadEndCall.obj);
        if (photoConfig.data.GetValueOrDefault(id) is not { } photo)
        {
            Log.Warning($"{ConfigName} has no photo \"{id}\"");
            return;
        }
        bool isBg = pushMapImageTypeZanth == PushMapImageType.Bg;
        string bundle = (isBg ? photo.bgAbName : photo.photoAbName) + ".ab";
        string? url = isBg ? photo.bgAbUrl : photo.photoAbUrl;
        loadEndCall.AssetPath = GetSpriteAssetsPath(id, pushMapImageTypeZanth);
        if (string.IsNullOrEmpty(url) || AssetBundleUtility.CheckPersistentFileExists(bundle))
        {
            TrySetImg(bundle, loadEndCall);
            return;
        }
        assetBundleToCallbackMap.TryAdd(bundle, []);
        assetBundleToCallbackMap[bundle][loadEndCall.obj] = loadEndCall;
        if (waitDownloadEndAb.TryAdd(bundle, 0))
            Download(bundle, ContentHost.Fix(url));
    }

    void CancelRequest(SceneObject obj)
    {
        foreach (var requests in assetBundleToCallbackMap.Values)
            requests.Remove(obj);
    }

    string GetSpriteAssetsPath(string id, PushMapImageType type) =>
        type == PushMapImageType.Bg
            ? photoConfig.data[id].bgAssetPath ?? ""
            : $"{photoConfig.data[id].photoAbName}/{pushMapImageTypeToNamePreMap[type]}{id}.png";

    /// <returns>The sprite that was set; null when the object or the asset is gone.</returns>
    static Sprite? TrySetImg(string bundle, PushMapLoadImgCallbackInfo request)
    {
        if (
            !request.obj.IsAlive()
            || ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(request.AssetPath, bundle) is not { } sprite
        )
            return null;
        if (request.obj.Get<SpriteRenderer>() is { } renderer)
            renderer.Sprite = sprite;
        else if (request.obj.Get<Image>() is { } image)
            image.Sprite = sprite;
        else
            request.obj.Get<RawImage>()?.Texture = sprite.Texture;
        return sprite;
    }

    // ---- downloads ----

    static void Download(string bundle, string url)
    {
        // A second request for the address would replace the callbacks of whoever started the download.
        var downloader = AssetBundleDownload_Zanth.InstanceZanth;
        if (!downloader.IsAssetDownloading_Zanth(url))
            downloader.RequestAssetBundleAsync_Zanth(bundle, url, callbackObj: null, downloadEndCallback: null);
    }

    void OnAssetsBundleDownloadEndEvent(AssetsBundleDownloadEndEvent e)
    {
        if (!waitDownloadEndAb.ContainsKey(e.abName))
            return;
        if (!e.succeed)
        {
            AssetBundleDownload_Zanth.InstanceZanth.StartRoutine(Retry(e.abName, e.url));
            return;
        }
        waitDownloadEndAb.Remove(e.abName);
        ResLoad_Zanth.InstanceZanth.SetBundleResident(e.abName);
        Log.Info($"The photo bundle {e.abName} has arrived");
        assetBundleToCallbackMap.Remove(e.abName, out var requests);
        foreach (var request in requests!.Values)
            if (TrySetImg(e.abName, request) is { } sprite)
                request.action?.Invoke(sprite, request.id, request.exParam);
    }

    /// <summary>Downloads again after a pause and once there is a network, unless nobody waits any more.</summary>
    IEnumerator Retry(string bundle, string url)
    {
        yield return Wait.RealSeconds(DownloadBackoff.SecondsAfter(++waitDownloadEndAb[bundle]));
        while (!Engine.Device.IsOnline)
            yield return Wait.RealSeconds(1);
        if (assetBundleToCallbackMap.GetValueOrDefault(bundle)?.Keys.Any(static obj => obj.IsAlive()) == true)
            Download(bundle, url);
        else
            waitDownloadEndAb.Remove(bundle);
    }
}
