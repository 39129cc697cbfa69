namespace Race;

// This part shows the countdown and the finish effects, which the effect camera draws over the scene.
public sealed partial class RaceCameraController
{
    /// <summary>The clip of the template "CountDown" turns green at this time.</summary>
    public const float CountDownSeconds = 4.4f;
    const float GreenLightSeconds = 2.5f,
        FinishEffectSeconds = 5;

    public Camera effectCamera = null!;

    /// <summary>The countdown's lamps are put here, on the start gantry.</summary>
    [Optional]
    public Transform? countDownPosition;

    readonly Dictionary<string, SceneObject> mEffects = [];
    SceneObject countDown = null!;

    public bool CountdownStarted { get; private set; }

    public static string FinishEffectName(bool isClose, bool win) => $"FinishLine{(isClose ? "Close" : "")}{(win ? "Win" : "Lose")}Effect";

    /// <summary>Loads what appears during the race now, so that no frame of it stalls.</summary>
    public void PreCreateEffect()
    {
        foreach (bool isClose in (bool[])[true, false])
        foreach (bool win in (bool[])[true, false])
            mEffects[FinishEffectName(isClose, win)] = CreateEffect(FinishEffectName(isClose, win));
        countDown = CreateEffect("CountDown");
        var smoke = Transform.Root.Object.GetAllInChildren<Particles3D>(inactive: true).SelectMany(static system => system.Materials);
        Engine.Renderer?.Meshes.PrecompileShaders(raceCamera, smoke);
        SceneObject[] shownLater = [Object, Simulator.RaceUIManager.Object];
        Engine.Atlas.Preload(
            shownLater
                .SelectMany(static o => o.GetAllInChildren<Image>(inactive: true))
                .Select(static image => image.Sprite)
                .OfType<Sprite>()
        );
        Engine.Atlas.Preload(
            shownLater.SelectMany(static o => o.GetAllInChildren<Particles>(inactive: true)).SelectMany(static p => p.Sprites)
        );
        Engine.Atlas.Preload(Simulator.RaceUIManager.Object.GetInChildren<MeterHud>(inactive: true)!.PicturesShownLater);
    }

    /// <summary>The effects' templates are inactive, so that their clips start when they are shown.</summary>
    SceneObject CreateEffect(string name)
    {
        var effect = RaceTemplates.Create(name, Transform);
        effect.GetInChildren<Canvas>(inactive: true)!.Camera = effectCamera;
        return effect;
    }

    public void CountDown()
    {
        StopReadySound();
        CountdownStarted = true;
        StartRoutine(CountDownRoutine());
    }

    IEnumerator CountDownRoutine()
    {
        if (countDownPosition != null)
            countDown.Transform.Child(0).Position = countDownPosition.Position;
        Show(countDown);
        yield return Wait.Seconds(CountDownSeconds);
        Simulator.StartRace();
        yield return Wait.Seconds(GreenLightSeconds);
        Remove(countDown);
    }

    public IEnumerator FinishLineEffect(string effectName)
    {
        Show(mEffects[effectName]);
        yield return Wait.Seconds(FinishEffectSeconds);
        Remove(mEffects[effectName]);
    }

    void Show(SceneObject effect)
    {
        effectCamera.FieldOfView = raceCamera.FieldOfView;
        effectCamera.Object.SetActive(true);
        effect.SetActive(true);
    }

    void Remove(SceneObject effect)
    {
        effectCamera.Object.SetActive(false);
        effect.Destroy();
    }
}

/// <summary>Lets the clip on its object play the race's sounds.</summary>
public sealed class RaceClipSounds : Component
{
    const float TuneStartSeconds = 8 * 4 * 60 / 148f; // the ninth bar of four beats, at 148 beats a minute

    public void PlaySound(string name) => AudioKit.PlaySound($"race/sound/{name}.mp3");

    /// <summary>
    /// Until the lights turn green only drums, bass and strum play; with them the tune begins. The clip calls this in the frame of the start
    /// signal, which covers the cut.
    /// </summary>
    public void StartTune()
    {
        if (AudioKit.MusicPlayer.AudioSource is { IsPlaying: true } music)
            music.Time = TuneStartSeconds;
    }
}
