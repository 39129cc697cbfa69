namespace Race.UI;

/// <summary>Borrows the truck hall's scene: a backdrop replaces the room, and the race truck replaces the hall's.</summary>
/// <param name="desk">The results and the race button, which stand below the truck, or beside it in wide windows.</param>
sealed class RaceHallStage(int truckId, WidePlace desk)
{
    const string BackdropTemplate = "race/prefabs/RaceHallBackdrop.prefab";
    const float RollInMetres = 4,
        RollInSeconds = 1,
        OvershootMetres = .025f,
        SettleSeconds = .35f;

    /// <summary>The lift of the camera's aim in metres, and the part of its distance, for a truck with nothing before it.</summary>
    const float FreeLift = .42f,
        FreeDistance = .74f;

    /// <summary>How far the aim sinks in metres, so that the wheels stand clear of the results below them.</summary>
    const float Drop = .29f;

    QuadBackground? mBg;
    Truck? mTruck;

    static TruckManager Hall => TruckManager.InstanceZanth;

    public void Show()
    {
        if (!Hall.truckRoot.IsAlive())
            return;
        Clear();
        mBg = ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(BackdropTemplate, AssetBundleRes.RaceAb)!
            .Instantiate(Hall.truckRoot.Transform)
            .Get<QuadBackground>();
        AimCamera();
        if (Hall.CurTruckId != truckId && RaceHallManager.IsLowOnMemory)
        {
            Hall.ClearTruckWorkShop();
            Hall.UnloadUnusedTruckAssetBundle(truckId);
        }
        Hall.truckRoot.ShowTruckOnly();

        mTruck = Hall.CreateTruck(truckId);
        if (mTruck == null)
            return;
        var rolling = mTruck.raceComponent;
        rolling.Init();
        rolling.MoveBack(RollInMetres);
        rolling.MoveForward(includeInactive: false, RollInMetres, RollInSeconds, OvershootMetres, SettleSeconds);
        mTruck.UploadMeshData();
    }

    public void AimCamera()
    {
        if (!mBg.IsAlive() || Hall.TruckCamera is not { } camera)
            return;
        Hall.SetRaceView();
        FrameTruck(Hall.truckRoot!.Rig);
        mBg.Set(camera);
    }

    /// <summary>The race view gives angles and lens. Aim and distance follow the truck's own rest pose, so that a truck of any size fits.</summary>
    void FrameTruck(CameraRig rig)
    {
        var rest = CameraPose.Of(TruckFunc.Instance.GetTruckCameraAreaData(truckId).Rest);
        float sameSize =
            MathF.Tan(float.DegreesToRadians(rest.FieldOfView / 2)) / MathF.Tan(float.DegreesToRadians(rig.Pose.FieldOfView / 2));
        rig.Pose = desk.Holds
            ? rig.Pose with
            {
                Target = rest.Target + Vector3.UnitY * FreeLift,
                Distance = rest.Distance * sameSize * FreeDistance,
            }
            : rig.Pose with
            {
                Target = rest.Target - Vector3.UnitY * Drop,
                Distance = rest.Distance * sameSize,
            };
    }

    public void Clear()
    {
        if (mBg.IsAlive())
            mBg.Object.DestroyNow();
        if (mTruck.IsAlive())
            mTruck.Object.DestroyNow();
        if (Hall.truckRoot.IsAlive())
            Hall.truckRoot.ShowAll();
    }
}
