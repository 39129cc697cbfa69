namespace Zanth;

/// <summary>Flies the bee across the card table at intervals, until the player has taken her wand or the deal ends.</summary>
public sealed class GameFlyBee : Component, ICanGetModel, ICanSendEvent, IPointerClick, IDrag
{
    /// <summary>The bee needs these seconds for a screen of this half-width, and keeps that speed on any other.</summary>
    const float standardFlyTime_Zanth = 15,
        StandardHalfWidth = 3.6f;

    /// <summary>How far outside the screen a flight begins and ends, in world units.</summary>
    const float Margin = 1.5f;

    /// <summary>The height of the flight, as a part of the screen's half-height.</summary>
    const float Height = -.3f;

    public BeeWings wings = null!;

    /// <summary>Whether the next flight goes from right to left.</summary>
    bool isGo_Zanth = true;

    /// <summary>Whether the bee is waiting or flying.</summary>
    bool inFlyState_Zanth;

    /// <summary>Whether a wait was refused for want of the server's limits, which arrive after the deal.</summary>
    bool awaitsLimits;
    Routine? waiting;
    Tween? flight;

    GameModel Game => this.GetModel<GameModel>();
    bool IsRewardTaken => Game.AlreadyGetFlyBeeReward_Zanth.Value;

    protected override void OnCreate()
    {
        this.Hear<GameTimerStartEvent>(e => OnEnterGameEvent_Zanth(isFirst: e.isFirst));
        this.Hear<KlondikeRecoverGameEvent>(_ => OnEnterGameEvent_Zanth(isFirst: true));
        this.Hear<KlondikeClearCardsEventArgs>(_ => StopFly_Zanth());
        this.Hear<KlondikeGameVictoryEvent>(_ => StopFly_Zanth());
        this.Hear<KlondikeStartAutoCollectionEvent>(_ => StopFly_Zanth());
        this.Hear<KlondikeActiveAutoCollectionEvent>(_ => StopFly_Zanth());
        // Only a new deal brings a new wand; a visit to the hall in the middle of one does not.
        this.Hear<AskCloseMainPanelEvent>(_ => StopFly_Zanth());
        this.Hear<KlondikeDealCardsEventArgs>(_ =>
        {
            Game.AlreadyGetFlyBeeReward_Zanth.Value = false;
            StopFly_Zanth();
        });
        this.Hear<FlyBeeUseMagicWndEvent>(_ => StopFly_Zanth());
        this.Hear<MagnifierStateChangeEvent>(e => OnMagnifierChange(e.active));
        this.Hear<GetFlyBeeServerParamSuccessEvent>(_ => OnLimits());
        this.Hear<LeaveAppEvent>(e =>
        {
            if (e.levelAppType == LevelAppType.RewardAd && inFlyState_Zanth)
                Restart();
        });
        StopFly_Zanth();
    }

    protected override void OnDisable() => StopFly_Zanth();

    // ---- starting and stopping ----

    /// <param name="isFirst">Whether the deal has just begun or been resumed, and the clock has not merely paused.</param>
    void OnEnterGameEvent_Zanth(bool isFirst)
    {
        bool isDue = Game.gameMode == GameMode.PushMap ? isFirst : GameDataRecordController.Instance.IsCountingGameDuration();
        if (isDue && !inFlyState_Zanth)
            Restart();
    }

    void OnMagnifierChange(bool isActive)
    {
        if (isActive)
            StopFly_Zanth();
        else
            Restart();
    }

    void OnLimits()
    {
        if (awaitsLimits)
            Restart();
    }

    void Restart()
    {
        StopFly_Zanth();
        StartDelayFlyAd();
    }

    public void StopFly_Zanth()
    {
        isGo_Zanth = true;
        inFlyState_Zanth = false;
        awaitsLimits = false;
        Engine.Tweens.Kill(this);
        StopDelayFlyAd();
        ResetFlyObj_Zanth();
    }

    void StopDelayFlyAd() => StopRoutine(waiting);

    /// <summary>Hides the bee where her next flight begins.</summary>
    void ResetFlyObj_Zanth()
    {
        wings.Object.SetActive(false);
        RefreshFlyAdPos_Zanth(StartSide);
    }

    bool IsFullyActive() => Enabled && Object.ActiveInHierarchy;

    void StartDelayFlyAd()
    {
        ResetFlyObj_Zanth();
        inFlyState_Zanth = false;
        if (IsRewardTaken || !IsFullyActive() || !AdSdk_Zanth.Instance.IsAdLoaded(AdSdkDef_Zanth.ENUM_AD_TYPE_Zanth.Reward_Zanth))
            return;
        inFlyState_Zanth = GameDataQueryController.instance.CanShowFlyBee();
        awaitsLimits = !inFlyState_Zanth;
        if (inFlyState_Zanth)
            waiting = StartRoutine(DelayFlyAd_Zanth());
    }

    // ---- flying ----

    /// <summary>Whether the bee would be welcome now. A flight behind any panel but the HUD would waste one of the day's few.</summary>
    bool CanFly =>
        Game.gameMode is GameMode.PushMap or GameMode.Strip
        && !Game.mGameCardsData.isVictory
        && StripDataQuery.instance.GetMagnifierStateQuery() < 1
        && UIKit.CountOpenPanels(UILevel.Default) <= 1;

    IEnumerator DelayFlyAd_Zanth()
    {
        yield return Wait.Seconds(Math.Max(1, GameDataQueryController.instance.GetFlyBeeServerParam().FlyAdShowCd));
        if (CanFly && GameDataQueryController.instance.CanShowFlyBee())
            Fly();
        else
            StartDelayFlyAd();
    }

    void Fly()
    {
        bool isLeftwards = isGo_Zanth;
        float start = StartSide;
        isGo_Zanth = !isGo_Zanth;
        RefreshFlyAdPos_Zanth(start);
        wings.Play(isLeftwards);
        float seconds = HalfScreen.X / StandardHalfWidth * standardFlyTime_Zanth;
        flight = ValueTweens.Run(this, () => start, RefreshFlyAdPos_Zanth, -start, seconds).Ease(Ease.Linear).OnComplete(StartDelayFlyAd);
        // In the picture game, a flight there and back counts as one.
        if (Game.gameMode == GameMode.PushMap || isLeftwards)
            this.SendEvent(new WebFlyBeeAddShowCountEvent());
    }

    /// <summary>Half of the visible width and height in world units. It is measured each time, because the window may be resized.</summary>
    static Vector2 HalfScreen => new Vector2(Engine.Screen.Width / Engine.Screen.Height, 1) * MainCameraAdapter.SizeFor(Engine.Screen);

    /// <summary>The side on which the next flight begins, as in <see cref="RefreshFlyAdPos_Zanth"/>.</summary>
    float StartSide => isGo_Zanth ? 1 : -1;

    /// <param name="side">-1 is outside the screen's left edge, and 1 outside its right edge.</param>
    void RefreshFlyAdPos_Zanth(float side) =>
        Transform.Position = new(side * (HalfScreen.X + Margin), HalfScreen.Y * Height, Transform.Position.Z);

    public void OnPointerClick(PointerEvent e) => OnClickFlyAd_Zanth();

    /// <summary>Who drags away from her means the card over which she flies. Who clicks her moves the mouse along with her.</summary>
    public void OnDrag(PointerEvent e)
    {
        if (e.Over != e.Pressed)
            Engine.Input.DragBelow(e, wings.Object.Get<HitBox>()!);
    }

    public void OnClickFlyAd_Zanth()
    {
        if (!GameDataQueryController.instance.CanClickFlyBee())
            return;
        // She sits in her panel now, and flies on from here afterwards.
        flight?.Pause();
        RefreshFlyAdPos_Zanth(1);
        UIKit.OpenPanel(UICfg.GameFlyBeeMagicPanel).Hold(nameof(flight), () => flight?.Play());
    }
}
