namespace Zanth.Common;

public sealed class CommonGuideHandPanelData : UIPanelData
{
    /// <summary>The position of the fingertip.</summary>
    public Vector3 HandPosition;
    public bool ShowHand = true;

    /// <summary>Where an arrow stays when the window is resized.</summary>
    public Transform? Target;
}

/// <summary>A tutorial hand that points at a button without blocking input.</summary>
public sealed class CommonGuideHandPanel : UIPanel
{
    public Transform GuideHand = null!;

    /// <summary>What is seen at the point: the hand, or an arrow in its place.</summary>
    public SceneObject handIcon = null!,
        arrowIcon = null!;

    Transform? target;
    UIPanel? targetPanel;

    protected override void OnOpen(IUIData? uiData)
    {
        if (uiData is not CommonGuideHandPanelData data)
            return;
        GuideHand.Position = data.HandPosition;
        target = data.Target;
        handIcon.SetActive(data.ShowHand);
        arrowIcon.SetActive(!data.ShowHand);
    }

    /// <summary>The hand rests while a question lies over its button, which cannot be pressed then.</summary>
    protected override void OnUpdate()
    {
        if (State != PanelState.Closed)
            GuideHand.Object.SetActive(!UIRoot.Instance.HasSheetAbove(targetPanel.IsAlive() ? targetPanel : this));
    }

    protected override void OnResize()
    {
        if (target.IsAlive())
            GuideHand.Position = arrowIcon.ActiveSelf ? target.Position : LowerEdgeOf(target);
    }

    /// <summary>Shows the hand on the target, where it stays when the window is resized. An open hand goes on with its motion.</summary>
    public static void PointAt(Transform target)
    {
        if (!UIKit.IsOpen(UICfg.CommonGuideHandPanel))
            UIKit.OpenPanel(
                UICfg.CommonGuideHandPanel,
                UILevel.TruckGuideOrStory,
                uiData: new CommonGuideHandPanelData { HandPosition = LowerEdgeOf(target) }
            );
        if (UIKit.GetPanel(UICfg.CommonGuideHandPanel) is not CommonGuideHandPanel shown)
            return;
        shown.target = target;
        shown.targetPanel = target.Object.GetInParents<UIPanel>();
        shown.GuideHand.Position = LowerEdgeOf(target);
    }

    /// <summary>Returns a point at the lower edge, where the finger covers neither label nor price.</summary>
    static Vector3 LowerEdgeOf(Transform target)
    {
        const float Inside = .06f;
        return target is RectTransform { Area: var area }
            ? target.ToWorldPoint(new((area.Min.X + area.Max.X) / 2, float.Lerp(area.Min.Y, area.Max.Y, Inside), 0))
            : target.Position;
    }

    public static void HideWeakGuide() => UIKit.ClosePanel(UICfg.CommonGuideHandPanel);
}
