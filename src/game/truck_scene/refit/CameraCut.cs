using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>How the refit panels move the hall's camera.</summary>
static class CameraCut
{
    const float Fade = .2f,
        Pause = .01f;

    /// <summary>Seconds of a move that the player has asked for.</summary>
    public const float MoveSeconds = .4f;

    /// <summary>Does it while the screen is dark; until then nothing can be touched.</summary>
    public static void RunBehindFade(Action act)
    {
        if (TruckMainPanel.Current is not { } hall)
            return;
        var block = UIRoot.Instance.BlockClicks(hall);
        hall.ScreenDark(
            Fade,
            Pause,
            () =>
            {
                block.Release();
                act();
            },
            null,
            Pause
        );
    }

    public static void ReturnToDefaultView() => TruckManager.InstanceZanth.SetDefaultViewByDuration(MoveSeconds, Ease.OutBack);
}
