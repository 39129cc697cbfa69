using System.Net;
using System.Net.Http.Headers;

namespace AssetBundles.Runtime.Downloader;

/// <summary>Downloads one file, with retries.</summary>
sealed class DownloadRoutine(DownloadManager manager, BundleInfo info) : IDisposable
{
    sealed class Failure(string error, int code, TransferResult result) : Exception(error)
    {
        public override string ToString() => $"errorCode:{Message},responseCode:{code},result:{result}";
    }

    public Action<BundleInfo, ulong, float>? Updated { get; init; }
    public Action<BundleInfo>? BeforeWrite { get; init; }
    public Action<BundleInfo>? Completed { get; init; }
    public Action<BundleInfo>? Failed { get; init; }
    public Action<string>? DeletingPartial { get; init; }

    Routine? running;
    Transfer? transfer;
    FileStream? file;
    string path = "";
    long resumeOffset;

    /// <summary>Why the partial file could not be written, or null.</summary>
    string? writeError;

    /// <summary>The preference key that stores the expected MD5 hash of the partial file.</summary>
    string HashKey => ContentHost.WithoutServer(info.url);

    /// <summary>Starts the download. No callback runs before the next frame.</summary>
    public void BeginDownload(bool deleteOldFileImmediately) => running = manager.StartRoutine(Run(deleteOldFileImmediately));

    /// <summary>Cancels the download without a callback. A partial file that could be written stays, so that it can be resumed.</summary>
    public void Dispose() => running?.Stop();

    IEnumerator Run(bool deleteOldFileImmediately)
    {
        yield return null;
        try
        {
            var steps = DownloadInner(deleteOldFileImmediately);
            while (true)
            {
                try
                {
                    if (!steps.MoveNext())
                        break;
                }
                catch (Exception e)
                {
                    string what = $"下载失败url=>{info.url} error=>{e.Message}";
                    if (e is Failure)
                        Log.Warning(what);
                    else
                        Log.Error(what);
                    info.errorCode = (e as Failure ?? new(e.Message, transfer?.Code ?? 0, TransferResult.DataProcessingError)).ToString();
                    Failed?.Invoke(info);
                    yield break;
                }
                yield return steps.Current;
            }
        }
        finally
        {
            CloseAttempt();
        }
        Completed?.Invoke(info);
    }

    IEnumerator DownloadInner(bool deleteOldFileImmediately)
    {
        if (!Transfer.IsHttpUrl(info.url))
            throw new Failure("no web address", 0, TransferResult.ConnectionError);
        path = info.GetDownloadingTempFullPath();
        if (deleteOldFileImmediately)
            DeletePartial();

        for (int attempt = 1; ; attempt++)
        {
            resumeOffset = PartialLength();
            if (resumeOffset > 0 && resumeOffset == (long)info.size)
                break;
            CheckRoom();
            Send();
            if (attempt > 1)
                yield return Wait.RealSeconds(manager.RetryInterval);
            long reported = 0;
            while (!transfer!.IsOver)
            {
                if (transfer.Received > reported)
                    Report((ulong)(resumeOffset + transfer.Received));
                reported = transfer.Received;
                yield return null;
            }
            CloseAttempt();
            if (writeError != null)
                throw FailureOf($"{BundleInfo.NoRoom}: {writeError}");
            if (FindFault() is not { } fault)
                break;
            if (attempt == manager.Retry)
                throw FailureOf(fault);
            Log.Info($"下载完毕url=>{info.url} 失败 当前重试次数{attempt}");
            if (transfer.Code == (int)HttpStatusCode.RequestedRangeNotSatisfiable)
                DeletePartial();
        }

        var digest = Engine.Background.StartNew(() => Digest(path));
        while (!digest.IsCompleted)
            yield return null;
        if (!string.Equals(digest.GetAwaiter().GetResult(), info.md5, StringComparison.OrdinalIgnoreCase))
        {
            DeletePartial();
            throw FailureOf("MD5 Not Match");
        }
        MoveIntoPlace();
    }

    /// <summary>Returns why the last attempt has failed, or null when it has fetched the file.</summary>
    string? FindFault() =>
        transfer!.HasStalled ? "Retry Max TimeOut"
        : transfer.Result != TransferResult.Success ? transfer.Error
        : File.Exists(path) ? null
        : "the reply is empty";

    /// <summary>Without any attempt, the file was left complete by an earlier run.</summary>
    Failure FailureOf(string error) =>
        transfer == null
            ? new(error, 0, TransferResult.ProtocolError)
            : new(error, transfer.Code, transfer.HasStalled ? TransferResult.InProgress : transfer.Result);

    void MoveIntoPlace()
    {
        BeforeWrite?.Invoke(info);
        Updated?.Invoke(info, info.size, 1);
        string target = info.GetFileFullPath();
        FileUtils_Zanth.CheckFileAndCreateDirWhenNeeded_Zanth(target);
        File.Move(path, target, overwrite: true);
        Engine.Preferences.Delete(HashKey);
        Log.Info("下载完毕url=>" + info.url);
    }

    void Report(ulong bytes) => Updated?.Invoke(info, bytes, info.size > 0 ? Math.Min(1, bytes / (float)info.size) : transfer!.Progress);

    // ---- the partial file ----

    /// <summary>Returns the size of the partial file. One that belongs to another version of the file is deleted.</summary>
    long PartialLength()
    {
        var partial = new FileInfo(path);
        if (!partial.Exists)
            return 0;
        bool isSame = string.Equals(Engine.Preferences.GetText(HashKey), info.md5, StringComparison.OrdinalIgnoreCase);
        if (isSame && (info.size == 0 || partial.Length <= (long)info.size))
            return partial.Length;
        DeletePartial();
        return 0;
    }

    void DeletePartial()
    {
        Engine.Preferences.Delete(HashKey);
        if (!File.Exists(path))
            return;
        DeletingPartial?.Invoke($"{path}, newUrl: {info.url}");
        File.Delete(path);
    }

    /// <summary>Refuses a file that would take the last room. What has arrived of it earlier gives its room back.</summary>
    void CheckRoom()
    {
        if (DiskRoom.HasRoomFor(Math.Max(0, (long)info.size - resumeOffset)))
            return;
        DeletePartial();
        throw FailureOf($"{BundleInfo.NoRoom}: {Engine.Device.FreeDiskBytes} bytes are free");
    }

    void Send()
    {
        FileUtils_Zanth.CheckFileAndCreateDirWhenNeeded_Zanth(path);
        Engine.Preferences.Set(HashKey, info.md5);
        transfer = new Transfer(info.url)
        {
            Receive = Save,
            StallTimeoutSeconds = manager.Timeout,
            MaxBodyBytes = DownloadManager.MaxBundleBytes,
        };
        if (resumeOffset > 0)
            transfer.WithHeader("Range", $"bytes={resumeOffset}-{(info.size > 0 ? info.size : "")}");
        transfer.Send();
        if (resumeOffset > 0)
            Report((ulong)resumeOffset);
    }

    bool Save(ReadOnlySpan<byte> piece)
    {
        file ??= Open();
        file.Write(piece);
        return true;
    }

    /// <summary>Opens the partial file for appending, or from the start when the server has ignored the range request.</summary>
    FileStream Open()
    {
        if (transfer!.Code == (int)HttpStatusCode.PartialContent)
        {
            if (ContentRangeHeaderValue.TryParse(transfer.Header("Content-Range"), out var range) && range.From == resumeOffset)
                return Write(FileMode.Append);
            DeletePartial();
            throw new InvalidDataException("the server sent another part than asked for");
        }
        resumeOffset = 0;
        return Write(FileMode.Create);
    }

    FileStream Write(FileMode mode) => new(path, mode, FileAccess.Write, FileShare.Read, manager.FlushSize << 10);

    /// <summary>Ends the attempt. A partial file that could not be written is deleted, because it may have filled the disk.</summary>
    void CloseAttempt()
    {
        transfer?.Abort();
        try
        {
            file?.Dispose();
        }
        catch (IOException e)
        {
            writeError = e.Message; // What could not be written before is tried again here.
        }
        file = null;
        if (writeError != null)
            DeletePartial();
    }

    /// <summary>Computes the MD5 hash. It retries, because a virus scanner may lock a new file for a moment.</summary>
    static string Digest(string path)
    {
        for (int tries = 1; ; tries++)
            try
            {
                return FileUtils_Zanth.ComputeFileMD5(path);
            }
            catch (IOException) when (tries < 10)
            {
                Thread.Sleep(100);
            }
    }
}
