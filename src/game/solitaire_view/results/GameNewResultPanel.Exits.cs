namespace Zanth;

// This part handles the exit buttons. Only the first tap counts, and winnings fly to their counters before the panel closes.

partial class GameNewResultPanel
{
    const float PauseSeconds = .5f,
        PulseScale = 1.05f;

    public SceneObject btn_continue = null!,
        btn_nextLevel = null!,
        btn_return = null!;

    /// <summary>The picture on the button that leads to the next level: cards, or a block puzzle's piece.</summary>
    public Image img_nextLevel = null!;
    public Sprite newPuzzle = null!;

    /// <summary>The vehicle that waits in the hall, on the button that leads there.</summary>
    public Image img_truck = null!;

    /// <summary>The template's picture, which stands for every vehicle.</summary>
    Sprite? anyTruck;

    /// <summary>The parent of the main exit button.</summary>
    public Transform BtnTrans = null!;

    /// <summary>Whether the player has made a choice, after which the buttons are ignored.</summary>
    bool mIsBlockButton;

    void RefreshBtnInfo()
    {
        bool isHallWaiting = Trucks.IsHallWaiting();
        btn_continue.SetActive(isHallWaiting);
        ShowWaitingTruck();
        btn_nextLevel.SetActive(!isHallWaiting);
        btn_return.SetActive(!isHallWaiting && Trucks.IsEveryTruckFinished());
        RefreshAdvert();
    }

    void ShowWaitingTruck()
    {
        anyTruck ??= img_truck.Sprite;
        // A finished vehicle has left the hall, and the next one waits at its door.
        int truck = Trucks.HaveNewTruck() && Trucks.GetNextTruckId() is >= 0 and var next ? next : Trucks.GetCurTruckId();
        // Only the hall can take a picture of a vehicle that was refitted on another computer.
        if (Trucks.GetTruckCompleteStepCount(truck) > 0 && !File.Exists(TruckRenderTexCaptureManager.PathOf(truck)))
            img_truck.Sprite = anyTruck;
        else
            TruckFunc.Instance.SetTruckListAvatar(truck, Trucks.GetTruckListItemState(truck), img_truck);
    }

    /// <summary>Points to the way on, which swells twice and then stands still.</summary>
    void ButtonBreath()
    {
        if (isClicRV || mIsBlockButton)
            return;
        Engine
            .Tweens.Sequence(BtnTrans)
            .Append(BtnTrans.ScaleTo(PulseScale, PulseSeconds))
            .Append(BtnTrans.ScaleTo(1, PulseSeconds))
            .Loop(2)
            .Unscaled();
    }

    void StopPulse()
    {
        Engine.Tweens.Kill(BtnTrans);
        BtnTrans.LocalScale = Vector3.One;
    }

    /// <summary>Continues to the truck hall.</summary>
    public void OnclicContinue() => RunExitOnce(() => FlyThen(() => GoToTruck(mayRefit: true)));

    public void OnclicNextLevel() =>
        RunExitOnce(() =>
            FlyThen(() =>
            {
                StartNextLevel();
                CloseSelf();
            })
        );

    void StartNextLevel()
    {
        if (Game.isInBlockGame)
        {
            BlockController.instance.SetEnterType(EnterBlockLevelType.Result_NewDeal);
            BlockController.instance.OnNewPlayBlockGame();
        }
        else
        {
            GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ResultPanel_NewDeal);
            this.SendEvent(new RefreshStreakEntryIconEvent());
        }
    }

    public void OnClickGoHome(bool fromContinue) =>
        RunExitOnce(() =>
        {
            UIKit.ClosePanel(UICfg.CommonLoseStreakPanel);
            this.SendEvent(new RefreshBgEvent());
            GoToTruck(fromContinue);
        });

    public bool HandlesBackKey => ctn_win.ActiveSelf || ctn_fail.ActiveSelf;

    /// <summary>The back key always leads to the hall, whichever buttons the panel shows.</summary>
    public void OnBackKey() => RunExitOnce(() => FlyThen(() => GoToTruck(mayRefit: ctn_win.ActiveSelf && btn_continue.ActiveSelf)));

    public void OnClickRetry()
    {
        if (!mIsBlockButton)
            DealExit.Leave(DealType.Replay, GameMode.PushMap, DealEntrance.ResultPanel_Replay);
    }

    public void OnClickFreePlay() =>
        RunExitOnce(() =>
        {
            CloseSelf();
            PushMapEntrance.Leave();
        });

    void RunExitOnce(Action go)
    {
        if (mIsBlockButton)
            return;
        mIsBlockButton = true;
        go();
    }

    /// <param name="mayRefit">
    /// Whether the hall may open the refit list. It does so from the second win up to a configured level, as long as something is left to refit.
    /// </param>
    void GoToTruck(bool mayRefit)
    {
        CloseSelf();
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
        int progress = Game.GetLevelProgress();
        if (mayRefit && !Trucks.IsEveryTruckFinished() && progress > 1 && GlobalFunc.instance.GetHomeLevelTimes() >= progress)
            TruckManager.InstanceZanth.NeedOpenRefit = true;
    }

    // ---- flights ----

    /// <summary>Flies the winnings to their counters and then calls back. After an advert they have flown already.</summary>
    void FlyThen(Action finish)
    {
        StopPulse();
        if (isClicRV || won == 0)
            Finish();
        else
        {
            ShowWrenches(won); // The player may have left before the multiplier was shown.
            FlyPrizes(() => After(PauseSeconds, Finish));
        }

        void Finish() => StartRoutine(FinishWhenAllIsTaken(finish));
    }

    /// <summary>Goods that were bought just before the player left may arrive while the winnings fly.</summary>
    static IEnumerator FinishWhenAllIsTaken(Action finish)
    {
        yield return CommonGainRewardPanel.UntilTaken();
        finish();
    }

    void FlyPrizes(Action landed)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        FlyGemEffect();
        FlyWrenchEffect(() =>
        {
            landed();
            block.Release();
        });
    }

    void FlyGemEffect()
    {
        if (gemNode.ActiveSelf)
            Fly(GamePropId.Gem, img_gemTrans, widgetGem, landGems);
    }

    void FlyWrenchEffect(Action landed) => Fly(GamePropId.WrenchToken, img_wrenchTrans, widgetWrenchToken, landWrenches, landed);

    static void Fly(GamePropId prop, Transform from, PropCounter counter, Action land, Action? ended = null) =>
        FlyPropItemController.InstanceZanth.FlyPropItemCommand(
            from.Position,
            counter.img_icon.Position,
            counter.Transform,
            prop,
            flyNum: 5,
            scale: .8f,
            endCallBack: ended,
            landed: () =>
            {
                land();
                GamePropController.instance.SendPropChangeEventCommand(prop, isSmooth: true);
            }
        );
}
