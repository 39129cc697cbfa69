using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>
/// The result panel of a deal, with the winnings and the exit buttons. The winnings are granted before it opens and only animated here; the
/// advert's reward is the one thing that it grants.
/// </summary>
public sealed partial class GameNewResultPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>Seconds that the panel's clips take.</summary>
    const float IntroSeconds = 1.35f;

    const float PulseDelaySeconds = 2,
        PulseSeconds = .5f,
        TipFadeSeconds = .1f;

    public SceneObject ctn_win = null!,
        ctn_fail = null!;
    public ClipPlayer ani = null!;
    public LocalizationText_Zanth text_title = null!;

    /// <summary>What the player has. The winnings fly there.</summary>
    public SceneObject counters = null!;
    public WidgetWrenchToken widgetWrenchToken = null!;
    public WidgetProp widgetGem = null!;
    public WidgetRewardCoupons widget_rewardCoupons = null!;

    public Text text_count = null!,
        text_gem_count = null!,
        text_time = null!,
        text_moves = null!,
        text_winStreakCount = null!,
        text_failed = null!;

    /// <summary>The groups that show the wrenches and the gems won.</summary>
    public SceneObject prize = null!,
        gemNode = null!;

    /// <summary>The points from which the wrench and gem icons fly.</summary>
    public Transform img_wrenchTrans = null!,
        img_gemTrans = null!;

    /// <summary>The effect that shows when a multiplier applies to the wrenches.</summary>
    public SceneObject doubleWrenchEffect = null!;
    public CanvasGroup text_allCompletedTip = null!;

    /// <summary>The photo that the level has brought.</summary>
    public SceneObject newPhoto = null!;

    /// <summary>The number of wrenches won. Deals outside the journey win none.</summary>
    int won;

    /// <summary>They let the counters show the winnings, whose icons have arrived.</summary>
    Action landWrenches = null!,
        landGems = null!;

    GameModel Game => this.GetModel<GameModel>();
    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    protected override void OnInit(IUIData? uiData) => this.BlockBanner();

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        bool isWin = uiData is GameResultPanelData { isWin: true };
        if (!isWin)
            this.CloseWithDeal();
        won = isWin ? Game.LevelWrenchForUI : 0;
        counters.SetActive(isWin); // A loss brings nothing.
        ShowCounters(isWin);
        ctn_win.SetActive(false);
        ctn_fail.SetActive(false);
        this.SendEvent(new GameNewResultPanelOpenEvent());
        StartRoutine(Present(isWin));
    }

    /// <summary>Waits out of sight for the advert that may follow a win: the celebration would play unseen behind it.</summary>
    IEnumerator Present(bool isWin)
    {
        if (GameAdController.Instance.IsInterrupting)
        {
            var group = Object.GetOrAdd<CanvasGroup>();
            Engine.Tweens.Kill(group);
            group.Alpha = 0;
            yield return Wait.For(static () => !GameAdController.Instance.IsInterrupting);
            Object.GetOrAdd<PanelOpenFade>().Open();
        }
        AskForAdvert();
        this.AskAgainWithCoupons(() => mIsShowRvBtn, AskForAdvert);
        AudioKit.PlaySound(isWin ? AudioRes.GAME_VECTORY : AudioRes.GAME_LOSE);
        InitializeShowInfo(isWin);
    }

    protected override void OnClose()
    {
        base.OnClose();
        StopPulse();
    }

    /// <summary>Sets the counters to their values from before the win. The flying icons add the winnings.</summary>
    void ShowCounters(bool isWin)
    {
        landWrenches = LeaveOut(GamePropId.WrenchToken, won);
        landGems = LeaveOut(GamePropId.Gem, isWin && Game.GetIsSolitaireGame() ? Game.LevelGemForUI : 0);
        widgetWrenchToken.ShowLanded();
        widgetGem.ShowLanded();
    }

    Action LeaveOut(GamePropId prop, int count)
    {
        var land = RewardsUnderway.instance.Add(new AwardPropInfo(prop, count));
        Hold(prop, land);
        return land;
    }

    void InitializeShowInfo(bool isWin)
    {
        ctn_win.SetActive(isWin);
        ctn_fail.SetActive(!isWin);
        ani.Play(isWin ? "NewGameResultPanel_win" : "NewGameResultPanel_lose");

        if (Game.gameMode == GameMode.PushMap)
            text_title.ChangeKey_Zanth("journey_won");
        text_failed.Value = Localization_Zanth.Format("level_failed", Game.GetLevelProgress() + 1);
        text_time.Value = TimeUtils_Zanth.FormatTwoTime_Zanth(Game.gameDurationTime);
        text_moves.Value = $"{PushMapDataQuery.instance.GetShownMoveCount()}";
        if (Game.isInBlockGame)
            ShowBlockLevel(BlockController.instance.blockModel);
        bool hasStreak = isWin && ActivityQuery.Instance.CheckStreakWinIsRunningQuery();
        // Another count of wins in a row would contradict the streak that the hall and the table show.
        streakRecord.SetActive(hasStreak);
        BlockDuringIntro(hasStreak ? ShowStreak() : IntroSeconds);
        RefreshGemInfo(isWin);
        ShowPhotos(isWin);
        InitRefits(isWin, newPhoto.ActiveSelf ? 1 : resultItems.Count);
        RefreshWrenchInfo();
        text_allCompletedTip.Object.SetActive(Trucks.IsEveryTruckFinished());
        text_allCompletedTip.Alpha = 0;
        text_allCompletedTip.FadeTo(1, TipFadeSeconds).Delay(IntroSeconds).Unscaled();
        RefreshBtnInfo();
        Hear<CloudCopyAppliedEvent>(_ =>
        {
            // Another computer may have done some of them. Further ones would move the buttons away from the hand that is about to press.
            InitRefits(isWin, mItemDatas.Count);
            RefreshBtnInfo();
        });
    }

    /// <summary>Shows the photo that the level has brought. Once every vehicle is finished, the next one is what levels are won for.</summary>
    void ShowPhotos(bool isWin)
    {
        var journey = this.GetModel<PushMapActivityModel>();
        bool isJourney = Game.gameMode == GameMode.PushMap && !Game.isInBlockGame;
        newPhoto.SetActive(isWin && isJourney && journey.HasJustWonPhoto);
        if (isJourney && journey.WinsToNextPhoto is { } wins)
            text_allCompletedTip.Object.Get<LocalizationText_Zanth>()!.Value = Localization_Zanth.Format("journey_next_photo", wins);
    }

    /// <summary>Whoever knows where to go need not watch the win streak to its end.</summary>
    /// <param name="seconds">How long the intro takes with the streak.</param>
    void BlockDuringIntro(float seconds)
    {
        After(IntroSeconds, UIRoot.Instance.BlockClicks(this, keepsClick: true).Release);
        UIRoot.Instance.IgnoreLatePress();
        After(seconds, RevealMultiplier);
        After(Math.Max(seconds, PulseDelaySeconds), ButtonBreath);
    }

    /// <summary>Replaces the words and figures of a deal with those of a block level.</summary>
    void ShowBlockLevel(BlockModel level)
    {
        text_title.ChangeKey_Zanth("journey_won");
        btn_nextLevel.GetInChildren<LocalizationText_Zanth>(inactive: true)!.ChangeKey_Zanth("block_next");
        img_nextLevel.Sprite = newPuzzle;
        // The first puzzles take a single move, and 00:00 would look like a broken clock.
        text_time.Value = TimeUtils_Zanth.FormatTwoTime_Zanth(Math.Max(1, level.PassTime.Value));
        text_moves.Value = $"{level.Moves}";
    }

    void After(float seconds, Action act) => Engine.Tweens.Call(seconds, act, this, unscaled: true);

    // ---- winnings ----

    /// <summary>Shows the wrenches won, at first without their multiplier. After an advert they count up.</summary>
    /// <param name="more">What the advert has added.</param>
    void RefreshWrenchInfo(int more = 0)
    {
        if (!isClicRV)
        {
            ShowWrenches(WithoutMultiplier(won));
            return;
        }
        AudioKit.PlaySound(AudioRes.PROP_FLY);
        ShowSparks();
        ValueTweens.Run(text_count, () => won, ShowWrenches, won + more, CountUpSeconds).Unscaled();
    }

    void ShowWrenches(int count)
    {
        text_count.Value = $"+{count}";
        prize.SetActive(count > 0);
    }

    int WithoutMultiplier(int wrenches) =>
        Game.WrenchRewardMulti.Value is > 0 and var multi ? (int)MathF.Floor(wrenches / multi) : wrenches;

    void RevealMultiplier()
    {
        if (Game.WrenchRewardMulti.Value <= 0 || won == 0 || mIsBlockButton)
            return;
        if (UIKit.OpenPanel(UICfg.BUFF_ADD_EFFECT_PANEL) is not GameBuffAddEffectPanel effect)
            return;
        Hold(effect, effect.CloseSelf);
        var amount = text_count.Transform;
        effect.SetBuffNodePos(amount.ToWorldPoint(new(100, 20, 0)));
        effect.PlayBuffNodeAppearAni(amount.Position, ShowMultiplied);
    }

    void ShowMultiplied()
    {
        // After an advert the amount is already counting up from the multiplied one.
        if (!isClicRV)
            ShowWrenches(won);
        doubleWrenchEffect.SetActive(true);
        AudioKit.PlaySound(AudioRes.DOUBLE_REWARD);
    }

    void RefreshGemInfo(bool isWin)
    {
        if (!Game.GetIsSolitaireGame())
            widgetGem.Object.SetActive(false); // The block puzzle brings none.
        bool hasGems = isWin && Game.LevelGemForUI > 0 && Game.GetIsSolitaireGame();
        gemNode.SetActive(hasGems);
        text_gem_count.Value = $"+{Game.LevelGemForUI}";
    }
}
