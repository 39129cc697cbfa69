namespace Zanth.Game;

/// <summary>The hall's way to the offer of a year without adverts. It stays after a purchase, since a year can be extended.</summary>
public sealed class WidgetAdEntry : Component
{
    protected override void OnCreate() => this.Hear<AdStateChangeEvent>(_ => Object.SetActive(true));

    public void OnClickAdEntry() => UIKit.OpenPanel(UICfg.TemplateNoAdsPopPanel);
}
