/*
 * Keeps the advert button and the die in step with what they can give, and handles their clicks.
 * The panel's opening and its event handlers call CheckAdvert and RefreshDiceButton. The die's
 * sprite shows only the last refresh, so a click asks CanOpen again.
 */
namespace Garage.UI;

// This part holds the two ways to gems: the advert and the die.
partial class GarageMainPanel
{
    public SceneObject btnAd = null!;
    public Text textAdGems = null!;
    public SpeechBubble bubble = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;
    public Image diceIcon = null!;
    public Sprite diceSprite = null!,
        diceGraySprite = null!;

    void CheckAdvert() =>
        GemAdvert.Check(
            this,
            canShow =>
            {
                btnAd.SetActive(canShow);
                textAdGems.Value = $"+{GemAdvert.Gems}";
            }
        );

    public void OnClickAd() => GemAdvert.Watch(this, widget_rewardCoupons, btnAd, OnAdvertRewarded);

    void OnAdvertRewarded()
    {
        // The reward may arrive when the panel is already closed or destroyed.
        if (State != PanelState.Closed && this.IsAlive())
            CheckAdvert();
    }

    /// <summary>Tells what the advert pays.</summary>
    public void ShowBubble() => bubble.Show(GarageTexts.WinUpTo(GemAdvert.Gems));

    /// <summary>
    /// Without a manager, null == true is false, so the die turns gray.
    /// </summary>
    public void RefreshDiceButton() =>
        diceIcon.Sprite = GarageManager.InstanceZanth?.DiceManager.CanOpen() == true ? diceSprite : diceGraySprite;

    /// <summary>
    /// The locked tip comes last, so a complete garage gets its own message, and an open tip is not
    /// opened twice.
    /// </summary>
    public void OnDiceButtonClick()
    {
        if (Manager.DiceManager.CanOpen())
            UIKit.OpenPanel(UICfg.GarageDicePanel, UILevel.TruckHallMenu, uiData: new GarageDicePanelData { showBubble = true });
        else if (GarageDataQuery.InstanceZanth.IsGarageComplete())
            CommonTipPanel.ShowTip("garage_complete");
        else if (!UIKit.IsOpen(UICfg.CommonGarageTipPanel))
            UIKit.OpenPanel(UICfg.CommonGarageTipPanel, uiData: new CommonTipData { Text = GarageTexts.DiceLocked() });
    }
}
