namespace Zanth;

public enum TruckDownloadNetState
{
    NoNet,
    Wifi,
    Data,
}

/// <summary>Downloads vehicle bundles, at most one transfer for each vehicle, and sends progress events.</summary>
public sealed partial class TruckResourceLoadController : MonoSingleton_Zanth<TruckResourceLoadController>, ICanSendEvent, ICanGetModel
{
    /// <param name="Url">The URL as it stands in the vehicle table.</param>
    sealed record Download(int TruckId, string Url, TruckDownloadType Type, TruckDownloadBeginSource Source, bool IsCover)
    {
        public readonly ProgressMarks Marks = new();
        public readonly TruckTimeAndProInfo Watch = new();
        public float Progress;
    }

    readonly Dictionary<int, Download> mTruckAssetDownloadInfoDic = [];

    public bool IsAssetDownloading(int truckId) => mTruckAssetDownloadInfoDic.ContainsKey(truckId);

    [Unused]
    public bool IsAssetDownloading() => mTruckAssetDownloadInfoDic.Count > 0;

    /// <summary>Returns the progress from 0 to 1, or 0 for a vehicle that is not downloading.</summary>
    public float GetProgress(int truckId) => mTruckAssetDownloadInfoDic.GetValueOrDefault(truckId)?.Progress ?? 0;

    public TruckDownloadNetState GetTruckDownloadNetState() =>
        Platform.Instance.GetNetState() switch
        {
            0 => TruckDownloadNetState.NoNet,
            1 => TruckDownloadNetState.Data,
            _ => TruckDownloadNetState.Wifi,
        };

    /// <summary>Starts a vehicle's download, unless the vehicle has no URL or is already downloading.</summary>
    public void DownloadTruckAssetBundleByTruckId(
        int truckId,
        TruckDownloadType downloadType,
        TruckDownloadBeginSource truckDownloadBeginSource
    )
    {
        if (IsAssetDownloading(truckId) || Describe(truckId) is not { } file)
            return;
        var hall = TruckManager.InstanceZanth;
        if (hall.CurTruck.IsAlive() && hall.CurTruckId == truckId)
            hall.ClearTruckWorkShop();
        Unload(file);

        var download = mTruckAssetDownloadInfoDic[truckId] = new(
            truckId,
            file.url,
            downloadType,
            truckDownloadBeginSource,
            AssetBundleUtility.CheckPersistentFileExists(file.fileName)
        );
        new TruckDownloadStartTAEvent
        {
            truckID = truckId,
            TruckDownloadType = (int)downloadType,
            isCover = download.IsCover,
        }.Track();
        TruckDownloadManager.Instance.BeginDownloadSingle(
            file,
            (_, _, progress) => OnTruckAbDownloadingEvent(download, progress),
            _ => OnTruckAbDownloadEndEvent(download, file),
            _ => OnTruckAbDownLoadErrorEvent(download, file),
            static what => new TruckDeleteAssetsTAEvent { TruckDeleteAssetsTAEvent_filepath_newUrl = what }.Track(),
            Unload,
            deleteOldFileImmediately: false
        );
        // The content host and the vehicle table date from startup or earlier, so they are requested again.
        this.SendEvent(new WebGetClientConfigEvent());
    }

    /// <summary>Describes a vehicle's bundle from the current table. Returns null when it has no URL.</summary>
    static BundleInfo? Describe(int truckId)
    {
        var trucks = TruckFunc.Instance;
        return trucks.GetTruckAssetBundleUrlByTruckId(truckId) is not { Length: > 0 } url
            ? null
            : new()
            {
                url = url,
                md5 = trucks.GetTruckAssetBundleMD5ByTruckId(truckId),
                size = (ulong)Math.Max(0, trucks.GetTruckAssetBundleByteSizeByTruckId(truckId)),
                version = trucks.GetTruckAssetBundleVersionByTruckId(truckId) ?? "",
                fileName = TruckFunc.GetTruckAssetBundleName(truckId),
                savePath = AssetBundleUtility.GetPersistentDataPath(),
                tempSavePath = FileFunc.instance.GetPersistentPath("temp"),
            };
    }

    /// <summary>Unloads a bundle, because an open file cannot be replaced.</summary>
    static void Unload(BundleInfo file) => ResLoad_Zanth.InstanceZanth.UnloadBundle(file.fileName, unloadAllLoadedObjects: true);

    void OnTruckAbDownloadingEvent(Download download, float progress)
    {
        download.Progress = progress;
        this.SendEvent(new TruckAbDownloadingEvent(download.TruckId, progress, download.Type, download.Source));
        if (download.Marks.PassesNextMark(progress))
            new TruckDownloadingTAEvent
            {
                truckID = download.TruckId,
                truckDownloadProgress = ProgressMarks.TenThousandths(progress),
            }.Track();
    }

    void OnTruckAbDownloadEndEvent(Download download, BundleInfo file)
    {
        int truckId = download.TruckId;
        if (EndOrRestart(download, file))
            return;
        // The download is recorded first, because listeners of the end event check at once whether the vehicle is present.
        var model = this.GetModel<TruckModel>();
        model.TruckAssetUrlDic[truckId] = HostUtil_Zanth.MD5Encrypt_Zanth(download.Url);
        model.NewSave();
        TruckFunc.Instance.ClearTruckFileCache(truckId);
        TruckFunc.Instance.CheckDeleteOldTruckResource();
        new TruckDownloadcompletedTAEvent
        {
            truckID = truckId,
            TruckDownloadcompleted_url = download.Url,
            TruckDownloadType = (int)download.Type,
        }.Track();
        this.SendEvent(new TruckAbDownloadEndEvent(truckId, download.Url, download.Type));

        var trucks = TruckDataQuery.InstanceZanth;
        if (truckId == trucks.GetCurTruckId() && !trucks.IsTruckAllStepRefitCompletedQuery(truckId))
            TruckDataController.InstanceZanth.SetIsTruckTransitingCommand(false);
        if (download.Type == TruckDownloadType.Auto)
            TruckManager.InstanceZanth.CheckDownloadNextCar(justArrived: truckId);
    }

    void OnTruckAbDownLoadErrorEvent(Download download, BundleInfo file)
    {
        if (EndOrRestart(download, file))
            return;
        string error = file.errorCode ?? "";
        new TruckDownloadErrorTAEvent
        {
            truckID = download.TruckId,
            TruckDownloadType = (int)download.Type,
            isCover = download.IsCover,
            errorCode = error,
        }.Track();
        this.SendEvent(new TruckAbDownLoadErrorEvent(download.TruckId, error, download.IsCover, download.Type));
    }

    /// <summary>
    /// Ends a download. If the server has named another file or host meanwhile, it restarts the download and returns true; the caller then
    /// sends no event.
    /// </summary>
    bool EndOrRestart(Download download, BundleInfo file)
    {
        mTruckAssetDownloadInfoDic.Remove(download.TruckId);
        if (Describe(download.TruckId) is not { } wanted)
            return false;
        bool hasMoved = file.errorCode != null && TruckDownloadManager.Instance.FixeUrl(wanted.url) != file.url;
        if (wanted.md5 == file.md5 && !hasMoved)
            return false;
        DownloadTruckAssetBundleByTruckId(download.TruckId, download.Type, download.Source);
        return true;
    }
}
