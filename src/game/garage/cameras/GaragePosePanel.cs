namespace Garage.UI;

/// <summary>A panel that shows a stored camera pose, and lets a developer edit it. Players never see its editing controls.</summary>
public abstract class GaragePosePanel : UIPanel
{
    /// <summary>The surface that keeps drags away from the camera.</summary>
    public SceneObject mask = null!;
    public SceneObject editNode = null!,
        beginEditButton = null!;

    protected static GarageManager Manager => GarageManager.InstanceZanth!;
    static GarageEditorCameraController Editor => Manager.MainPanel!.garageEditorCameraController;

    /// <summary>The pose that the panel shows at the moment.</summary>
    protected abstract GarageCameraData? Pose { get; }

    /// <summary>Replaces the shown pose, or removes it for null, and writes its table.</summary>
    protected abstract void StorePose(GarageCameraData? pose);

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        beginEditButton.SetActive(ConfigFunc.instance.CanSaveSources);
        editNode.SetActive(false);
    }

    public void OnClickBeginEdit()
    {
        Manager.EnterEditMode();
        if (Pose is { } pose)
            Editor.Init(pose);
        beginEditButton.SetActive(false);
        editNode.SetActive(true);
        mask.SetActive(false);
    }

    public void OnClickSaveEdit() => StorePose(Editor.GetCameraData());

    public void OnClickClear() => StorePose(null);

    public void OnClickEditHorizontal() => Editor.Horizontal();

    public void OnClickEditDirection(int direction) => Editor.TurnDirection(direction);
}
