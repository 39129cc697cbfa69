namespace Garage;

// This part runs an edit, from the tap on a bubble through previews and a purchase to the camera's return.
partial class GarageManager
{
    const float SparkleRestSeconds = .7f;

    /// <summary>The longest time for which the end of an edit may block input. It normally takes less than four seconds.</summary>
    const float MaxEndSeconds = 15;

    /// <summary>The decoration that each point showed when the picker opened.</summary>
    readonly Dictionary<int, int> mDecorationBeforeReview = [];

    /// <summary>The point that is being edited, or 0.</summary>
    int mPointId;
    int mOriginalDecorationId;

    public void StartSetDecoration(int pointId)
    {
        if (mPointId != 0 || MainPanel is not { } panel || GetDecorationPoint(pointId) is not { } edited)
            return;
        mPointId = pointId;
        mOriginalDecorationId = edited.DecorationId;
        foreach (var (id, point) in mDecorationPoints)
            mDecorationBeforeReview[id] = point.DecorationId;
        UIKit.HidePanel(UICfg.TruckHallMenuPanel);
        panel.StartSetDecoration(pointId);
        UIKit.OpenPanel(
            UICfg.DecorationMultiSelectOnePanel,
            UILevel.Truck,
            uiData: new DecorationMultiSelectOnePanelData { pointId = pointId }
        );
        RememberCamera();
        PrecompileEffects(edited);
        SetCameraPosition(pointId, mOriginalDecorationId);
        new GarageEnterPointTAEvent { pointID = pointId }.Track();
    }

    /// <summary>Compiles the shaders of the dissolve and the sparkle now, so that they do not stall their own first frame.</summary>
    void PrecompileEffects(DecorationPoint point)
    {
        var dissolving = point.decoMesh.ConvertAll(static mesh => new Material(mesh.Materials[0]));
        dissolving.ForEach(static material => material.SetKeyword(GarageWallAnimation.DissolveKeyword, on: true));
        var sparks = LoadTemplate(DecorationPoint.SparkleTemplate)?.GetInChildren<Particles3D>(inactive: true)?.Materials ?? [];
        Engine.Renderer?.Meshes.PrecompileShaders(garageCamera, dissolving.Concat(sparks));
    }

    void OnSetDecoration(GarageSetDecorationEvent e)
    {
        if (e.PointId != mPointId)
            return;
        // Going back to the first decoration also brings back the neighbours that a spanning one had replaced.
        if (e.DecorationId == mOriginalDecorationId)
            EndReview();
        else
            SetDecoration(e.PointId, e.DecorationId);
        SetCameraPosition(e.PointId, e.DecorationId);
    }

    void EndReview()
    {
        SetDecoration(mPointId, mOriginalDecorationId);
        foreach (var (pointId, decoId) in mDecorationBeforeReview)
            SetDecoration(pointId, decoId);
    }

    /// <summary>
    /// Pays for the previewed decoration and saves it as owned and placed within one frame, so that a kill loses only the animation.
    /// </summary>
    /// <returns>False when it has no price, is already owned or costs more gems than the player has.</returns>
    public bool BuyDecoration(int decorationId)
    {
        if (Model.data.IsDecoUnlocked(decorationId) || Tables.GetDecorationUpdateData(decorationId) is not { decorationCoin: var price })
            return false;
        if (!GamePropController.instance.DecreasePropCountCommand(GamePropId.Gem, PropSource.garageConsume, price, isWithEvent: true))
            return false;
        Model.UnlockDecoration(decorationId);
        RecordPlacements();
        UpdatePrePoint();
        new GarageBuySkinTAEvent { pointID = mPointId, skinID = decorationId }.Track();
        return true;
    }

    /// <param name="confirm">Whether the previewed decoration stays.</param>
    /// <param name="isNewUnLock">Whether it has just been bought.</param>
    public void EndSetDecoration(bool confirm, bool isNewUnLock)
    {
        if (mPointId == 0)
            return;
        if (!confirm)
            EndReview();
        RecordPlacements();
        this.SendEvent(new GarageSetDecorationEndEvent());
        var edited = mDecorationPoints[mPointId];
        mPointId = 0;
        StartRoutine(FinishEdit(edited, isNewUnLock));
    }

    /// <summary>Saves the points that the edit has changed. Another point may show a stand-in for a decoration that did not load.</summary>
    void RecordPlacements()
    {
        foreach (var (pointId, point) in mDecorationPoints)
            if (point.DecorationId != mDecorationBeforeReview[pointId] && point.DecorationId != 0)
                Model.data.SetDecoration(pointId, point.DecorationId);
        Model.Save();
    }

    IEnumerator FinishEdit(DecorationPoint point, bool isNewUnLock)
    {
        var block = UIRoot.Instance.BlockClicks(this, MaxEndSeconds);
        if (point.DecorationId != mOriginalDecorationId)
        {
            yield return Dissolve(point);
            point.ShowInstallEffect();
            yield return Wait.Seconds(SparkleRestSeconds);
        }
        if (EditorMode)
            ExitEditMode();
        if (Query.IsScreenDarkPoint(point.PointId))
        {
            yield return CutCamera(mCameraPosition, mCameraRotation);
            ShowControls();
            yield return Wait.Seconds(GarageMainPanel.BrightenSeconds);
        }
        else
        {
            ShowControls();
            yield return FlyCamera(mCameraPosition, mCameraRotation);
        }
        block.Release();
        if (MainPanel is not { } panel)
            yield break;
        panel.garageCameraController.event_cameraTouchArea.Enabled = true;
        if (isNewUnLock)
            this.SendEvent(new GarageUnLockDecorationEvent(point.PointId));
    }

    void ShowControls()
    {
        UIKit.ShowPanel(UICfg.TruckHallMenuPanel);
        MainPanel?.EndSetDecoration();
    }

    /// <summary>Returns the coroutine that dissolves the old look of the walls or the floor, and null for any other point.</summary>
    IEnumerator? Dissolve(DecorationPoint point)
    {
        if (Tables.GetAllDecorationData().GetValueOrDefault(mOriginalDecorationId) is not { } old)
            return null;
        return (point.PointId, GetGarageMaterialGroup(old.materialGroup)) switch
        {
            (GarageDef.WALL_ID, { } group) => garageWallAnimation.PlayAnimation(group),
            (GarageDef.FLOOR_ID, { } group) => DissolveFloor(point, old, group),
            _ => null,
        };
    }

    /// <summary>Leaves the old floor its own rug until it is gone, so that the new rug comes with its sparkle.</summary>
    IEnumerator DissolveFloor(DecorationPoint point, GarageDecorationData old, GarageMaterialGroup oldLook)
    {
        var oldRug = CreateObject(point, old);
        point.ShowObject(false);
        yield return garageWallAnimation.PlayFloorAnimation(oldLook);
        oldRug?.DestroyNow();
        point.ShowObject(true);
    }
}
