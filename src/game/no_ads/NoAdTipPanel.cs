namespace Zanth.Common;

/// <summary>Tells a player who has no-ads that rewarded adverts remain, before one begins.</summary>
public sealed class NoAdTipPanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    /// <summary>Goes on to the advert.</summary>
    [Runtime]
    public Action? WatchAdCall { get; set; }

    public void OnToggleValueChanged(bool neverAgain) => this.GetModel<UserModel>().ShowAdTipPanelWithNoAd.Value = !neverAgain;

    public void OnClickWatch()
    {
        CloseSelf();
        WatchAdCall?.Invoke();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
