namespace Zanth.Game;

/// <summary>A counter for any prop. A gem counter stays hidden until the player has gems or has unlocked the garage.</summary>
public sealed class WidgetProp : PropCounter
{
    public GamePropId propId = GamePropId.Gem;

    protected override GamePropId Prop => propId;

    public override void InitShow()
    {
        base.InitShow();
        if (propId == GamePropId.Gem)
            Object.SetActive(Shown > 0 || GarageDataQuery.InstanceZanth.IsGarageUnlock());
    }

    public void OnGemClick() => UIKit.OpenPanel(UICfg.GemTipPanel);
}
