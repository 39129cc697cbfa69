using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;
using Zanth.Game;

namespace Zanth;

// The ways on. The first press counts, and where something was won it flies to its counter before the panel goes.

partial class GameNewResultPanel
{
    const float Rest = .5f,
        Swollen = 1.1f;

    public SceneObject btn_continue = null!,
        btn_nextLevel = null!,
        btn_return = null!;

    /// <summary>Holds the way on that most will take.</summary>
    public Transform BtnTrans = null!;

    /// <summary>The player has decided.</summary>
    bool mIsBlockButton;

    void RefreshBtnInfo()
    {
        bool isHallWaiting = Trucks.IsHallWaiting();
        btn_continue.SetActive(isHallWaiting);
        btn_nextLevel.SetActive(!isHallWaiting);
        btn_return.SetActive(!isHallWaiting && Trucks.IsEveryTruckFinished());
        RefreshAdvert();
    }

    void ButtonBreath()
    {
        if (isClicRV || mIsBlockButton)
            return;
        Engine.Tweens.Sequence(BtnTrans).Append(BtnTrans.ScaleTo(Swollen, Breath)).Append(BtnTrans.ScaleTo(1, Breath)).Loop(-1).Unscaled();
    }

    void StopBreathing()
    {
        Engine.Tweens.Kill(BtnTrans);
        BtnTrans.LocalScale = Vector3.One;
    }

    /// <summary>To the truck.</summary>
    public void OnclicContinue() => Decide(() => FlyThen(() => GoToTruck(mayRefit: true)));

    public void OnclicNextLevel() =>
        Decide(() =>
            FlyThen(() =>
            {
                GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ResultPanel_NewDeal);
                CloseSelf();
            })
        );

    public void OnClickGoHome(bool fromContinue) =>
        Decide(() =>
        {
            this.SendEvent(new RefreshBgEvent());
            GoToTruck(fromContinue);
        });

    /// <summary>After a win the hall is always in reach, whichever way on the sheet offers.</summary>
    public bool HandlesBackKey => ctn_win.ActiveSelf;

    public void OnBackKey() => Decide(() => FlyThen(() => GoToTruck(mayRefit: btn_continue.ActiveSelf)));

    /// <summary>A lost deal again.</summary>
    public void OnClickRetry() =>
        Decide(() =>
        {
            GameDataDealController.instance.AskDeal(DealType.Replay, GameMode.PushMap, DealEntrance.ResultPanel_Replay);
            this.GetModel<PushMapActivityModel>().IsTaskEnd.Value = false;
            CloseSelf();
        });

    void Decide(Action go)
    {
        if (mIsBlockButton)
            return;
        mIsBlockButton = true;
        go();
    }

    /// <param name="mayRefit">The player finds the list of refits open, from the second win up to the level that the settings name.</param>
    void GoToTruck(bool mayRefit)
    {
        CloseSelf();
        if (ProcedureManager.Instance.CurrentState is ProcedureGameEnter place)
            place.ToTruck = true;
        int progress = Game.GetLevelProgress();
        if (mayRefit && progress > 1 && GlobalFunc.instance.GetHomeLevelTimes() >= progress)
            TruckManager.InstanceZanth.NeedOpenRefit = true;
    }

    // ---- flights ----

    /// <summary>After an advert everything has flown already.</summary>
    void FlyThen(Action finish)
    {
        StopBreathing();
        if (isClicRV || won == 0)
            finish();
        else
            FlyPrizes(() => After(Rest, finish));
    }

    void FlyPrizes(Action landed)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        if (widgetGem.Object.ActiveSelf)
            Fly(GamePropId.Gem, img_gemTrans, widgetGem);
        Fly(
            GamePropId.WrenchToken,
            img_wrenchTrans,
            widgetWrenchToken,
            () =>
            {
                landed();
                block.Release();
            }
        );
    }

    static void Fly(GamePropId prop, Transform from, PropCounter counter, Action? landed = null) =>
        FlyPropItemController.InstanceZanth.FlyPropItemCommand(
            from.Position,
            counter.img_icon.Position,
            counter.Transform,
            prop,
            flyNum: 5,
            scale: .8f,
            endCallBack: landed,
            landed: () =>
                GamePropController.instance.SendPropChangeEventCommand(
                    prop,
                    isSmooth: true,
                    isOnlyText: true,
                    counter.Shown,
                    GamePropQuery.instance.GetGamePropCountQuery(prop)
                )
        );
}
