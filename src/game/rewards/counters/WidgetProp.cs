namespace Zanth.Game;

/// <summary>A counter for any prop. A gem counter stays hidden until the player has gems or has unlocked the garage.</summary>
public sealed class WidgetProp : PropCounter
{
    public GamePropId propId = GamePropId.Gem;
    bool waitsForGems;

    public override GamePropId Prop => propId;

    public override void InitShow()
    {
        base.InitShow();
        if (propId != GamePropId.Gem)
            return;
        waitsForGems = Held == 0 && !GarageDataQuery.InstanceZanth.IsGarageUnlock();
        Object.SetActive(!waitsForGems);
    }

    protected override void CatchUp(bool isSmooth)
    {
        base.CatchUp(isSmooth);
        if (waitsForGems && Landed > 0)
            InitShow();
    }

    public void OnGemClick()
    {
        // Nothing brings or takes gems any more once the garage has everything.
        if (GarageDataQuery.InstanceZanth.IsGarageComplete())
            CommonTipPanel.ShowTip("garage_complete");
        else
            UIKit.OpenPanel(UICfg.GemTipPanel);
    }
}
