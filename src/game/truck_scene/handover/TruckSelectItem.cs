/*
 * Turns a vehicle id into a picture and a name, and reports a click as an event. TruckSelectPanel
 * clones the item, calls Init and hears that event. The panel then calls back into its items to
 * block clicks, light the chosen one and fade the others.
 */
namespace Zanth;

/// <summary>One vehicle that can be chosen.</summary>
public sealed class TruckSelectItem : Component, ICanSendEvent, IPointerClick
{
    /// <summary>Seconds for which the player sees the choice before the game goes on.</summary>
    const float ChosenSeconds = 1;

    public Image img_truck = null!;
    public LocalizationText_Zanth text_truckName = null!;
    public SceneObject truckSelectItemLight = null!;
    public CanvasGroup canvasGroup = null!;

    public int TruckId { get; private set; }

    public void Init(int truckId)
    {
        TruckId = truckId;
        text_truckName.ChangeKey_Zanth(TruckFunc.Instance.GetTruckNameByTruckId(truckId));
        // The common bundle is tried first, since the vehicle's own bundle may still be missing.
        string shipped = TruckFunc.GetTruckOfferPicture(truckId);
        if (ResLoad_Zanth.InstanceZanth.IsAssetBundleHaveTargetAsset(shipped, AssetBundleRes.CommonAb))
            img_truck.Sprite = Engine.Assets.Load<Sprite>(shipped);
        else
            TruckFunc.Instance.SetTruckListAvatar(truckId, TruckListItemState.UnComplete, img_truck);
    }

    /// <summary>Whoever drags over the picture to turn the vehicle has not chosen it.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (e.IsAtPress)
            OnBtnChooseClick();
    }

    public void OnBtnChooseClick()
    {
        // After a choice the panel turns this off on its items, so a later click sends no second
        // event.
        if (!canvasGroup.TakesHits)
            return;
        AudioKit.PlaySound(AudioRes.TRUCK_SELECT_CLICK);
        new TruckSelectPanelClickTAEvent { clickTruckId = TruckId }.Track();
        this.SendEvent(new TruckSelectCompleteEvent(TruckId, ChosenSeconds));
    }

    public void DisableClick() => canvasGroup.TakesHits = false;

    public void ShowSelectLight() => truckSelectItemLight.SetActive(true);

    /// <summary>
    /// Half the delay: a delay of 1 second fades the item out in 0.5, which leaves the chosen one
    /// alone for the rest.
    /// </summary>
    public void FadeHide(float delayTime) => canvasGroup.FadeTo(0, delayTime / 2);
}
