namespace Zanth.Common;

public sealed class CommonGuideHandPanelData : UIPanelData
{
    /// <summary>The position of the fingertip.</summary>
    public Vector3 HandPosition;
    public bool ShowHand = true;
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
            GuideHand.Position = PlaceOn(target, handIcon.ActiveSelf);
    }

    /// <summary>
    /// Shows the hand, or an arrow in its place, on the target, where it stays when the window is resized. An open hand goes on with its motion.
    /// </summary>
    public static void PointAt(Transform target, bool showHand = true)
    {
        if (!UIKit.IsOpen(UICfg.CommonGuideHandPanel))
            UIKit.OpenPanel(
                UICfg.CommonGuideHandPanel,
                UILevel.TruckGuideOrStory,
                uiData: new CommonGuideHandPanelData { HandPosition = PlaceOn(target, showHand), ShowHand = showHand }
            );
        if (UIKit.GetPanel(UICfg.CommonGuideHandPanel) is not CommonGuideHandPanel shown)
            return;
        shown.target = target;
        shown.targetPanel = target.Object.GetInParents<UIPanel>();
        shown.GuideHand.Position = PlaceOn(target, showHand);
    }

    /// <summary>Returns the point for an arrow, or one at the lower edge, where the hand's finger covers neither label nor price.</summary>
    static Vector3 PlaceOn(Transform target, bool showHand)
    {
        const float Inside = .06f;
        return showHand && target is RectTransform { Area: var area }
            ? target.ToWorldPoint(new((area.Min.X + area.Max.X) / 2, float.Lerp(area.Min.Y, area.Max.Y, Inside), 0))
            : target.Position;
    }

    public static void HideWeakGuide() => UIKit.ClosePanel(UICfg.CommonGuideHandPanel);
}
