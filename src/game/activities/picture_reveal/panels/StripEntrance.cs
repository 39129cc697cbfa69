namespace Zanth.Common;

/// <summary>The button on the card table that leads to the hidden pictures, from the moment that the first is reached.</summary>
public sealed class StripEntrance : Component, ICanGetModel
{
    public RectTransform btn_strip = null!;
    public SceneObject img_new = null!;

    protected override void OnEnable() => Refresh();

    protected override void OnUpdate() => Refresh();

    /// <summary>In an upright window the button also gives way when the rightmost column grows down to it.</summary>
    void Refresh()
    {
        var data = this.GetModel<StripModel>().GetCurStripUserData();
        var cards = GameCardPosFunc.instance;
        img_new.SetActive(data.haveRedPoint);
        HallEntries.Show(
            this,
            btn_strip.Object,
            data.stripLevelToRedPointData.Count > 0
                && !StripDataQuery.instance.IsPictureDeal
                && !this.GetModel<GameModel>().mGameCardsData.isVictory
                && (
                    Engine.Screen.IsWide
                    || cards.EndOf(cards.isRightHand ? PilesType.Table7 : PilesType.Table1) > btn_strip.Position.Y + btn_strip.Height / 2
                )
        );
    }

    public void OnClickEntrance() => UIKit.OpenPanel(UICfg.HallPanel, uiData: new HallPanelData { showStrip = true });
}
