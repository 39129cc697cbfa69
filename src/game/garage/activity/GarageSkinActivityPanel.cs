/*
 * Fills itself once per opening from the garage's tables: the progress, the state of the buttons
 * and the contents of the current gear. A claim closes the panel, pays through GearGift and then
 * sends GarageSkinRewardedEvent, on which the garage's widget moves its bar to the next gift.
 * Decorations are presented afterwards in a gift box of their own.
 */
namespace Garage.UI;

/// <summary>Shows how far the next gift is and what it holds, and pays it out.</summary>
public sealed class GarageSkinActivityPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    public Slider progress = null!;
    public Text progressText = null!;
    public Image decorationIcon = null!;

    /// <summary>The pictures and counts of the gift's props. No gift holds more kinds.</summary>
    public List<Image> rewardIcons = [];
    public List<Text> rewardCntTexts = [];

    /// <summary>The title, the words and the button while the gift is still to be earned, and those for a gift that can be claimed.</summary>
    public List<SceneObject> unfinished = [],
        finished = [];

    static GarageFunc Tables => GarageFunc.Instance;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        var (done, needed, gear) = Tables.GetCurSkinGearProgress();
        RefreshProgress(done, needed);
        bool canClaim = Tables.CanClaimGear();
        unfinished.ForEach(part => part.SetActive(!canClaim));
        finished.ForEach(part => part.SetActive(canClaim));
        ShowProps(GearGift.RewardsOf(gear));
        // Only the first decoration is pictured. A gear without any gives a null sprite, and the
        // icon is hidden.
        decorationIcon.Sprite = Tables.GetRewardDecorations(gear) is [var decoId, ..]
            ? ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(Tables.GetDecorationData(decoId).icon)
            : null;
        decorationIcon.Object.SetActive(decorationIcon.Sprite != null);
    }

    void ShowProps(List<AwardPropInfo> props)
    {
        // Runs over the icons and not the props, so that places left unused are switched off. Each
        // icon needs a text at the same index.
        for (int i = 0; i < rewardIcons.Count; i++)
        {
            bool isUsed = i < props.Count;
            rewardIcons[i].Object.SetActive(isUsed);
            rewardCntTexts[i].Object.SetActive(isUsed);
            if (!isUsed)
                continue;
            var (propId, count) = props[i];
            rewardIcons[i].Sprite = PropPictures.Of(propId);
            rewardCntTexts[i].Value = $"<size=160%>{LocalNumbers.Times(count)}";
        }
    }

    public void RefreshProgress(int curNum, int totalNum)
    {
        // The divisor is at least 1, so a total of 0 gives an empty bar instead of a division by
        // zero. 3 of 8 gives .375.
        progress.Fraction = (float)curNum / Math.Max(1, totalNum);
        progressText.Value = $"{curNum}/{totalNum}";
    }

    public void OnClaimBtnClick()
    {
        CloseSelf();
        // Asked again at the click, because GearGift.Grant itself does not check whether the gear
        // may be claimed.
        if (!Tables.CanClaimGear())
            return;
        int gear = Tables.GetGarageSkinActivityUnLockRewardGears();
        // Props and decorations are fetched before Grant marks the gear as rewarded, so the event
        // and the box describe the gift just paid.
        var props = GearGift.RewardsOf(gear);
        var decorations = Tables.GetRewardDecorations(gear);
        GearGift.Grant(gear);
        GarageManager.InstanceZanth?.UpdatePrePoint();
        // Sent after Grant, since the widget reads the current gear anew when it hears this.
        this.SendEvent(new GarageSkinRewardedEvent(props));
        if (decorations.Count > 0)
            UIKit.OpenPanel(UICfg.GarageGainRewardPanel, uiData: new GarageGainRewardPanelData { rewardDecorationList = decorations });
    }

    public void OnPlayBtnClick() => CloseSelf();

    public void OnClickCloseBtn() => CloseSelf();

    public void OnBackKey() => CloseSelf();
}
