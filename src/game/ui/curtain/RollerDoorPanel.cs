/*
 * Slides the door down over the screen and up again in unscaled time, so it moves even while game
 * time stands still. Close and Open first kill the running slide and then branch on IsDown, which
 * changes when a movement starts, not when it ends. Closing pauses the music, and Open resumes it
 * only in the truck scene.
 */
namespace Zanth.Game.UI;

/// <summary>
/// The roller door that covers scene changes. Its slats are a quarter of the screen high, in a sharp and a motion-blurred version.
/// </summary>
public sealed class RollerDoorPanel : Component
{
    const float CloseDuration = .35f,
        ClosedPauseSeconds = .1f,
        OpenDuration = .5f,
        TopMargin = 100;

    public RectTransform root = null!;
    public SceneObject doorLight = null!,
        doorVague = null!,
        cover = null!;

    public bool IsDown
    {
        get;
        private set
        {
            // The cover follows the flag, so it goes as soon as opening begins, while the slats
            // are still rising.
            field = value;
            cover.SetActive(value);
        }
    }

    protected override void OnCreate()
    {
        InilizeDisplay();
        root.Object.SetActive(false);
    }

    protected override void OnResize() => InilizeDisplay();

    void InilizeDisplay()
    {
        var size = ((RectTransform)Transform).Size;
        foreach (var door in new[] { doorLight, doorVague })
        {
            int i = 0;
            foreach (var slat in door.Transform.Find("ctn_rollerDoor")!.Children.Cast<RectTransform>())
            {
                slat.SizeDelta = new(size.X, size.Y / 4);
                // With a height of 1080, each slat is 270 high and they sit at 0, -270, -540 and
                // so on.
                slat.At = new(0, -i++ * size.Y / 4);
            }
        }
    }

    /// <summary>Lowers the door and then calls back. A door that is already down only calls back.</summary>
    public void Close(Action? onComplete)
    {
        float wait = CloseDuration + ClosedPauseSeconds;
        Engine.Tweens.Kill(root);
        if (IsDown)
        {
            wait = ClosedPauseSeconds;
            AudioKit.PauseMusic(); // At once, because the door may open again right after the pause.
        }
        else
        {
            IsDown = true;
            root.Object.SetActive(true);
            SetDoorIsVague(false);
            root.LocalPosition = root.LocalPosition with { Y = root.Height + TopMargin };
            AudioKit.PlaySound(AudioRes.TRUCK_DOOR_SHOW);
            Engine.Tweens.Call(.21f, () => AudioKit.PauseMusic(), this, unscaled: true);
        }
        // Needed even when the door counts as down, because the kill above may have stopped it
        // halfway.
        root.LocalMoveYTo(0, CloseDuration).Ease(Ease.InSine).Unscaled();
        if (onComplete != null)
            Engine.Tweens.Call(wait, onComplete, this, unscaled: true);
    }

    public void Open(Action? onComplete)
    {
        Engine.Tweens.Kill(root);
        if (!IsDown)
        {
            onComplete?.Invoke();
            return;
        }
        IsDown = false;
        // If the descent was cut short, the door jumps to the bottom here before it rises.
        root.LocalPosition = root.LocalPosition with { Y = 0 };
        root.LocalMoveYTo(root.Height + TopMargin, OpenDuration)
            .Ease(Ease.InSine)
            .Unscaled()
            .OnComplete(() =>
            {
                root.Object.SetActive(false);
                onComplete?.Invoke();
            });
        // IsDown is read when the delay ends, so a door that is closed again within .15 seconds
        // stays sharp.
        Engine.Tweens.Call(.15f, () => SetDoorIsVague(!IsDown), this, unscaled: true);
        if (Engine.Scenes.Active.Name == SceneRes.Truck)
            AudioKit.ResumeMusic();
    }

    void SetDoorIsVague(bool isVague)
    {
        doorVague.SetActive(isVague);
        doorLight.SetActive(!isVague);
    }
}
