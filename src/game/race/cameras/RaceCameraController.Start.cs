/*
 * Hides the HUD, moves both trucks back from their places and lets them roll forward while a
 * timeline plays. StartScene sets this up and starts RollUp, which raises the stage to StartScene
 * once the timeline runs. The timeline's Stopped event leads to StartSceneEnd, which shows the HUD
 * and moves the stage on to Wait. A touch can cut the scene short through SkipStartScene.
 */
namespace Race;

// This part plays the start scene, in which the trucks roll up to the line.
public sealed partial class RaceCameraController
{
    /// <summary>
    /// Both trucks roll at the same average speed: 1.75 m / 1.5 s and 4.083333 m / 3.5 s are each
    /// about 1.17 m/s. Change distance and time together to keep them matched.
    /// </summary>
    const float PlayerRollMetres = 1.75f,
        PlayerRollSeconds = 1.5f,
        OpponentRollMetres = 4.083333f,
        OpponentRollSeconds = 3.5f;
    const float StartSceneDelaySeconds = .5f,
        OpponentPuffDelaySeconds = 2,
        ThrottleDelaySeconds = .1f;
    const float StartShadowDistance = 30,
        RaceShadowDistance = 40;

    /// <summary>The start scene's timeline.</summary>
    public Timeline playableDirector = null!;

    Routine? startScene;
    Vector3 mPlayerPosition,
        mOpponentPosition;

    /// <summary>The sound is stopped by its name, because the audio kit may have reused its player by then.</summary>
    string? readySound;

    public void StartScene()
    {
        Engine.Quality.ShadowDistance = StartShadowDistance;
        Simulator.RaceUIManager.Object.SetActive(false);
        playableDirector.Pause();
        playableDirector.Stopped += StartSceneEnd;
        Engine.Input.Pressed += SkipOnTouch;
        startScene = StartRoutine(RollUp());

        racingCamera.Priority = StartScenePriority;
        racingCamera2.Priority = IdlePriority;
        racingCamera3.Priority = IdlePriority;
        // Only screens more than twice as high as wide get this range: 2400 by 1080 gives 2.22 and
        // qualifies, 1920 by 1080 gives 1.78 and doesn't. FollowGap later reads these limits as
        // its base and widens them with speed.
        if (Engine.Screen.Height / Engine.Screen.Width > 2 && racingCamera2.Object.Get<GroupComposer>() is { } composer)
        {
            composer.MinimumFieldOfView = 65;
            composer.MaximumFieldOfView = 70;
        }
        PreCreateEffect();
    }

    IEnumerator RollUp()
    {
        effectCamera.Object.SetActive(false);
        // The resting places must be stored before MoveBack, since SkipStartScene puts the trucks
        // back on them.
        mPlayerPosition = mPlayerCar.Transform.Position;
        mOpponentPosition = mOpponentCar.Transform.Position;
        TruckRaceComponent player = mPlayerCar.truck.raceComponent,
            opponent = mOpponentCar.truck.raceComponent;
        player.root = mPlayerCar.Transform;
        opponent.root = mOpponentCar.Transform;
        player.MoveBack(PlayerRollMetres);
        opponent.MoveBack(OpponentRollMetres);
        yield return Wait.Seconds(StartSceneDelaySeconds);

        readySound = RaceCarAudio.ReadySoundOf(mPlayerCar.truck.TruckId);
        AudioKit.PlaySound(readySound, AssetBundleRes.RaceAb, loop: true);
        Simulator.Stage = RaceStage.StartScene;
        playableDirector.Play();
        player.MoveForward(includeInactive: true, PlayerRollMetres, PlayerRollSeconds);
        opponent.MoveForward(includeInactive: true, OpponentRollMetres, OpponentRollSeconds);
        mPlayerCar.raceParticle.ShowStartSceneParticle();
        yield return Wait.Seconds(OpponentPuffDelaySeconds);

        mOpponentCar.raceParticle.ShowStartSceneParticle();
    }

    void SkipOnTouch(PointerEvent touch)
    {
        // The handler stays subscribed until OnDestroy, so this stage check is what makes touches
        // before the roll and after the scene do nothing.
        if (Simulator is { Stage: RaceStage.StartScene, IsPaused: false })
            SkipStartScene();
    }

    public void SkipStartScene()
    {
        // The routine and the tweens stop first; otherwise they could still move the trucks or
        // start the opponent's particles after the skip.
        StopRoutine(startScene);
        mPlayerCar.truck.raceComponent.StopAllTween();
        mOpponentCar.truck.raceComponent.StopAllTween();
        mPlayerCar.Transform.Position = mPlayerPosition;
        mOpponentCar.Transform.Position = mOpponentPosition;
        playableDirector.SkipToEnd();
    }

    public void StartSceneEnd(Timeline director)
    {
        director.Stopped -= StartSceneEnd;
        var hud = Simulator.RaceUIManager;
        hud.Object.SetActive(true);
        hud.gearBox.SetActive(false);
        hud.throttle.SetActive(false);
        Engine.Tweens.Call(ThrottleDelaySeconds, hud.ShowThrottle, hud);
        hud.meterHud.UpdateZone(RevolutionManager.LaunchGear, playAnimation: false, lastGear: false);
        hud.meterHud.SetNumberType(MeterHud.RpmNumbers);
        Simulator.StartThrottleGuide();
        mPlayerCar.raceParticle.StopStartSceneParticle();
        mOpponentCar.raceParticle.StopStartSceneParticle();
        Simulator.Stage = RaceStage.Wait;
        racingCamera.Priority = LivePriority;
        racingCamera2.Priority = IdlePriority;
        Engine.Quality.ShadowDistance = RaceShadowDistance;
        // Simplified shadows are for IsQuickInMotion alone, so steps meant for every quality
        // setting belong above this return.
        if (!Engine.Quality.IsQuickInMotion)
            return;
        mPlayerCar.SimplifyShadow();
        mOpponentCar.SimplifyShadow();
    }

    void StopReadySound()
    {
        if (readySound != null && !Engine.IsQuitting)
            AudioKit.StopSound(readySound);
        // Clearing the name makes a second call harmless, as when OnDestroy follows CountDown.
        readySound = null;
    }
}
