namespace Zanth.Game;

/// <summary>The hall's way to the offer of a year without adverts. It stays after a purchase, since a year can be extended.</summary>
public sealed class WidgetAdEntry : Component, ICanGetModel
{
    public SceneObject btn_noAds = null!;

    protected override void OnCreate()
    {
        this.Hear<AdStateChangeEvent>(_ => Refresh());
        this.Hear<TruckMainPanelStartShowEvent>(_ => Refresh());
        Refresh();
    }

    void Refresh() => HallEntries.Show(this, btn_noAds, this.GetModel<ConfigModel>().HasUnaskedAdverts);

    public void OnClickAdEntry() => UIKit.OpenPanel(UICfg.TemplateNoAdsPopPanel);
}
