using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

public sealed class CommonGuideHandPanelData : UIPanelData
{
    /// <summary>Of the fingertip.</summary>
    public Vector3 HandPosition;
    public bool ShowHand = true;
}

/// <summary>A hand that suggests a button, and is in nobody's way.</summary>
public sealed class CommonGuideHandPanel : UIPanel
{
    public Transform GuideHand = null!;
    public SceneObject handIcon = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        if (uiData is not CommonGuideHandPanelData data)
            return;
        GuideHand.Position = data.HandPosition;
        handIcon.SetActive(data.ShowHand);
    }

    /// <summary>A hand that is there already goes on with its motion.</summary>
    public static void PointAt(Vector3 position)
    {
        if (UIKit.GetPanel(UICfg.CommonGuideHandPanel) is CommonGuideHandPanel shown)
            shown.GuideHand.Position = position;
        else
            UIKit.OpenPanel(
                UICfg.CommonGuideHandPanel,
                UILevel.TruckGuideOrStory,
                uiData: new CommonGuideHandPanelData { HandPosition = position }
            );
    }

    public static void HideWeakGuide() => UIKit.ClosePanel(UICfg.CommonGuideHandPanel);
}
