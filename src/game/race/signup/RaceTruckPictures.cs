namespace Race;

/// <summary>Renders and stores pictures of the player's own race trucks, and owns the textures that it has loaded.</summary>
public sealed class RaceTruckPictures : IDisposable
{
    const int Pixels = 512,
        Samples = 4;
    const string CameraTemplate = "race/prefabs/RenderTextureCamera.prefab";

    /// <summary>The picture of another player's truck has this key in place of a file's path.</summary>
    const string OtherTruck = "";

    readonly Dictionary<string, Sprite> mTruckIconUrlToSpriteMap = [];

    static TruckModel Trucks => GameArchitecture.Interface.GetModel<TruckModel>();

    public static string BuiltInPath(int truckId, TruckListItemState state) =>
        $"race/signUpTruckAvatar/{(state == TruckListItemState.Completed ? "done" : "doing")}/{FileName(truckId)}";

    /// <summary>Returns the shipped picture of a truck, finished or as it comes in. It is null for a truck that this version lacks.</summary>
    public static Sprite? BuiltIn(int truckId, TruckListItemState state) => Shipped(BuiltInPath(truckId, state));

    /// <summary>Returns a picture of the race's content, or null when there is none with this path.</summary>
    public static Sprite? Shipped(string path)
    {
        var assets = ResLoad_Zanth.InstanceZanth;
        return assets.IsAssetBundleHaveTargetAsset(path, AssetBundleRes.RaceAb) ? assets.GetAssetCache_Zanth_Zanth<Sprite>(path) : null;
    }

    public static RenderTexture CreateTarget() => RenderFunc.GetHDRRenderTexture(Pixels, Pixels, Samples);

    /// <summary>Creates the camera for truck pictures. The caller destroys its object.</summary>
    public static Camera CreateCamera(Transform anchor)
    {
        var camera = ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(CameraTemplate, AssetBundleRes.RaceAb)!
            .Instantiate(anchor);
        camera.Transform.LocalPosition = Vector3.Zero;
        camera.Transform.LocalRotation = Quaternion.Identity;
        return camera.Get<Camera>()!;
    }

    /// <param name="facesRight">Whether the truck is seen from its other side.</param>
    /// <returns>The truck's sign-up picture, which the caller releases, or null when the game runs without a window.</returns>
    public static Texture? RenderPicture(Truck truck, bool facesRight = false)
    {
        var poser = truck.raceComponent;
        var camera = CreateCamera(poser.raceSignUpPanelRenderTextureCameraNode);
        if (facesRight)
            GoToOtherSide(camera.Transform, truck.Transform);
        // The light turns with the room, so the room is turned to this camera to light every picture alike.
        var room = truck.Object.GetInParents<TruckRoot>()?.turntable;
        var turn = room?.Transform.LocalRotation ?? default;
        room?.TurnToYaw(camera.Transform.WorldAngles.Y);
        try
        {
            return poser.GetRenderTextureImmediately(CreateTarget(), camera);
        }
        finally
        {
            room?.Transform.LocalRotation = turn;
            camera.Object.DestroyNow();
        }
    }

    static void GoToOtherSide(Transform camera, Transform truck)
    {
        Vector3 Mirrored(Vector3 point) => truck.ToWorldPoint(truck.ToLocalPoint(point) * new Vector3(-1, 1, 1));
        var target = Mirrored(camera.Position + camera.Forward);
        camera.Position = Mirrored(camera.Position);
        camera.LookAt(target);
    }

    static string FileName(int truckId) => $"{truckId}_raceTruckAvatar.png";

    static string PathOf(int truckId) => Path.Combine(ImageFiles.Folder, FileName(truckId));

    /// <summary>Whether the truck has no stored picture, or has been refitted since.</summary>
    public bool NeedsRender(int truckId) =>
        Trucks.RaceSignUpPanelNeedUpdateTruckTexture(truckId) || GetTruckPersistenceSprite(truckId) == null;

    /// <summary>Returns the stored picture, or null when there is none.</summary>
    public Sprite? GetTruckPersistenceSprite(int truckId)
    {
        string path = PathOf(truckId);
        if (mTruckIconUrlToSpriteMap.TryGetValue(path, out var sprite))
            return sprite;
        return File.Exists(path) && ImageFiles.Read(path) is { } texture ? mTruckIconUrlToSpriteMap[path] = new(texture) : null;
    }

    /// <summary>Renders the player's truck, stores the picture, and unloads what the hall does not show.</summary>
    public void LoadTruckAndSaveTextureToPersistence(int truckId)
    {
        try
        {
            RenewPicture(truckId);
        }
        finally
        {
            var hall = TruckManager.InstanceZanth;
            hall.UnloadUnusedTruckAssetBundle(hall.CurTruckId);
        }
    }

    /// <summary>Renders the player's truck and stores the picture.</summary>
    public void RenewPicture(int truckId)
    {
        if (Photograph(truckId, truck => truck.InitTruck(truckId)) is { } picture)
            SaveTruckTextureToPersistence(truckId, picture);
    }

    /// <summary>Renders the opponent's truck, which faces the player's own, or returns null outside the truck hall and without a window.</summary>
    public Sprite? RenderOther(TruckPerVehicleData refit)
    {
        ClearTexture(OtherTruck);
        return Photograph(refit.truckId, Dress, facesRight: true) is { } picture
            ? mTruckIconUrlToSpriteMap[OtherTruck] = new(picture)
            : null;

        void Dress(Truck truck)
        {
            truck.InitTruck(refit);
            NumberPlate.PaintOpponents(truck);
        }
    }

    /// <summary>
    /// Builds a truck in the hall for one picture. Even the hall's own truck is built a second time for it, because it must be in its pose
    /// for the road.
    /// </summary>
    static Texture? Photograph(int truckId, Action<Truck> dress, bool facesRight = false)
    {
        if (TruckManager.InstanceZanth.truckRoot is not { } hall || !hall.IsAlive() || Engine.Renderer == null)
            return null;
        if (TruckFunc.Instance.CreateTruck(truckId, hall.CarEntity.Transform, withInit: false) is not { } truck)
            return null;
        try
        {
            dress(truck);
            truck.raceComponent.Init();
            truck.UploadMeshData();
            return RenderPicture(truck, facesRight);
        }
        finally
        {
            truck.Object.DestroyNow();
        }
    }

    /// <summary>After a failure the truck stays on the list of refitted ones, so the next opening tries again.</summary>
    void SaveTruckTextureToPersistence(int truckId, Texture picture)
    {
        if (FileUtils_Zanth.SafeWriteAllBytes_Zanth(PathOf(truckId), picture.Encode()))
        {
            Trucks.RemoveRaceSignUpPanelRefittedTruckRecord(truckId);
            ClearTexture(PathOf(truckId));
        }
        picture.Release();
    }

    void ClearTexture(string path)
    {
        if (mTruckIconUrlToSpriteMap.Remove(path, out var sprite))
            sprite.Texture.Release();
    }

    public void Dispose()
    {
        foreach (var sprite in mTruckIconUrlToSpriteMap.Values)
            sprite.Texture.Release();
        mTruckIconUrlToSpriteMap.Clear();
    }
}
