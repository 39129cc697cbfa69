namespace Zanth.Common;

/// <summary>The button on the card table that leads to the hidden pictures, from the moment that the first is reached.</summary>
public sealed class StripEntrance : Component, ICanGetModel
{
    public RectTransform btn_strip = null!;
    public SceneObject img_new = null!;

    protected override void OnEnable() => Refresh();

    protected override void OnUpdate() => Refresh();

    void Refresh()
    {
        var data = this.GetModel<StripModel>().GetCurStripUserData();
        img_new.SetActive(data.haveRedPoint);
        HallEntries.Show(
            this,
            btn_strip.Object,
            data.stripLevelToRedPointData.Count > 0
                && !StripDataQuery.instance.IsPictureDeal
                && !this.GetModel<GameModel>().mGameCardsData.isVictory
        );
    }

    public void OnClickEntrance() => UIKit.OpenPanel(UICfg.HallPanel, uiData: new HallPanelData { showStrip = true });
}
