namespace Zanth.Net;

// Downloads from any HTTP address: plain GET requests, without the headers that identify the player. Each calls its callback exactly once.
partial class WebProxy
{
    /// <summary>The seconds without any data after which a download is aborted.</summary>
    const float StallTimeoutSeconds = 15;

    public void GetText(string url, Action<bool, string?> callBack) =>
        Download(url, ended => callBack(IsComplete(ended), IsComplete(ended) ? ended.Text : null));

    /// <summary>Downloads a file. The callback gets the finished request, also a failed one, which leaves an older file as it was.</summary>
    [Unused]
    public void DownloadFile(string url, string downloadFilePathAndName, Action<Transfer> actionResult)
    {
        string part = downloadFilePathAndName + ".part";
        var file = File.Create(part);
        Download(
            url,
            ended =>
            {
                file.Dispose();
                if (IsComplete(ended))
                    File.Move(part, downloadFilePathAndName, overwrite: true);
                else
                    File.Delete(part);
                actionResult(ended);
            },
            piece =>
            {
                file.Write(piece);
                return true;
            }
        );
    }

    /// <param name="actionResult">Gets null when there is no such picture.</param>
    [Unused]
    public void GetTexture(string url, Action<Texture?> actionResult) =>
        GetAsset(url, "GetTextureAsyn()/ Get Texture", static ended => Texture.Decode(ended.Bytes, ended.Address), actionResult);

    [Unused]
    public void GetAudioClip(string url, Action<SoundClip?> actionResult) =>
        GetAsset(url, "GetAudioClipAsyn()/ Get AudioClip", static ended => SoundClip.Decode(ended.Bytes, ended.Address), actionResult);

    /// <summary>Opens a bundle from the net. It belongs to the caller, who closes it.</summary>
    [Unused]
    public void GetAssetBundle(string url, Action<Bundle?> actionResult) =>
        GetAsset(url, "GetAssetBundleAsyn()/ Get AssetBundle", static ended => Open(ended.Address, ended.Bytes), actionResult);

    /// <summary>The bundle reads from an open file, which is gone as soon as the bundle is closed.</summary>
    static Bundle Open(string name, byte[] bytes)
    {
        string file = Path.GetTempFileName();
        try
        {
            File.WriteAllBytes(file, bytes);
            return Bundle.Open(name, file);
        }
        finally
        {
            File.Delete(file);
        }
    }

    static void GetAsset<T>(string url, string operation, Func<Transfer, T?> decode, Action<T?> actionResult)
        where T : EngineObject =>
        Download(
            url,
            ended =>
            {
                T? asset = null;
                if (IsComplete(ended))
                    Guard.Run(url, () => asset = decode(ended));
                if (asset == null)
                    Log.Error($"{nameof(WebProxy)}{operation} is error! url:{url}");
                actionResult(asset);
            }
        );

    static bool IsComplete(Transfer transfer) => transfer.Result == TransferResult.Success;

    static void Download(string url, Action<Transfer> ended, Transfer.Receiver? receive = null)
    {
        var transfer = new Transfer(url) { StallTimeoutSeconds = StallTimeoutSeconds, Receive = receive };
        if (Transfer.IsHttpUrl(url))
        {
            transfer.Ended += ended;
            transfer.Send();
            return;
        }
        transfer.Abort();
        ended(transfer);
    }
}
