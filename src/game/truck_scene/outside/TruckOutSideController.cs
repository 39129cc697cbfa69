using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Tovak.Framework.Audio;

namespace Zanth.Game;

/// <summary>Shows the film of a finished vehicle's drive into the dusk, and leads back to the hall. One that is seen again can be skipped.</summary>
public sealed class TruckOutSideController : Component, ICanRegisterEvent
{
    const float FadeTime = 2, SkipTime = .2f;

    public Image img_mask = null!;
    /// <summary>The vehicle's lamps shine on it.</summary>
    public MeshRenderer ground = null!;

    ClipPlayer? film;
    Routine? ending;
    string engineSound = "";
    bool isFading;

    static TruckManager Hall => TruckManager.InstanceZanth;

    protected override void OnCreate()
    {
        Guard.Run($"The film of vehicle {Hall.CurTruckId}", () => Play(Hall.CurTruckId));
        ending = StartRoutine(film == null ? Leave() : DriveEnd(film.Clips[0].Length));
        this.RegisterEvent<TruckSkipOutsideEvent>(_ => Skip()).UnRegisterWhenHostObjectDestroyed(this);
    }

    void Play(int truckId)
    {
        if (TruckFunc.Instance.GetTruckTimeLineTemplate(truckId)?.Instantiate(Transform) is not { } root) return;
        var truck = root.GetInChildren<Truck>()!;
        truck.InitTruck(truckId);
        root.GetInChildren<RoadDrive>()!.Take(truck, ground);
        if (root.Get<ClipPlayer>() is { } player && player.Play()) film = player;

        if (TruckFunc.Instance.GetTruckSoundPathAnAbName("OutSideMusic", truckId) is (not "", _) music) AudioKit.PlayMusic(music.Path, music.Bundle, loop: false);
        if (TruckFunc.Instance.GetTruckSoundPathAnAbName($"Truck{truckId}_sound", truckId) is (not "", _) engine) AudioKit.PlaySound(engineSound = engine.Path, engine.Bundle);
        if (Hall.IsReview) UIKit.OpenPanel(UICfg.TruckSkipDrivePanel);
    }

    void Skip()
    {
        if (isFading || film == null) return;
        StopRoutine(ending);
        AudioKit.StopSound(engineSound);
        ending = StartRoutine(FadeOut(SkipTime));
    }

    IEnumerator DriveEnd(float length)
    {
        yield return Wait.Seconds(length > FadeTime ? length - FadeTime : length);
        yield return FadeOut(0);
    }

    IEnumerator FadeOut(float delay)
    {
        isFading = true;
        UIKit.ClosePanel(UICfg.TruckSkipDrivePanel);
        AudioKit.MusicPlayer.FadeOut(FadeTime, delay: delay);
        img_mask.FadeTo(1, FadeTime).Ease(Ease.InOutQuad).Delay(delay);
        yield return Wait.Seconds(delay + FadeTime);
        film!.Object.SetActive(false);
        yield return Leave();
    }

    /// <summary>Not before the next frame: a scene that is still being made cannot be left.</summary>
    static IEnumerator Leave()
    {
        yield return null;
        Hall.TruckOutsideDriveEnd();
    }
}
