/*
 * Runs races in the loaded scene by pointer and key, and looks at what is judged, shown and heard.
 * A test usually calls SkipToStartLine, then Launch, which feathers the throttle until the race is
 * on, and then shifts through TapGearBox or the space key. Sim, Player and Zones read the current
 * simulator at each use, so they work from the time that the scene has loaded until the race is
 * left. Tutorial tests depend on the clock being stopped by the game, and end by checking that
 * time and sound run again where that matters.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Plays practice races in the real scene, up to the finish line.</summary>
public sealed class RaceSceneTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no race or setting carries over to the next
    /// one.
    /// </summary>
    readonly FeatureGame game = new(before: static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    static RaceSimulator Sim => RaceSimulator.Instance!;
    static RaceCarController Player => Sim.PlayerCar;
    /// <summary>
    /// Before the race there is no gear to ask for, and -1 stands for the launch. Launch depends on
    /// this to find the green zone of the start.
    /// </summary>
    static RevolutionRange Zones => Player.RevolutionManager.GetRevolutionRange(Sim.Racing ? Player.CurrentGear : -1);

    public static TheoryData<int> Trucks => [.. RaceCars.TruckIds];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The simulator may not exist yet while the scene loads, so this asks the instance with a null
    /// check instead of using Sim.
    /// </summary>
    void RunUntil(RaceStage stage) => game.RunUntil(() => RaceSimulator.Instance?.Stage == stage, $"the stage {stage}");

    void SkipToStartLine(RacePracticeMode mode, int truckId = 1)
    {
        RacePractice.Start(truckId, mode);
        RunUntil(RaceStage.StartScene);
        game.Run(.5f);
        // The tap skips the opening scene. The stage must change at once, with both cars still at
        // the line.
        game.Hand.Tap(new(540, 960));
        Assert.Equal(RaceStage.Wait, Sim.Stage);
        Assert.Equal((0, 0), (Player.Position, Sim.OpponentCar.Position));
    }

    /// <summary>Feathers the throttle with the pointer, so that the needle stays in the lower half of the green.</summary>
    /// <param name="spinsWheels">Whether the pedal stays down once the lights have begun.</param>
    void Launch(bool spinsWheels = false)
    {
        // The pedal's position is read after it has become ready, and one reading serves for the
        // whole launch.
        game.RunUntilReady("throttle");
        var pedal = Find("throttle").Transform.Position.AsVector2();
        bool isDown = false;
        game.RunUntil(() =>
        {
            // The pedal goes down below perfectStart + 60 and up from there on: with a zone that
            // starts at 2100, it changes at 2160. With spinsWheels it also stays down once the
            // countdown has begun. When the race starts, this turns false and the pedal is let go.
            bool wantsDown = !Sim.Racing && (Player.EngineRpm < Zones.perfectStart + 60 || spinsWheels && Sim.Cameras.CountdownStarted);
            // An event is sent at a change alone. Otherwise each check would add another press.
            if (wantsDown != isDown)
                Engine.Input.Add(new(wantsDown ? InputKind.PointerDown : InputKind.PointerUp, pedal));
            isDown = wantsDown;
            return Sim.Racing;
        });
    }

    void FetchIfNotShipped(int truckId)
    {
        // A truck that is there already needs no download, so most of the work is skipped for it.
        if (!IsMissing())
            return;
        var downloads = TruckResourceLoadController.InstanceZanth;
        downloads.DownloadTruckAssetBundleByTruckId(truckId, TruckDownloadType.Auto, TruckDownloadBeginSource.Race);
        game.RunUntil(() => !IsMissing());

        bool IsMissing() => TruckDataQuery.InstanceZanth.IsNeedTruckAssetBundleUpdateQuery(truckId);
    }

    /// <summary>However the layers are mixed, they must be heard together at full volume and at one pitch.</summary>
    static void AssertEngineSoundFollowsRpm()
    {
        // A layer's rpm is read from its name, from the fourth character on, so a layer whose name
        // breaks this pattern fails here with an exception.
        var layers = Player
            .audioPlayer.engineSounds.Select(static layer => (Source: layer.audioSourceOn!, Rpm: int.Parse(layer.Name[3..])))
            .ToList();
        Assert.Equal(1, layers.Sum(static layer => layer.Source.IsPlaying ? layer.Source.Volume : 0), tolerance: .02);
        // Pitch times the layer's own rpm is the rpm that one hears. At an engine speed of 5000 it
        // must be about 600 + 3800 = 4400 for each layer, or the layers would sound out of tune
        // with each other.
        Assert.All(layers, static layer => Assert.Equal(600 + .76 * Player.EngineRpm, layer.Source.Pitch * layer.Rpm, tolerance: 30));
    }

    static void AssertEngineIsSilent() =>
        Assert.All(Player.audioPlayer.engineSounds, static layer => Assert.Equal(0, layer.audioSourceOn!.Volume));

    [Fact]
    public void WithSoundsOffTheMusicStillPlays()
    {
        // The setting is toggled, and this relies on sounds being on in a new game.
        UserDataController.instance.ChangeSetState(SetType.Sound);
        SkipToStartLine(RacePracticeMode.Drive);
        game.Run(.1f);
        AssertEngineIsSilent();
        // The volume of the whole output stays at 1, so that the music is not silenced along with
        // the engine.
        Assert.Equal(1, Engine.Sound.Volume);
    }

    void TapGearBox() => game.Hand.Tap(Sim.RaceUIManager.gearBox.Transform.Position.AsVector2());

    [Theory]
    [MemberData(nameof(Trucks))]
    public void ARaceByPointerIsJudgedShownAndReplaysToTheMillisecond(int truckId)
    {
        FetchIfNotShipped(truckId);
        SkipToStartLine(RacePracticeMode.Drive, truckId);
        Launch();
        Assert.True(Shows("PreparePerfect"));
        Assert.False(Shows("RaceUIManager/gearBox") || Shows("RaceUIManager/throttle"));

        while (!Player.ReachedLastGear)
        {
            // The gear is noted before the tap, because the change takes effect later. Without
            // waiting for it, the loop could tap twice for the same gear.
            int gear = Player.CurrentGear;
            game.RunUntil(() => !Player.PrepareHold && Player.EngineRpm >= Zones.perfectStart);
            AssertEngineSoundFollowsRpm();
            TapGearBox();
            game.RunUntil(() => Player.CurrentGear > gear);
            Assert.True(Shows("meter") && Shows("shiftPerfect"));
        }
        // In the last gear there is nothing left to shift for, so the meter must no longer mark a
        // zone.
        Assert.False(Shows("meter/perfect"));
        Assert.Equal("ChaseCamera", Sim.Cameras.brain.Live!.Name);
        RunUntil(RaceStage.End);

        var result = Player.Result;
        var run = new RaceUserData { prepareRpm = result.prepareRpm, shiftTime = [.. result.shiftTiming.Select(RaceFunc.IntToFloat)] };
        // The replay gets nothing but the launch rpm and the shift times, and must reach the same
        // time without any tolerance. That is what makes a stored run usable as an opponent.
        Assert.Equal(RaceBotSimulator.Replay(RaceCars.ShippedCar(truckId), run).record.time, result.record.time);
        // The launch comes first and five gear changes follow, which makes six states, all judged
        // alike.
        Assert.Equal("222222", string.Concat(result.shiftStates));
        Assert.Equal("FinishCamera", Sim.Cameras.brain.Live!.Name);
        game.RunUntilShown("FinishLineWinEffect");
        game.Escape(); // The player is in a hurry to see the result.
        game.Run(.5f);
        Assert.False(Shows("CommonQuitGameTipPanel"));
        Assert.False(Shows("meter"));
        game.Run(2);
        AssertEngineIsSilent();
        Assert.Empty(game.Errors);
    }

    /// <summary>"Too early" speaks of changing gear, and would contradict "Slow start".</summary>
    [Fact]
    public void AStartWithoutGasIsJudgedByItsBannerAlone()
    {
        SkipToStartLine(RacePracticeMode.Drive);
        game.RunUntilReady("throttle");
        // A short tap leaves the engine near idle, so the lights change with too few revs.
        game.Hand.Tap(Find("throttle").Transform.Position.AsVector2());
        RunUntil(RaceStage.Race);
        Assert.True(Shows("PrepareTooEarly"));
        Assert.DoesNotContain(Sim.RaceUIManager.meterHud.shiftUpTimingTextNode, static text => text.ActiveSelf);
    }

    [Fact]
    public void TheTrucksHaveNumberPlatesOfTheirOwn()
    {
        SkipToStartLine(RacePracticeMode.Drive);
        Assert.Equal(["JUN 07", "JUN 07"], Plates(Player));
        // The opponent's plates must share exactly one text that differs from the player's.
        Assert.Single(Plates(Sim.OpponentCar).Distinct(), static plate => plate != "JUN 07");

        static IEnumerable<string> Plates(RaceCarController car) =>
            car.raceCar.truck.Object.GetAllInChildren<NumberPlate>().Select(static plate => plate.Painted);
    }

    [Theory, MemberData(nameof(Trucks))]
    public void BothBarsShowTheTruckOfTheRace(int truckId)
    {
        FetchIfNotShipped(truckId);
        RacePractice.Start(truckId, RacePracticeMode.Drive);
        RunUntil(RaceStage.StartScene);
        string own = truckId == 1 ? "" : $"_{truckId}"; // The template shows the first truck.
        foreach (var bar in (ReadOnlySpan<RaceProgressBar>)[Sim.RaceUIManager.playerProgressBar, Sim.RaceUIManager.opponentProgressBar])
            Assert.Equal(
                [$"mark_paint{own}", $"mark_parts{own}"],
                ((Image[])[bar.paint, bar.parts]).Select(static layer => Path.GetFileNameWithoutExtension(layer.Sprite!.Name))
            );
    }

    [Fact]
    public void TheBarsOfTwoTrucksInTheSamePaintCanBeToldApart()
    {
        // Bars are painted in the order that the game needs: the player's first, since the other
        // one is moved away from it.
        RacePractice.Start(1, RacePracticeMode.Drive);
        RunUntil(RaceStage.StartScene);
        var (own, other) = (Sim.RaceUIManager.playerProgressBar, Sim.RaceUIManager.opponentProgressBar);
        foreach (var paint in (Color[])[new(.8f, .1f, .1f), Color.White, new(.9f, .7f, .2f)])
        {
            own.Paint(paint);
            other.Paint(paint, beside: own);
            // The distance is measured over all four channels of the colour. White is among the
            // tries, as it cannot be told apart by making it lighter.
            Assert.True(Vector4.Distance(own.fill.Color, other.fill.Color) > .2f);
        }
    }

    [Fact]
    public void AnotherPlayersTruckLooksAsItsOwnerHasChosen()
    {
        const int Cab = 10;
        RacePractice.Start(2, RacePracticeMode.Drive);
        var own = Model<TruckModel>().TruckPerVehicleDatasDic[2];
        // The copy must be deep. If it shared its steps with the player's own data, changing the
        // cab would change both, and the comparison below would prove nothing.
        var others = TruckConfigSerialized.DeepCopy(own);
        others.truckPerStepDatasDic[Cab].selectIndex = 3;
        // The parts travel in the same text form in which an opponent's data arrives, so writing
        // and reading are tested together.
        RaceSimulator.OpponentData = new() { UserId = 5, RefitData = { TruckDataController.GetTruckRefitInfoWithCustom(2, others) } };

        var seen = RaceSimulator.OpponentRefit(2).truckPerStepDatasDic;

        Assert.All(others.truckPerStepDatasDic, step => Assert.Equal(step.Value.selectIndex, seen[step.Key].selectIndex));
    }

    [Fact]
    public void APedalThatAppearsUnderTheHeldMouseIsDown()
    {
        SkipToStartLine(RacePracticeMode.Drive);
        var pedal = Sim.RaceUIManager.throttle;
        // The press comes before the pedal is shown, so the pedal never gets a press of its own
        // and has to notice the held button when it appears.
        game.Hand.Press(pedal.Transform.Position.AsVector2());
        game.RunUntil(() => pedal.ActiveInHierarchy);
        game.Run(.5f);
        Assert.InRange(Player.EngineRpm, 1000, 9000);
        game.Hand.Release();
        Assert.False(pedal.Get<PressedListener>()!.Pressed);
    }

    [Fact]
    public void ThePedalStaysDownWhileEitherTheMouseOrTheKeyHoldsIt()
    {
        SkipToStartLine(RacePracticeMode.Drive);
        game.RunUntilReady("throttle");
        var pedal = Sim.RaceUIManager.throttlePressedListener;

        // The two holds overlap in both orders. First the key is let go under the mouse, then the
        // mouse under the key, and the pedal rises when the last one is gone.
        game.Hand.Press(pedal.Transform.Position.AsVector2());
        game.Hand.Key(Key.Space);
        game.Hand.KeyUp(Key.Space);
        Assert.True(pedal.Pressed);
        game.Hand.Key(Key.Space);
        game.Hand.Release();
        Assert.True(pedal.Pressed);
        game.Hand.KeyUp(Key.Space);
        Assert.False(pedal.Pressed);
    }

    [Fact]
    public void AnEarlyShiftSagsTheEngineAndADoubleTapCountsOnce()
    {
        SkipToStartLine(RacePracticeMode.Drive);
        Launch();
        game.RunUntilReady("RaceUIManager/gearBox");
        game.Hand.Key(Key.Space);
        game.Run(.05f);
        // The early shift lowers the engine by about 14 decibels. The check comes right after the
        // key, while the sag is at its depth.
        Assert.InRange(Player.audioPlayer.audioMixer.Decibels, -15, -13);
        Assert.True(Shows("shiftEarly"));

        // About .3 seconds after the first shift a tap is still taken for a double tap. Another .2
        // seconds later it counts as a second shift.
        game.Run(.25f);
        TapGearBox();
        Assert.Single(Player.Result.shiftTiming);
        game.Run(.2f);
        TapGearBox();
        Assert.Equal(2, Player.Result.shiftTiming.Count);
        // The sag of the second shift must have worn off completely by now.
        game.Run(3.1f);
        Assert.Equal(0, Player.audioPlayer.audioMixer.Decibels);
    }

    [Theory]
    [InlineData(1.5f, true)]
    [InlineData(-1.5f, true)]
    [InlineData(2.5f, false)]
    public void OnlyACloseFinishRunsInSlowMotion(float lead, bool isSlow)
    {
        RacePractice.Start(1, RacePracticeMode.Close);
        game.RunUntil(static () => RaceSimulator.Instance is { Racing: true } && Player.Position > 370);
        // Moving the opponent's head changes the gap that the scene measures.
        Sim.OpponentCar.raceCar.head.Translate(new(0, 0, Sim.GetPlayerOpponentDistance() - lead));

        // The wait ends at the slow motion or at the finish, so the case without slow motion does
        // not hang.
        game.RunUntil(static () => Engine.Clock.Scale != 1 || Sim.Stage == RaceStage.End);

        Assert.Equal(isSlow ? (.035f, .2f) : (1, 1), (Engine.Clock.Scale, Engine.Sound.Volume));
        Assert.Equal(isSlow ? "CloseCamera" : "FinishCamera", Sim.Cameras.brain.Live!.Name);
        // With a negative lead the opponent is in front, and the close camera must look at its
        // head instead of the player's.
        Assert.Equal(lead < 0, Sim.Cameras.finishLineCloseCamera.LookAt == Sim.OpponentCar.raceCar.head);
        RunUntil(RaceStage.End);
        game.Run(1);
        // Slow motion has to give back both values, or the hall after the race would run slowly
        // and quietly.
        Assert.Equal((1, 1), (Engine.Clock.Scale, Engine.Sound.Volume));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheTutorialWaitsForTheGreenAndStopsTheClockForEveryShift()
    {
        var steps = Listen<GuideEndEvent>();
        SkipToStartLine(RacePracticeMode.Tutorial);
        game.Run(3.2f);
        // One tap does not hold the needle in the green, so the countdown must still be waiting
        // two seconds later.
        game.Tap("throttle");
        game.Run(2);
        Assert.False(Sim.Cameras.CountdownStarted);
        Launch();
        game.RunUntilReady("RaceUIManager/gearBox");
        TapGearBox();
        // The tutorial has not asked for a shift yet, so this tap must not be recorded.
        Assert.Empty(Player.Result.shiftTiming);

        for (int lesson = 0; lesson < 5; lesson++)
        {
            // Each of the five shifts is preceded by a halt. Half a second of running the game
            // must not move the race's own time while the clock stands.
            game.RunUntil(static () => Engine.Clock.Scale == 0);
            float stoppedAt = Sim.NowTime;
            game.Run(.5f);
            Assert.Equal(stoppedAt, Sim.NowTime);
            TapGearBox();
        }
        RunUntil(RaceStage.End);

        Assert.Equal(["1008_3_0", "1008_3", "1008_3_2", "1008_4", "1008_4", "1008_4"], steps.Select(static e => e.guideId));
        // State 0 is that of the launch, so this is the second gear change.
        Assert.Equal((int)RevolutionState.HidePerfect, Player.Result.shiftStates[2]);
        Assert.True(RaceHallManager.Instance.Win);
    }

    [Fact]
    public void EveryHaltOfTheTutorialIsExplainedUntilThePlayerHasActed()
    {
        SkipToStartLine(RacePracticeMode.Tutorial);
        game.Run(.5f);
        Assert.StartsWith("Hold the pedal", Words("GuidePanel/text_guideDes"));
        game.Tap("GuidePanel/throttle");
        Assert.True(Shows("RaceUIManager/revsHint"));
        Launch();
        Assert.False(Shows("RaceUIManager/revsHint"));

        // This press is too early to shift, and is released only when the lesson is up.
        game.RunUntilReady("RaceUIManager/gearBox");
        var gearBox = Find("RaceUIManager/gearBox").Transform.Position.AsVector2();
        // The pointer is pressed by a raw event, so that its release can be put after the halt.
        // Letting go must neither shift nor close the explanation.
        Engine.Input.Add(new(InputKind.PointerDown, gearBox));
        game.RunUntil(static () => Sim.IsWaitingForShift);
        game.Run(.3f);
        Engine.Input.Add(new(InputKind.PointerUp, gearBox));
        game.Run(.5f);
        Assert.EndsWith("change gear now.", Words("GuidePanel/text_guideDes"));
        // Pausing works during a halt through the key and through the button, and the explanation
        // must be back after each.
        AssertPauses(game.Escape);
        AssertPauses(() => game.Tap("GuidePanel/btn_pause"));

        game.Tap("GuidePanel/gearBox");
        Assert.False(UIKit.IsOpen(UICfg.GuidePanel));
        // One recorded shift means that the long press from before the halt did not count.
        Assert.Single(Player.Result.shiftTiming);
        Assert.Empty(game.Errors);

        void AssertPauses(Action act)
        {
            act();
            game.RunUntilReady("RacePausePanel/btn_continue");
            game.Tap("RacePausePanel/btn_continue");
            game.RunUntilGone("RacePausePanel");
            Assert.True(Shows("GuidePanel/text_guideDes"));
        }
    }

    [Fact]
    public void AfterAStartWithWheelspinTheLessonStopsTheNeedleInTheGreenToo()
    {
        SkipToStartLine(RacePracticeMode.Tutorial);
        game.Run(.5f);
        game.Tap("GuidePanel/throttle");
        // The pedal held down during the lights drives the needle past the green. The first lesson
        // must then catch it on its way and still stop inside the zone.
        Launch(spinsWheels: true);
        Assert.Equal((int)RevolutionState.TooLate, Player.Result.shiftStates[0]);
        game.RunUntilReady("GuidePanel/gearBox");
        game.Tap("GuidePanel/gearBox");
        game.Run(.2f);
        Assert.Equal((int)RevolutionState.Perfect, Player.Result.shiftStates[1]);
    }

    [Fact]
    public void OnASlowComputerTheLessonStopsTheNeedleInTheGreenToo()
    {
        SkipToStartLine(RacePracticeMode.Tutorial);
        game.Run(.5f);
        game.Tap("GuidePanel/throttle");
        Launch();
        // Frames that take .3 seconds longer could carry the needle across the whole green zone at
        // once. The delay starts after the launch, which needs quick frames to feather the
        // throttle.
        game.ExtraFrameSeconds = .3;
        game.RunUntil(static () => Sim.IsWaitingForShift);
        game.ExtraFrameSeconds = 0;
        Assert.Equal(RevolutionState.Perfect, Player.RevolutionManager.GetRevolutionState(Player.CurrentGear, Player.EngineRpm));
    }

    [Fact]
    public void TheRaceStandsStillBehindTheQuestionWhetherToLeave()
    {
        RacePractice.Start(1, RacePracticeMode.Drive);
        RunUntil(RaceStage.StartScene);
        game.Run(.5f);
        AskAndStay();
        Assert.Equal(RaceStage.StartScene, Sim.Stage);
        game.Hand.Tap(new(540, 960));
        Launch();

        game.RunUntilReady("RaceUIManager/gearBox");
        float time = Sim.NowTime;
        AskAndStay();
        // The tolerance covers the moments in which the panel opens and closes. The three seconds
        // behind it would show up clearly.
        Assert.Equal(time, Sim.NowTime, tolerance: .1);
        Assert.Empty(Player.Result.shiftTiming);
        game.Hand.Key(Key.Space);
        Assert.Single(Player.Result.shiftTiming);
        Assert.Equal((1, 1), (Engine.Clock.Scale, Engine.Sound.Volume));
        Assert.Empty(game.Errors);

        void AskAndStay()
        {
            game.Escape();
            game.RunUntilShown("RacePausePanel");
            Assert.Contains("your opponent will wait", Words("RacePausePanel/words"));
            // Space is the key for shifting, and behind the question it must do nothing.
            game.Hand.Key(Key.Space);
            game.Run(3);
            game.Tap("RacePausePanel/btn_continue");
        }
    }

    [Fact]
    public void ARestartDuringALessonLeavesTimeAndSoundRunning()
    {
        SkipToStartLine(RacePracticeMode.Tutorial);
        Launch();
        // The restart is sent while the clock stands still, which is when it could leave the scale
        // at 0 for the hall.
        game.RunUntil(static () => Engine.Clock.Scale == 0);

        Send(new HostGameFramework.Runtime.RestartLoadEvent());

        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter && Shows("TruckMainPanel"));
        Assert.Equal((1, 1), (Engine.Clock.Scale, Engine.Sound.Volume));
        Assert.Null(RaceSimulator.Instance);
        Assert.NotNull(Engine.Sound.Listener);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AfterTheComputersSleepTheRaceWaitsForThePlayer()
    {
        SkipToStartLine(RacePracticeMode.Drive);
        Launch();
        // Hiding and showing the window at once is enough to pause the race, without any time
        // passing between the two.
        Engine.Input.Add(new(InputKind.Hidden));
        Engine.Input.Add(new(InputKind.Shown));
        game.RunUntilShown("RacePausePanel");
        Assert.True(Sim.IsPaused);
    }

    [Fact]
    public void ARacedTruckIsFreedOnTheReturnToTheHall()
    {
        RacePractice.Start(1, RacePracticeMode.Win);
        game.RunUntilShown("FinishLineWinEffect");
        var truck = LeaveRace();
        game.RunUntilReady("TruckMainPanel/enterGameBtn");
        // The hall must be ready first, as the race scene holds the truck until it is gone. After
        // the collection any reference that was forgotten somewhere keeps the truck alive and
        // fails the test.
        GC.Collect();
        Assert.False(truck.IsAlive);

        // In a debug build, this method would keep the race that it has called until it returns, so another one leaves it.
        static WeakReference LeaveRace()
        {
            WeakReference truck = new(Player.raceCar.truck);
            Sim.Exit();
            return truck;
        }
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("20100|0", 20)]
    public void AnOpponentWithoutFittingPartsStillGetsATruck(string refit, int steps)
    {
        RacePractice.Start(1, RacePracticeMode.Drive);
        // Empty entries are removed, so the empty text gives no refit data at all and not one
        // blank entry.
        RaceSimulator.OpponentData = new() { RefitData = { refit.Split(' ', StringSplitOptions.RemoveEmptyEntries) } };
        RunUntil(RaceStage.StartScene);
        Assert.Equal(1, Sim.OpponentCar.raceCar.truck.TruckId);
        // Without data no step is filled in. One entry is enough to get all 20 steps.
        Assert.Equal(steps, Sim.InitOpponent(Sim.OpponentCar, 1).Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheBotEditorKeepsAtLeastOneBotAndWritesEveryChange()
    {
        // The editor writes into the game's data folder here, so the real content stays as it is.
        string folder = RaceFunc.Instance.SourceContentFolder = Path.Combine(Engine.Folders.Data, "sources");
        var level = UIRoot.Instance.GetPanelParent(UILevel.CommonDebug);
        Engine.Assets.Load<SceneObject>("race/prefabs/RaceBotEditor")!.Instantiate(level).Name = "Editor";
        game.Tap("Editor/Open");
        Assert.Equal("2.100", Find("Editor/shift1").Get<InputField>()!.Value);

        Find("Editor/name").Get<InputField>()!.Value = "Dot";
        // A text that is not a number must be stored as 0 and must not spoil the times beside it.
        Find("Editor/shift2").Get<InputField>()!.Value = "soon";
        game.Tap("Editor/Add");
        Assert.Equal("2/2", Words("Editor/index"));
        Assert.Equal(["Rusty", "Dot"], Saved().Select(static bot => bot.userId));
        Assert.Equal([2.1f, 0, 5.8f], Saved()[1].shiftTime);
        Assert.Equal(20, Saved()[1].refitData.truckPerStepDatasDic.Count);

        // Going right from the last bot leads round to the first, so the first deletion below
        // removes Rusty and the second finds one bot left and keeps it.
        game.Tap("Editor/Right");
        Assert.Equal("1/2", Words("Editor/index"));
        game.Tap("Editor/Delete");
        game.Tap("Editor/Delete");
        Assert.Equal("Dot", Assert.Single(Saved()).userId);

        // The file is read anew at each call, so the checks see what has been written and not what
        // the editor holds in memory.
        List<RaceUserData> Saved() =>
            Zanth
                .Utils.JsonUtils_Zanth.FormJson_Zanth<RaceBotConfig>(
                    File.ReadAllText(Path.Combine(folder, "truckAsset/truck_1/config/raceBot.json"))
                )
                .data;
    }
}
