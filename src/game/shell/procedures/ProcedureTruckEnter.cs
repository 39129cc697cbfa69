namespace Zanth;

/// <summary>The state in which the player is in the truck hall, the game's hub.</summary>
public sealed class ProcedureTruckEnter(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    /// <summary>With no more than this left of the season, the race hall is not opened again after a race.</summary>
    const int LastRaceSeconds = 3;

    public bool ToGame,
        ToTruckOutside,
        ToRestartLoad,
        ToRace;

    /// <summary>Whether the player has just returned from a race.</summary>
    public bool FromRace;
    public DealEntrance ToDealEntrance = DealEntrance.HallPlay_NewDeal;

    public override bool IsLeavingForGame => ToGame;

    public override void GoTo(ProcedureState next, DealEntrance entrance)
    {
        if (next == ProcedureState.GameEnter)
            RequestEnterGame(entrance);
        ToTruckOutside |= next == ProcedureState.TruckOutsideEnter;
        ToRace |= next == ProcedureState.RaceEnter;
        ToRestartLoad |= next == ProcedureState.RestartLoad;
    }

    /// <summary>Requests the transition from the hall to the game.</summary>
    public void RequestEnterGame(DealEntrance dealEntrance)
    {
        ToDealEntrance = dealEntrance;
        ToGame = true;
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        UIRoot.Instance.RollerDoor.Close(InThisVisit(ChangeScene));
    }

    void ChangeScene()
    {
        BlockBanner(); // The hall has no room for it. The table would be seen to take its place if it went before the door is down.
        SceneComponent.Instance.RemoveCurSceneUIForms();
        BlockController.instance.ExitBlockGame();
        SceneComponent.Instance.SwitchSceneAsync(
            SceneRes.Truck,
            InThisVisit(() =>
            {
                SetUpHall();
                this.SendEvent(new SceneChangeCompleteEvent(SceneRes.Truck));
            })
        );
    }

    void SetUpHall()
    {
        Engine.Input.AllowsMultiTouch = true;
        GameQuality.InstanceZanth.Set3DRender();
        UIRoot.Instance.AnimationOn.Object.Get<PropFly>()?.Init();
        // Entering the hall leaves the game, so the next start of the program opens the hall.
        var game = this.GetModel<GameModel>();
        game.isCanRecoverGame = false;
        game.SaveIsCanRecoverGame();
        if (Engine.Objects.FindFirst<GameInstance>() is { } table)
            table.Object.SetActive(false);
        // A vehicle that is chosen but has not driven in yet needs no second choice.
        bool needsVehicle = CommonQuery.instance.IsNewUserFirstEnterGame() && TruckDataQuery.InstanceZanth.GetUnlockTruckCount() == 0;
        if (!needsVehicle || !OfferFirstVehicle())
            TruckManager.InstanceZanth.Init(InThisVisit(OnFinish), addressPopPanel: !FromRace);
    }

    /// <returns>Whether there is a choice to make. A single vehicle is simply taken.</returns>
    bool OfferFirstVehicle()
    {
        switch (TruckDataQuery.InstanceZanth.GetFirstTruckNeedSelectGroup())
        {
            case []:
                CommonTipPanel.ShowTip("vehicles_next");
                return false;
            case [var only]:
                TruckDataController.InstanceZanth.SetTruckIndexCommand(only);
                return false;
            default:
                TruckManager.InstanceZanth.SelectTruckInit(InThisVisit(OnFinish));
                return true;
        }
    }

    void OnFinish()
    {
        if (ConsumeFlag(ref FromRace))
            ReturnToRaceHall();
        GameQuality.InstanceZanth.CheckRenderTextureIsAllBlack();
        if (Garage.GarageDataQuery.InstanceZanth.IsGarageUnlock())
            Garage.GarageManager.InstanceZanth?.PrepareRoom();
        UIRoot.Instance.RollerDoor.Open();
    }

    void ReturnToRaceHall()
    {
        var race = this.GetModel<Race.RaceModel>();
        if (race.PlayerRaceData == null)
            return; // The race has said why.
        if (race.GetRaceLeftTime() > LastRaceSeconds)
        {
            Race.RaceHallManager.Instance.Enter();
            return;
        }
        race.PlayerRaceData = null;
        CommonTipPanel.ShowTip("DragRace_leaderboard_tips");
    }

    protected override void OnUpdate()
    {
        if (ConsumeFlag(ref ToGame))
        {
            mFSM.ChangeState(ProcedureState.GameEnter);
            if (mFSM.CurrentState is ProcedureGameEnter game)
                game.DealEntrance = ToDealEntrance;
        }
        if (ConsumeFlag(ref ToTruckOutside))
            mFSM.ChangeState(ProcedureState.TruckOutsideEnter);
        if (ConsumeFlag(ref ToRace))
            mFSM.ChangeState(ProcedureState.RaceEnter);
        if (ConsumeFlag(ref ToRestartLoad))
            mFSM.ChangeState(ProcedureState.RestartLoad);
    }

    protected override void OnExit()
    {
        base.OnExit();
        TruckManager.InstanceZanth.EndVisit();
        UIRoot.Instance.AnimationOn.Object.Get<PropFly>()?.UnSubScribeEvent();
    }
}
