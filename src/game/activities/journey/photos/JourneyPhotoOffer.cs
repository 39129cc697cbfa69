namespace Zanth.Common;

/// <summary>Shows the photo that the player won last. For an advert it becomes the table's background and the backs of the cards.</summary>
public sealed class JourneyPhotoOffer : Component, ICanGetModel, ICanSendEvent
{
    const AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth Place = AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.SetPushMapPhotoAdBg;

    /// <summary>The button, which the template hides.</summary>
    public SceneObject offer = null!;
    public Image picture = null!;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    protected override void OnStart()
    {
        string photo = Journey.curPushMapBgId;
        if (!Journey.HasWon(photo) || Journey.playerTempPushMapThemeId.Value == photo)
            return;
        PushMapImageLoadManager.instance.LoadSprite(photo, PushMapImageType.Photo, new(photo, picture.Object));
        GameAdController.Instance.CheckCanShowAdLocation(Place, new((canShow, _, _) => offer.SetActive(canShow), this));
    }

    public void OnClickPhoto() => GameAdController.Instance.ShowRewardAd(Place, PutOnTable);

    /// <summary>The panel may have closed during the advert.</summary>
    void PutOnTable()
    {
        Journey.playerTempPushMapThemeId.Value = Journey.curPushMapBgId;
        this.SendEvent(new RefreshThemeEvent());
        CommonTipPanel.ShowTip("journey_photo_on_table"); // The page shows nothing of the table.
        if (this.IsAlive())
            offer.SetActive(false);
    }
}
