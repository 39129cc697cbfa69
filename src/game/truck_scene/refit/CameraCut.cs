namespace Zanth;

/// <summary>The camera cuts and moves that the refit panels share.</summary>
static class CameraCut
{
    const float FadeSeconds = .2f,
        PauseSeconds = .01f;

    /// <summary>The duration of a camera move that the player has asked for.</summary>
    public const float MoveSeconds = .4f;

    /// <summary>Fades to black with input blocked, runs the action and fades back in.</summary>
    public static void RunBehindFade(Action act)
    {
        if (TruckMainPanel.Current is not { } hall)
            return;
        var block = UIRoot.Instance.BlockClicks(hall);
        hall.ScreenDark(
            FadeSeconds,
            PauseSeconds,
            () =>
            {
                block.Release();
                act();
            },
            null,
            PauseSeconds
        );
    }

    /// <summary>Returns an action that leads the camera back to where it is now.</summary>
    public static Action RememberView()
    {
        var view = TruckManager.InstanceZanth.CameraPose;
        return () =>
        {
            if (TruckManager.InstanceZanth.CameraPose != view)
                TruckManager.InstanceZanth.TruckCameraMove(view, MoveSeconds, fixDuration: true, Ease.InOutSine);
        };
    }

    public static void ReturnToDefaultView() => TruckManager.InstanceZanth.SetDefaultViewByDuration(MoveSeconds, Ease.OutBack);
}
