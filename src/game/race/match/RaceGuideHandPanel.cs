namespace Race.UI;

public sealed class RaceGuideHandPanelData : UIPanelData
{
    public Vector3 handPosition;

    /// <summary>The panel closes after this many seconds. With 0 it stays.</summary>
    public float autoHideTime;
}

/// <summary>A hand that points at a control of the race, and lets touches through.</summary>
public sealed class RaceGuideHandPanel : UIPanel
{
    public Transform guideHand = null!;

    RaceGuideHandPanelData mData = new();

    protected override void OnOpen(IUIData? uiData)
    {
        mData = uiData as RaceGuideHandPanelData ?? mData;
        guideHand.Position = mData.handPosition;
        if (mData.autoHideTime > 0)
            Engine.Tweens.Call(mData.autoHideTime, CloseSelf, this, unscaled: true);
    }
}
