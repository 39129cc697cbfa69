using SkiaSharp;

/// <summary>Captures and caches a list picture of each started vehicle in its current state.</summary>
public sealed class TruckRenderTexCaptureManager : MonoSingleton_Zanth<TruckRenderTexCaptureManager>, ICanSendEvent
{
    const int EditorScale = 3;

    /// <summary>The change of saturation that leaves no colour.</summary>
    const float Colourless = -100;

    readonly Dictionary<int, Sprite> sprites = [];
    Routine? capture;

    public bool IsCapturing => capture is { IsOver: false };

    public static string PathOf(int truckId) => Path.Combine(ImageFiles.Folder, $"{truckId}_listTruckAvatar.png");

    /// <summary>Captures the list picture of the vehicle in the hall.</summary>
    public void SaveTruckListRenderTexture() => SaveTruckListRenderTexture(TruckManager.InstanceZanth.CurTruck);

    /// <summary>
    /// Captures a vehicle's list picture and writes the file asynchronously. A request during a running capture is dropped.
    /// </summary>
    public void SaveTruckListRenderTexture(Truck? truck)
    {
        if (truck != null)
            Save(truck, TruckFunc.Instance.GetTexRenderCameraParam(truck.TruckId), scale: 1, PathOf(truck.TruckId));
    }

    /// <summary>Captures the vehicle in the hall with the given camera and colours.</summary>
    /// <param name="editor">Whether the picture is meant for the content. It is then larger, and saved among the player's pictures.</param>
    /// <param name="gray">Whether the vehicle is shown without its colours.</param>
    /// <param name="textureName">The name of a picture for the content.</param>
    public void SaveTruckListRenderTexture(bool editor, bool gray, string textureName, TruckCaptureVolumeData truckCaptureVolumeData)
    {
        if (TruckManager.InstanceZanth.CurTruck is not { } truck)
            return;
        var data = gray ? truckCaptureVolumeData with { saturation = Colourless } : truckCaptureVolumeData;
        if (editor)
            Save(truck, data, EditorScale, Path.Combine(Engine.Folders.Pictures, $"{truck.TruckId}_{textureName}.png"));
        else
            Save(truck, data, scale: 1, PathOf(truck.TruckId));
    }

    void Save(Truck truck, TruckCaptureVolumeData data, int scale, string path)
    {
        if (!IsCapturing && Engine.Renderer is { } renderer && truck is { Destroyed: false, IsActive: true })
            capture = StartRoutine(Capture(renderer.Meshes, truck, data, scale, path));
    }

    IEnumerator Capture(IMeshPainter painter, Truck truck, TruckCaptureVolumeData data, int scale, string path)
    {
        int truckId = truck.TruckId;
        Task<bool> writing;
        using (var portrait = new TruckPortrait(painter, truck.Transform, data, scale))
        {
            yield return portrait;
            writing = SaveRenderTextureAsync(portrait.ComposeAsync(), path);
        }
        yield return Wait.For(() => writing.IsCompleted);
        if (!writing.Result || path != PathOf(truckId))
            yield break;
        sprites.Remove(truckId); // The texture is not released, because an open list shows it until it has heard of the new one.
        this.SendEvent(new TruckListPictureTakenEvent(truckId));
    }

    static Task<bool> SaveRenderTextureAsync(Task<SKBitmap> composing, string path) =>
        composing.ContinueWith(
            composed =>
            {
                using var picture = composed.Result;
                return FileUtils_Zanth.SafeWriteAllBytes_Zanth(path, new Texture(picture).Encode());
            },
            Engine.Background.Scheduler!
        );

    /// <summary>Returns a vehicle's list picture, or null when none has been captured.</summary>
    public Sprite? GetTruckListRenderTexture(int truckId)
    {
        if (sprites.TryGetValue(truckId, out var sprite))
            return sprite;
        return File.Exists(PathOf(truckId)) && ImageFiles.Read(PathOf(truckId)) is { } texture ? sprites[truckId] = new(texture) : null;
    }

    /// <summary>
    /// Deletes the stored picture of a vehicle that is being refitted, because the game could end before the new one is captured. Lists show
    /// the cached one until then.
    /// </summary>
    public static void DeletePicture(int truckId) => FileUtils_Zanth.SafeDeleteFile_Zanth(PathOf(truckId));

    /// <summary>Captures the vehicle in the hall when it has no list picture, as after <see cref="DeletePictures"/>.</summary>
    public void SaveMissingPicture()
    {
        if (TruckManager.InstanceZanth.CurTruck is { } truck && !File.Exists(PathOf(truck.TruckId)))
            SaveTruckListRenderTexture(truck);
    }

    /// <summary>
    /// Deletes the list and the race picture of every vehicle, because other progress has replaced what they show. The lists then use the shipped
    /// pictures until new ones are taken.
    /// </summary>
    public void DeletePictures()
    {
        sprites.Clear(); // The textures are not released, because an open list may still show them.
        if (!Directory.Exists(ImageFiles.Folder))
            return;
        foreach (string file in Directory.GetFiles(ImageFiles.Folder, "*TruckAvatar.png"))
            FileUtils_Zanth.SafeDeleteFile_Zanth(file);
    }

    /// <summary>Releases the cached textures. Call it only while no list shows them.</summary>
    public void ClearTexture()
    {
        foreach (var sprite in sprites.Values)
            sprite.Texture.Release();
        sprites.Clear();
    }
}
