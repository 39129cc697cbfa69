/*
 * Shows one hidden picture in the list and acts on a tap on it. Init stores the id and its config,
 * which the other methods read, and derives what is visible from StripDataQuery; an empty id makes
 * the cell that announces more pictures. A tap goes through OnViewOrPlayBtnClick, which chooses
 * between waiting, unlocking, downloading, viewing and playing. After a rewarded advert the tap is
 * repeated on the cell that shows the picture by then. Play makes the picture the current one and
 * asks for a deal.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Common;

/// <summary>One cell of the list of hidden pictures.</summary>
public sealed partial class StripItem : Component, ICanGetModel, ICanSendEvent
{
    const string CountColor = "#e15b27";

    public Image img_icon = null!,
        img_bare = null!;
    public Text text_title = null!,
        text_tip = null!;
    public Transform ctn_allCloth = null!;
    public SceneObject img_shut = null!,
        img_lock = null!,
        img_redPoint = null!,
        img_complete = null!,
        btn_play = null!,
        btn_view = null!,
        btn_unlock = null!,
        btn_picture = null!,
        img_viewOrAd = null!;

    /// <summary>It fills the icon's frame in place of the icon, which shows the picture with its layers.</summary>
    public SceneObject ctn_bare = null!;

    string stripId = "";
    StripConfigData config = new();

    static StripDataQuery Query => StripDataQuery.instance;
    /// <summary>
    /// The query gives the wins that are still missing, so 0 or less means reached. The empty id
    /// never counts as reached.
    /// </summary>
    bool IsReached => stripId != "" && Query.GetStripLevelReachNeedLevelCountQuery(stripId) <= 0;

    /// <summary>A finished picture with layers can only be looked at; one with hidden items can be played again.</summary>
    bool IsForViewing => Query.IsStripCompleteQuery(stripId) && !config.IsExplore;

    /// <param name="isNew">Whether the player has not seen the picture before this visit to the list.</param>
    public void Init(string id, bool isNew)
    {
        stripId = id;
        // The empty id gets a default config, so the methods below need no null check.
        config = stripId == "" ? new() : StripFunc.instance.GetStripConfigData(stripId);
        // Set before the sprites, because both choices below read its state. A finished picture
        // whose bundle still has to be downloaded keeps its icon.
        ctn_bare.SetActive(Query.IsStripCompleteQuery(stripId) && !NeedsDownload);
        // The layers on the icon would shine through the bare picture while the list fades.
        if (ctn_bare.ActiveSelf)
            img_icon.Sprite = StripFunc.FrameSprite;
        else
            StripFunc.instance.SetStripIcon(IsReached ? stripId : "", img_icon);
        img_bare.Sprite = ctn_bare.ActiveSelf ? StripFunc.BareSprite(config) : null;
        text_title.Value = stripId == "" ? Localization_Zanth.GetString_Zanth("coming_soon") : StripFunc.TitleOf(stripId);
        img_shut.SetActive(!IsReached);
        img_lock.SetActive(!IsReached && stripId != "");
        img_complete.SetActive(Query.IsStripCompleteQuery(stripId));
        text_tip.Value = IsReached ? "" : Tip();
        RefreshSlots();
        RefreshButtons();
        InitDownload();
        // The mark follows the caller's flag and not the stored point, which the next call clears.
        // So it stays when the open list fills its cells again.
        img_redPoint.SetActive(isNew);
        StripDataController.instance.ClearStripRedPointCommand(stripId);
    }

    string Tip()
    {
        if (stripId == "")
            return Localization_Zanth.GetString_Zanth("reveal_soon_note");
        var ids = StripFunc.instance.GetAllStripId();
        // The first picture has no predecessor, hence the test for an index above 0. While the
        // picture before still misses wins, say 2, this one only says that it is to be unlocked;
        // once that one is reached, this one shows its own missing number.
        if (ids.IndexOf(stripId) is > 0 and var place && Query.GetStripLevelReachNeedLevelCountQuery(ids[place - 1]) > 0)
            return Localization_Zanth.GetString_Zanth("to_be_unlocked");
        int missing = Query.GetStripLevelReachNeedLevelCountQuery(stripId);
        return Localization_Zanth.Format("play_more_game", $"<color={CountColor}>{missing}</color>");
    }

    /// <summary>
    /// With 3 steps, slots 0 to 2 get a sprite and the rest are hidden. Slots beyond StepCount must
    /// not ask the config for a part.
    /// </summary>
    void RefreshSlots()
    {
        ctn_allCloth.Object.SetActive(config.StepCount > 0);
        foreach (var slot in ctn_allCloth.Children)
        {
            int step = slot.Index;
            slot.Object.SetActive(step < config.StepCount);
            if (step < config.StepCount)
                slot.Child(0).Object.Get<Image>()!.Sprite = config.IsExplore
                    ? StripFunc.HiddenSprite(config.ItemTypeOf(step))
                    : StripFunc.ClothSprite(config.changeParts[step]);
        }
    }

    /// <summary>
    /// At most one of view, play and unlock is shown, and none before the picture is reached. A
    /// picture for viewing needs no unlock.
    /// </summary>
    void RefreshButtons()
    {
        bool isUnlocked = Query.IsStripUnlockQuery(stripId);
        btn_view.SetActive(IsReached && IsForViewing);
        btn_play.SetActive(IsReached && !IsForViewing && isUnlocked);
        btn_unlock.SetActive(IsReached && !IsForViewing && !isUnlocked);
        btn_picture.SetActive(IsReached);
        img_viewOrAd.SetActive(config.needAdUnlock == 1);
    }

    /// <summary>
    /// The order of the tests matters. A running download holds everything else up, and a locked
    /// picture goes to Unlock first, which starts the download itself. Viewing and playing come
    /// last, when nothing is left to fetch.
    /// </summary>
    public void OnViewOrPlayBtnClick()
    {
        if (IsDownloading)
            CommonTipPanel.ShowTip("res_downloading");
        else if (!IsForViewing && !Query.IsStripUnlockQuery(stripId))
            Unlock();
        else if (NeedsDownload)
            StartDownload();
        else if (IsForViewing)
            UIKit.OpenPanel(UICfg.StripViewPanel, uiData: new StripViewPanelData { stripId = stripId });
        else
            Play();
    }

    void Unlock()
    {
        // Started before the advert, so that the download can use the time while it runs.
        if (NeedsDownload)
            StartDownload();
        // The cell may show another picture when the advert ends, so the callback keeps the id
        // that was tapped.
        string id = stripId;
        if (config.needAdUnlock == 1)
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.UnlockStripRewardAd, () => OnAdvertReward(id));
        else
        {
            // Without an advert the tap only unlocks, and the player has to tap again to play.
            StripDataController.instance.UnlockStripLevelCommand(id);
            RefreshButtons();
        }
    }

    void OnAdvertReward(string id)
    {
        // Stored before a cell is looked for, so the reward counts even if the list has been
        // closed.
        StripDataController.instance.UnlockStripLevelCommand(id);
        // While the advert ran, the list may have closed, or shown the picture in another cell because the window has changed.
        var cell = UIKit
            .GetPanel(UICfg.StripMainPanel)
            ?.Object.GetAllInChildren<StripItem>()
            .Find(cell => cell.IsActive && cell.stripId == id);
        cell?.RefreshButtons();
        // The picture is unlocked now, so the repeated tap goes on to the download or the deal, or
        // tells that the download is still running.
        cell?.OnViewOrPlayBtnClick();
    }

    /// <summary>Another picture's deal waits meanwhile, with the covers that are off.</summary>
    void Play()
    {
        // Has to be read before SetCurStripLevelCommand, after which the ids would be equal for
        // each picture.
        bool isCurrent = Query.GetCurStripIDQuery() == stripId;
        if (!isCurrent)
            this.GetModel<GameModel>().SetDealAside();
        StripDataController.instance.SetCurStripLevelCommand(stripId);
        this.SendEvent(new ShowHallBgEvent());
        if (isCurrent)
            GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Strip, DealEntrance.HallStripPlay_NewDeal);
        else
            GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Strip, DealEntrance.HallStripPlay_NewDeal);
    }
}
