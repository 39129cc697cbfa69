namespace Zanth.Game;

/// <summary>Plays the cutscene of a finished vehicle's drive into the dusk, then returns to the hall. Escape ends it, and in a replay a button, too.</summary>
public sealed class TruckOutSideController : Component
{
    const float FadeSeconds = 2,
        SkipDelaySeconds = .2f;

    public Image img_mask = null!;

    /// <summary>The ground, which the vehicle's headlamps light.</summary>
    public MeshRenderer ground = null!;

    ClipPlayer? film;
    Routine? showing;
    string engineSound = "";
    bool isFading;

    static TruckManager Hall => TruckManager.InstanceZanth;

    protected override void OnCreate()
    {
        int truckId = Hall.CurTruckId;
        if (!Hall.IsSkippedInside)
            Guard.Run($"The film of vehicle {truckId}", () => film = Place(truckId));
        showing = StartRoutine(Show(truckId));
        this.Hear<TruckSkipOutsideEvent>(_ => Skip());
    }

    /// <returns>The cutscene's player at its first frame, or null when the vehicle has no cutscene.</returns>
    ClipPlayer? Place(int truckId)
    {
        if (TruckFunc.Instance.GetTruckTimeLineTemplate(truckId)?.Instantiate(Transform) is not { } root)
            return null;
        var truck = root.GetInChildren<Truck>()!;
        var player = root.Get<ClipPlayer>()!;
        truck.InitTruck(truckId);
        truck.Stow();
        root.GetInChildren<RoadDrive>()!.Attach(truck, ground);
        player.ShowAt(player.Clips[0].Name, 0);
        return player;
    }

    IEnumerator Show(int truckId)
    {
        // The first frame is slow and the second catches up. Starting before them would put the music ahead of the cutscene.
        yield return null;
        yield return null;
        if (film == null)
        {
            Hall.TruckOutsideDriveEnd();
            yield break;
        }
        film.Play();
        PlaySounds(truckId);
        if (Hall.IsReview)
            UIKit.OpenPanel(UICfg.TruckSkipDrivePanel, UILevel.Truck);
        float length = film.Clips[0].Length;
        yield return Wait.Seconds(length > FadeSeconds ? length - FadeSeconds : length);
        yield return DriveEnd(0);
    }

    void PlaySounds(int truckId)
    {
        var content = TruckFunc.Instance;
        if (content.GetTruckSoundPathAnAbName("OutSideMusic", truckId) is (not "", _) music)
            AudioKit.PlayMusic(music.Path, music.Bundle, loop: false);
        if (content.GetTruckSoundPathAnAbName($"Truck{truckId}_sound", truckId) is (not "", _) engine)
            AudioKit.PlaySound(engineSound = engine.Path, engine.Bundle);
    }

    /// <summary>The engine waits with the film, since sounds play on while the game's time stands still.</summary>
    protected override void OnUpdate() => AudioKit.PauseSound(engineSound, Engine.Clock.Scale == 0);

    void Skip()
    {
        if (isFading || film == null)
            return;
        StopRoutine(showing);
        AudioKit.StopSound(engineSound);
        StartRoutine(DriveEnd(SkipDelaySeconds));
    }

    IEnumerator DriveEnd(float delay)
    {
        isFading = true;
        UIKit.ClosePanel(UICfg.TruckSkipDrivePanel);
        AudioKit.MusicPlayer.FadeOut(FadeSeconds, delay: delay);
        img_mask.FadeTo(1, FadeSeconds).Ease(Ease.InOutQuad).Delay(delay);
        yield return Wait.Seconds(delay + FadeSeconds);
        film!.Object.SetActive(false);
        Hall.TruckOutsideDriveEnd();
    }
}
