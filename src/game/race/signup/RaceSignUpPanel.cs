/*
 * Drives the sign-up for a race season, from the countdown through the choice of a truck to the
 * server's answer. OnOpen stores the season, and paging, drawing and signing up read its offers
 * through one shared index. SetTruck redraws the panel for an offer and leaves the picture to a
 * routine, which may first render the player's own truck. SignUp sends the choice, refreshes the
 * season, and then starts the way into the race hall or has the race button ask again.
 */
using TruckOffer = Race.RaceBaseInfo.SignUpInfo.TruckData;

namespace Race.UI;

public sealed class RaceSignUpPanelData : UIPanelData
{
    public RaceBaseInfo? raceBaseInfo;
}

/// <summary>Lets the player page through the season's trucks, and sign one of them up for the whole season.</summary>
public sealed class RaceSignUpPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const string UnlockConditionKey = "DragRace_carunlockcondition";
    const int Closed = 1,
        SignedUp = 2;

    public TimerComponent timerComponent_leftTime = null!;
    public Image img_truck = null!,
        img_background = null!,
        img_button = null!;
    public Material mat_grayScale = null!;
    public Sprite sprite_grayButton = null!,
        sprite_normalButton = null!;
    public Color color_grayButton;
    public Text text_truckName = null!,
        text_button = null!;
    public LocalizationText_Zanth text_note = null!;

    /// <summary>Names the player's finished vehicles that cannot race.</summary>
    public Text text_absent = null!;
    public SceneObject ctn_new = null!,
        ctn_new_download = null!,
        ctn_download = null!,
        ctn_lock = null!;

    /// <summary>It takes all touches while a picture is rendered.</summary>
    public SceneObject ctn_mask = null!;

    readonly RaceTruckPictures pictures = new();
    RaceSignUpPanelData mData = new();
    /// <summary>
    /// Only SetTruck writes this index into Offers, and only after it has found an offer there.
    /// </summary>
    int mCurrentTruckIndex;
    Routine? picturing,
        signUp;

    RaceModel Model => this.GetModel<RaceModel>();
    /// <summary>
    /// A missing season, sign-up or truck list reads as an empty list, so callers test for a count
    /// or an element.
    /// </summary>
    List<TruckOffer> Offers => mData.raceBaseInfo?.signupinfo?.trucklist ?? [];

    protected override void OnOpen(IUIData? uiData)
    {
        if (uiData is not RaceSignUpPanelData { raceBaseInfo: { } info } data)
            return;
        mData = data;
        timerComponent_leftTime.InitTimerComponent(
            Model.GetRaceLeftTime(),
            OnSeasonEnd,
            overrideFormat: static seconds =>
                Localization_Zanth.Format(
                    "label_and_value",
                    Localization_Zanth.GetString_Zanth("DragRace_racestart_time"),
                    LocalTimes.Remaining(seconds)
                )
        );
        // The countdown already runs here, so the panel also closes at the season's end when there
        // is no sign-up data.
        if (info.signupinfo is not { showtruckid: var firstShown })
            return;
        ShowAbsent();
        SetTruck(Offers.FindIndex(offer => offer.truckid == firstShown));
        new RaceWeeklyRaceJoinPopupTAEvent
        {
            playerpreviousranking = Math.Max(0, info.lastracing?.rankinfo?.rank ?? 0),
            competitiontheme = $"{firstShown}",
            seasonTimeRange = info.SeasonTimeRange,
        }.Track();
    }

    /// <summary>The pictures are released only now, because the panel still shows them while it closes.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        pictures.Dispose();
    }

    void ShowAbsent()
    {
        // With trucks 3, 5 and 8 finished and 5 on offer, 3 and 8 are named. If none is left over,
        // the label is dropped too.
        var absent = TruckDataQuery.InstanceZanth.GetCompleteTruckIdList().Except(Offers.Select(static offer => offer.truckid));
        string names = string.Join(" · ", absent.Select(TruckFunc.Instance.GetTruckTitle));
        text_absent.Value =
            names == ""
                ? ""
                : Localization_Zanth.Format("label_and_value", Localization_Zanth.GetString_Zanth("race_signup_absent"), names);
    }

    void OnSeasonEnd()
    {
        CloseSelf();
        CommonTipPanel.ShowTip("DragRace_leaderboard_tips");
        this.SendEvent(new RaceSeasonEndEvent());
    }

    // ---- paging ----

    public void OnClickNext() => Page(+1);

    public void OnClickPrevious() => Page(-1);

    void Page(int by)
    {
        // Adding the count keeps the sum from going negative, because % keeps the sign. With five
        // offers, stepping back from 0 gives (0 - 1 + 5) % 5 = 4, and stepping on from 4 gives 10
        // % 5 = 0. An empty list would divide by zero.
        if (Offers.Count > 0)
            SetTruck((mCurrentTruckIndex + by + Offers.Count) % Offers.Count);
    }

    void SetTruck(int index)
    {
        // An index outside the list, such as the -1 of a search without a match, leaves the panel
        // as it was.
        if (Offers.ElementAtOrDefault(index) is not { } offer)
            return;
        mCurrentTruckIndex = index;
        var trucks = TruckDataQuery.InstanceZanth;
        // A locked truck counts neither as new nor as waiting for a download. An unlocked one that
        // is unplayed and needs its download shows ctn_download and ctn_new_download, but not
        // ctn_new.
        bool isKnown = TruckFunc.Instance.HaveTargetTruck(offer.truckid),
            isLocked = offer.unlock == 0,
            needsDownload = !isLocked && trucks.IsNeedTruckAssetBundleUpdateQuery(offer.truckid),
            isNew = !isLocked && offer.alreadyplay == 0;
        img_truck.Material = isLocked ? mat_grayScale : null;
        img_background.Material = img_truck.Material;
        ctn_lock.SetActive(isLocked);
        ctn_download.SetActive(needsDownload);
        ctn_new.SetActive(isNew && !needsDownload);
        ctn_new_download.SetActive(isNew && needsDownload);
        img_button.Sprite = isLocked ? sprite_grayButton : sprite_normalButton;
        text_button.ColorOverride = isLocked ? color_grayButton : null;
        text_truckName.Value = isKnown ? TruckFunc.Instance.GetTruckTitle(offer.truckid) : "";
        text_note.ChangeKey_Zanth(isLocked ? UnlockConditionKey : "race_signup_note");
        // This has to follow the change of key, so that the late notice is the text that remains.
        // A locked truck keeps its unlock condition.
        if (!isLocked && mData.raceBaseInfo?.signupinfo is { IsLateForPrize: true } season)
            text_note.Value = Localization_Zanth.Format("race_signup_late", season.prizecups, season.reachablecups);
        // A routine still waiting to render could otherwise put the previous truck's picture over
        // this one. The new routine sets the mask and the image's visibility itself, so a stopped
        // one leaves nothing blocked or hidden.
        picturing?.Stop();
        picturing = StartRoutine(
            SetTruckImage(offer.truckid, isKnown ? trucks.GetTruckListItemState(offer.truckid) : TruckListItemState.Lock)
        );
    }

    IEnumerator SetTruckImage(int truckId, TruckListItemState state)
    {
        var trucks = TruckDataQuery.InstanceZanth;
        bool isOwn = state != TruckListItemState.Lock && trucks.GetTruckUserData(truckId) != null;
        // Rendering needs up-to-date truck content, and is done only if the stored picture is
        // missing or older than the last refit.
        bool renders = isOwn && !trucks.IsNeedTruckAssetBundleUpdateQuery(truckId) && pictures.NeedsRender(truckId);
        ctn_mask.SetActive(renders);
        if (renders)
        {
            img_truck.Enabled = false; // The old picture shows the truck as it was before its last change.
            // Rendering stalls a frame, which would show in the opening animation.
            yield return Wait.For(() => !Engine.Tweens.IsMoving(scaleContainer!));
            // A successful write drops the cached sprite, so ShowPicture reads the new file. If
            // nothing was written, it falls back to the earlier picture or the built-in one.
            Guard.Run($"The picture of truck {truckId}", () => pictures.LoadTruckAndSaveTextureToPersistence(truckId));
            ctn_mask.SetActive(false);
            img_truck.FadeTo(1, PanelOpenFade.FadeSeconds).From(0).Unscaled();
        }
        ShowPicture();

        void ShowPicture()
        {
            img_truck.Sprite = (isOwn ? pictures.GetTruckPersistenceSprite(truckId) : null) ?? RaceTruckPictures.BuiltIn(truckId, state);
            img_truck.Enabled = img_truck.Sprite != null;
        }
    }

    // ---- signing up ----

    public void OnClickRace()
    {
        if (Offers.ElementAtOrDefault(mCurrentTruckIndex) is not { } offer || signUp is { IsOver: false })
            return;
        if (offer.unlock == 1)
            signUp = StartRoutine(SignUp(mData.raceBaseInfo!, offer.truckid));
        else
            CommonTipPanel.ShowTip(UnlockConditionKey);
    }

    IEnumerator SignUp(RaceBaseInfo raceBaseInfo, int truckId)
    {
        var hall = RaceHallManager.Instance;
        // Closing the panel now would end this routine halfway.
        var block = UIRoot.Instance.BlockClicks(this);
        var call = RaceServer.SignUp(truckId);
        yield return RaceServer.WhileWaitPanelShows(call);
        // An accepted sign-up whose season refresh fails leaves this false, and so ends like a
        // refused one.
        bool isOpen = false;
        if (call.Result.code == WebResultCode.Success)
        {
            if (!this.GetModel<GuideModel>().IsComplete(GuideConst.GUIDE_1008_2))
                new RaceCompleteGuideTAEvent { buttontype = "2", competitiontheme = $"{truckId}" }.Track();
            TrackClosing(raceBaseInfo, truckId, SignedUp);
            // The new collection holds one empty entry for the chosen truck and replaces the
            // records of other trucks. The server has accepted by now, so a refused sign-up costs
            // no records.
            Model.data.records = new() { [truckId] = new() };
            Model.Save();
            RaceTries.Starts = 0; // A match that the last season has left open begins anew, against somebody else.
            yield return RaceServer.WhileWaitPanelShows(hall.UpdateRaceBaseInfo(this, (success, _) => isOpen = success));
        }
        else
        {
            // The player may have signed up with another truck on another device while this panel was open.
            if (call.Result.code == WebResultCode.InvalidParameter)
                yield return RaceServer.WhileWaitPanelShows(
                    hall.UpdateRaceBaseInfo(this, (_, season) => isOpen = season?.signupinfo is { truckid: > 0 })
                );
            // True here means that the refreshed season already names a truck. The hall then opens
            // with that choice, and the local records stay untouched.
            if (isOpen)
                CommonTipPanel.ShowTip("race_truck_elsewhere");
            else
                ErrorCodeHandleManager.Instance.HandleRaceError(call.Result.code, call.Result.reason);
        }

        // After a failure the sign-up may have gone through all the same, so the race button asks the server again.
        if (isOpen)
            hall.StartRoutine(hall.TryEnter());
        else
            this.SendEvent(new RaceUpdateRaceDataFailEvent());
        // TryEnter runs on the hall, so closing this panel does not cut it short.
        block.Release();
        CloseSelf();
    }

    /// <summary>
    /// A successful sign-up closes the panel without this method and tracks itself as SignedUp, so
    /// one closing is not tracked twice.
    /// </summary>
    public void OnClickClose()
    {
        CloseSelf();
        TrackClosing(mData.raceBaseInfo, RaceHallManager.Instance.TruckId, Closed);
    }

    public void OnBackKey() => OnClickClose();

    static void TrackClosing(RaceBaseInfo? season, int truckId, int how) =>
        new RaceSeasonWelcomePopUpClosedTAEvent
        {
            competitiontheme = $"{truckId}",
            seasonwelcomepopupclosedtype = how,
            seasonTimeRange = season?.SeasonTimeRange ?? "",
        }.Track();
}
