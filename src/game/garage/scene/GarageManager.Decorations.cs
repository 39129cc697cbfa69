namespace Garage;

// This part puts decorations on the points.
partial class GarageManager
{
    readonly Dictionary<int, DecorationPoint> mDecorationPoints = [];
    bool mInit;

    /// <summary>Numbers the points in the order of the scene and shows their decorations.</summary>
    public void InitDecoration()
    {
        if (mInit)
            return;
        mInit = true;
        // The room is switched off until the player enters it, so a point's own switch decides.
        foreach (var point in decorationPointNode.Object.GetAllInChildren<DecorationPoint>(inactive: true))
            if (point.Object.ActiveSelf)
            {
                point.PointId = mDecorationPoints.Count + 1;
                mDecorationPoints[point.PointId] = point;
            }
        UpdateDecoration();
    }

    /// <summary>Reads the room's meshes and compiles its shaders now, so that they do not halt the picture when the tab is entered.</summary>
    public void PrepareRoom()
    {
        var graphics = room.GetAllInChildren<Graphic3D>(inactive: true).ToList();
        graphics.ForEach(static graphic => graphic.ReadMeshes());
        Engine.Renderer?.Meshes.PrecompileShaders(garageCamera, graphics.SelectMany(static graphic => graphic.Materials));
    }

    /// <summary>Shows the saved decorations, or the free ones while the garage's bundles are missing.</summary>
    public void UpdateDecoration()
    {
        if (CheckResourceUpdate())
            SetDefaultDecoration();
        else
            SetDecoration();
        UpdatePrePoint();
    }

    /// <summary>Returns whether a bundle is missing or outdated, and starts its download if that needs no question.</summary>
    public bool CheckResourceUpdate()
    {
        var downloads = GarageResourceLoadController.InstanceZanth;
        var missing = downloads.GetAssetBundleNeedUpdate();
        if (missing.Count == 0)
            return false;
        bool isUnmetered = TruckResourceLoadController.InstanceZanth.GetTruckDownloadNetState() == TruckDownloadNetState.Wifi;
        if (isUnmetered && Query.CanAutoDownloadResource() && DiskRoom.AllowsPrefetch)
            downloads.DownloadAssetBundle(missing, Zanth.Common.TruckDownloadType.Auto);
        return true;
    }

    public DecorationPoint? GetDecorationPoint(int pointId) => mDecorationPoints.GetValueOrDefault(pointId);

    public bool IsPointUnlocked(int pointId) => GetDecorationPoint(pointId) is { Unlocked: true };

    public void UpdatePrePoint()
    {
        foreach (var (pointId, point) in mDecorationPoints)
            point.Unlocked = Query.IsPointUnlocked(pointId);
    }

    /// <summary>
    /// Shows the saved decorations. A point whose decoration is unknown or does not load shows its free one, and the point that is being
    /// edited keeps what the player looks at.
    /// </summary>
    public void SetDecoration()
    {
        foreach (var (pointId, decoId) in Model.data.decoration)
            if (pointId != mPointId)
                SetDecoration(pointId, decoId);
        foreach (var (pointId, point) in mDecorationPoints)
            if (point.DecorationId == 0)
                ShowFreeDecoration(pointId);
    }

    public void SetDefaultDecoration()
    {
        foreach (int pointId in mDecorationPoints.Keys)
            ShowFreeDecoration(pointId);
    }

    void ShowFreeDecoration(int pointId)
    {
        if (Tables.GetPointData(pointId) is { } row)
            SetDecoration(pointId, row.Free);
    }

    /// <summary>Shows a decoration without saving it. Nothing changes when it is unknown or does not load.</summary>
    public void SetDecoration(int pointId, int decoId)
    {
        if (
            GetDecorationPoint(pointId) is not { } point
            || point.DecorationId == decoId
            || Tables.GetPointData(pointId) is not { active: true }
            || !Tables.GetAllDecorationData().TryGetValue(decoId, out var decoration)
        )
            return;
        if (decoration.type == 0)
            PlaceObject(point, decoration);
        else
            Repaint(point, decoration);
    }

    public GarageMaterialGroup? GetGarageMaterialGroup(string assetPath) => LoadTemplate(assetPath)?.Get<GarageMaterialGroup>();

    static SceneObject? LoadTemplate(string path) =>
        path == "" ? null : ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(path);

    void Repaint(DecorationPoint point, GarageDecorationData decoration)
    {
        if (GetGarageMaterialGroup(decoration.materialGroup) is not { } group)
            return;
        point.ClearDecoration();
        if (CreateObject(point, decoration) is { } extra)
            point.SetDecoration(decoration.id, extra);
        point.SetDecoration(decoration.id, group.materials);
    }

    void PlaceObject(DecorationPoint point, GarageDecorationData decoration)
    {
        if (CreateObject(point, decoration) is not { } placed)
            return;
        var covered = decoration.point.Append(point.PointId).Select(GetDecorationPoint).OfType<DecorationPoint>().ToHashSet();
        // An old object may span further points, which would be left bare when it is destroyed.
        var bared = mDecorationPoints
            .Values.Where(other => other.DecorationId != 0 && covered.Any(taken => taken.DecorationId == other.DecorationId))
            .Except(covered)
            .ToList();
        foreach (var taken in covered)
            taken.SetDecoration(decoration.id, placed);
        foreach (var other in bared)
            other.ClearDecoration();
        foreach (var other in bared)
            ShowFreeDecoration(other.PointId);
    }

    SceneObject? CreateObject(DecorationPoint point, GarageDecorationData decoration)
    {
        if (LoadTemplate(decoration.prefab)?.Instantiate(houseRoot) is not { } placed)
            return null;
        placed.Name = $"{point.PointId}_{decoration.id}";
        placed.SetActive(true);
        return placed;
    }
}
