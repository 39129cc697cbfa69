using SkiaSharp;
using Zanth;
using Zanth.Game;
using Zanth.ResLoad;
using Zanth.Utils;

/// <summary>Keeps a picture of each started vehicle as far as its refit has come, for the list to show.</summary>
public sealed class TruckRenderTexCaptureManager : MonoSingleton_Zanth<TruckRenderTexCaptureManager>
{
    readonly Dictionary<int, Sprite> sprites = [];
    Routine? capture;

    public bool IsCapturing => capture is { IsOver: false };

    public static string PathOf(int truckId) => Path.Combine(ImageFiles.Folder, $"{truckId}_listTruckAvatar.png");

    /// <summary>Of the vehicle in the hall.</summary>
    public void SaveTruckListRenderTexture() => SaveTruckListRenderTexture(TruckManager.InstanceZanth.CurTruck);

    /// <summary>Pictures it as it stands now; the file follows in a moment. One at a time: a request meanwhile is dropped.</summary>
    public void SaveTruckListRenderTexture(Truck? truck)
    {
        if (!IsCapturing && Engine.Renderer is { } renderer && truck is { Destroyed: false, IsActive: true })
            capture = StartRoutine(Capture(renderer.Meshes, truck));
    }

    IEnumerator Capture(IMeshPainter painter, Truck truck)
    {
        int truckId = truck.TruckId;
        Task<bool> writing;
        using (var portrait = new TruckPortrait(painter, truck.Transform, TruckFunc.Instance.GetTexRenderCameraParam(truckId)))
        {
            yield return portrait;
            writing = Write(portrait.ComposeAsync(), PathOf(truckId));
        }
        yield return Wait.For(() => writing.IsCompleted);
        if (writing.Result)
            sprites.Remove(truckId); // not released: an open list may still show it
    }

    static Task<bool> Write(Task<SKBitmap> developing, string path) =>
        developing.ContinueWith(
            developed =>
            {
                using var picture = developed.Result;
                return FileUtils_Zanth.SafeWriteAllBytes_Zanth(path, new Texture(picture).Encode());
            },
            TaskScheduler.Default
        );

    /// <summary>Null for a vehicle of which there is no picture yet.</summary>
    public Sprite? GetTruckListRenderTexture(int truckId)
    {
        if (sprites.TryGetValue(truckId, out var sprite))
            return sprite;
        return File.Exists(PathOf(truckId)) && ImageFiles.Read(PathOf(truckId)) is { } texture ? sprites[truckId] = new(texture) : null;
    }

    /// <summary>Frees the pictures while no list needs them.</summary>
    public void ClearTexture()
    {
        foreach (var sprite in sprites.Values)
            sprite.Texture.Release();
        sprites.Clear();
    }
}
