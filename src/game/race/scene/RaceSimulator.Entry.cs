namespace Race;

// This part builds the two cars and leaves the scene again.
public sealed partial class RaceSimulator
{
    const string NodeTemplate = "prefab/RaceTruckNode.prefab";

    /// <summary>The result panel shows the portraits until it has closed.</summary>
    const float PortraitReleaseSeconds = .5f;

    CarSetting carSetting = null!;

    RaceModel Model => this.GetModel<RaceModel>();

    public void Enter(RaceHallManager raceHallManager)
    {
        mRaceHallManager = raceHallManager;
        StartRoutine(EnterRoutine(raceHallManager.TruckId));
    }

    IEnumerator EnterRoutine(int truckId)
    {
        Model.entryTimesNew.Value++;
        AudioManager.Instance.SetAudioListener(on: false);
        mRaceSetting = RaceFunc.LoadSetting<RaceSetting>(RaceSetting.Path);
        mRaceBotSetting = RaceFunc.LoadSetting<RaceBotSetting>(RaceFunc.BotSettingPath(truckId));
        carSetting = RaceFunc.LoadSetting<CarSetting>(RaceFunc.CarSettingPath(truckId));
        CreateInterface(truckId);
        CreateCars(truckId);
        InitPlayer(truckId);
        // Building a truck is slow, so each gets a frame of its own.
        yield return null;

        var opponentParts = InitOpponent(mOpponentCarController, truckId);
        RaceUIManager.playerProgressBar.Paint(mPlayerCarController.raceCar.truck.RoadColour);
        RaceUIManager.opponentProgressBar.Paint(mOpponentCarController.raceCar.truck.RoadColour, beside: RaceUIManager.playerProgressBar);
        track.Init(Cameras.raceCamera, mPlayerCarController.raceCar.head, mOpponentCarController.raceCar.head);
        Cameras.Init(mPlayerCarController.raceCar, mOpponentCarController.raceCar);
        Cameras.StartScene();
        RaceResultPanel.OpenBothHidden();
        RaceRenderTextureManager.Instance.GetRaceRenderTexture(
            mPlayerCarController.raceCar.truck.raceComponent,
            mOpponentCarController.raceCar.truck.raceComponent
        );
        TrackEntry(truckId, opponentParts);
    }

    void CreateInterface(int truckId)
    {
        RaceUIManager = RaceTemplates.Create(nameof(RaceUIManager), parent: null).Get<RaceUIManager>()!;
        RaceUIManager.RaceSimulator = this;
        RaceUIManager.playerProgressBar.Init(truckId);
        RaceUIManager.opponentProgressBar.Init(truckId);
    }

    void CreateCars(int truckId)
    {
        var template =
            TruckFunc.GetTruckAsset<SceneObject>(truckId, NodeTemplate)
            ?? throw new FileNotFoundException($"Truck {truckId} cannot race: it has no {NodeTemplate}.");
        mRaceNode = template.Instantiate().Get<RaceNode>()!;
        mPlayerCarController = mRaceNode.carNode.Child(0).Object.Get<RaceCarController>()!;
        mOpponentCarController = mPlayerCarController.Instantiate(mRaceNode.carNode);
        mOpponentCarController.Name = "OpponentCar";
        // Until it is built, it would stand in the player's lane in its rust.
        mOpponentCarController.Object.SetActive(false);
    }

    void InitPlayer(int truckId)
    {
        var car = mPlayerCarController;
        car.IsPlayer = true;
        car.raceCar.truck.InitTruck(truckId);
        NumberPlate.PaintAll(car.raceCar.truck);
        car.raceCar.truck.UploadMeshData();
        // A developer can set the template's car to automatic, to watch a replay or a bot from the player's seat.
        bool isAutomatic = car.transmissionType == TransmissionType.Automatic;
        var replay = isAutomatic && car.autoShiftType == AutoShiftType.Time ? RaceUserData.From(OpponentData) : null;
        var profile = isAutomatic && car.autoShiftType == AutoShiftType.Torque ? BotProfile : null;
        car.Init(this, carSetting, audioSetting, FinishLineDistance, replay, profile);
        mRaceHallManager.PlayerResult = car.Result;
        RaceUIManager.meterHud.Init(car);
    }

    RaceBotShiftUpSetting? BotProfile => mRaceBotSetting.shiftUpSettings.ElementAtOrDefault(mRaceHallManager.RobotIndex);

    /// <summary>Sets up the tutorial bot or the replay of <see cref="OpponentData"/>, with the race truck's own tuning.</summary>
    /// <returns>The codes of the parts that the opponent's truck wears.</returns>
    public List<int> InitOpponent(RaceCarController carController, int truckId)
    {
        bool isBot = mRaceHallManager.OpponentIsBot;
        var run = OpponentRun(truckId);
        var playerPosition = mPlayerCarController.Transform.LocalPosition;
        carController.Transform.LocalPosition = playerPosition with { X = -playerPosition.X };
        carController.Object.SetActive(true);
        carController.IsPlayer = false;
        carController.transmissionType = TransmissionType.Automatic;
        carController.autoShiftType = isBot ? AutoShiftType.Torque : AutoShiftType.Time;

        var refit = OpponentRefit(truckId);
        carController.raceCar.truck.InitTruck(refit);
        NumberPlate.PaintOpponents(carController.raceCar.truck);
        carController.raceCar.truck.UploadMeshData();
        carController.Init(this, carSetting, audioSetting, FinishLineDistance, run, isBot ? BotProfile : null);
        return TruckDataController.GetTruckRefitInfo(truckId, refit);
    }

    static RaceUserData OpponentRun(int truckId)
    {
        var match = RaceHallManager.Instance;
        return match.OpponentIsBot ? RaceFunc.Instance.GetRaceBotData(truckId, match.RobotIndex) ?? new() : RaceUserData.From(OpponentData);
    }

    /// <summary>What the opponent's truck of the current match wears.</summary>
    public static TruckPerVehicleData OpponentRefit(int truckId)
    {
        var refit = OpponentRun(truckId).refitData;
        // The steps of another truck would not fit this one, so the player's own stand in for them.
        if (refit.truckId == truckId)
            return refit;
        var own = refit.truckPerStepDatasDic.Count > 0 ? TruckDataQuery.InstanceZanth.GetTruckUserData(truckId) : null;
        return own ?? new() { truckId = truckId };
    }

    /// <summary>Returns to the truck hall.</summary>
    public void Exit()
    {
        if (Stage == RaceStage.Exit)
            return;
        Stage = RaceStage.Exit;
        Model.exitTimes.Value++;
        Guide.Complete(GuideConst.GUIDE_1008_2); // Its hint may have been closed, and points at the button that starts a race.
        Engine.Preferences.Flush();
        var portraits = RaceRenderTextureManager.Instance;
        Engine.Tweens.Call(PortraitReleaseSeconds, portraits.Release, portraits, unscaled: true);
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
        mPlayerCarController.Object.Destroy();
        mOpponentCarController.Object.Destroy();
        TrackExit();
    }
}
