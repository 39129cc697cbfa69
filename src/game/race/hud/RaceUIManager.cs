namespace Race.UI;

/// <summary>The root of the interface during a race. Its buttons act at the press, since waiting for the release would spoil the timing.</summary>
public sealed class RaceUIManager : Component
{
    /// <summary>The first canvas holds the gauge and the buttons, and the second the progress bars and the launch banner.</summary>
    public Canvas matchHeightCanvas = null!,
        matchWidthCanvas = null!;
    public MeterHud meterHud = null!;
    public SceneObject gearBox = null!,
        throttle = null!,
        pauseButton = null!;
    public PressedListener throttlePressedListener = null!;
    public RaceProgressBar playerProgressBar = null!,
        opponentProgressBar = null!;

    /// <summary>The guide steps point at these buttons.</summary>
    public ScaleAniBtn_Zanth_Zanth gearBoxGuideButton = null!,
        throttleGuideButton = null!;

    /// <summary>This banner tells what the tutorial's countdown waits for.</summary>
    public SceneObject revsHint = null!;

    [Runtime]
    public RaceSimulator? RaceSimulator { get; set; }

    /// <summary>Slides a control that the player no longer needs out of the picture.</summary>
    public static void Dismiss(SceneObject control)
    {
        const float Distance = 900,
            Seconds = .5f;
        var rect = (RectTransform)control.Transform;
        rect.AtTo(rect.At - new Vector2(0, Distance), Seconds).Ease(Ease.InCubic).Unscaled();
    }

    /// <summary>Who holds the mouse button there already, as at the races before, need not press again.</summary>
    public void ShowThrottle()
    {
        throttle.SetActive(true);
        Engine.Input.TakeHeldPress(throttle);
    }

    public void OnClickThrottle() => RaceSimulator?.OnClickThrottle();

    public void OnClickGearBox() => RaceSimulator?.OnClickGearBox();

    public void OnClickPause() => RaceSimulator?.AskWhetherToGoOn();

    protected override void OnEnable()
    {
        Engine.Input.KeyDown += OnKeyDown;
        Engine.Input.KeyUp += OnKeyUp;
        Engine.Input.IsKeyInUse = IsPedal;
    }

    protected override void OnDisable()
    {
        Engine.Input.KeyDown -= OnKeyDown;
        Engine.Input.KeyUp -= OnKeyUp;
        Engine.Input.IsKeyInUse = null;
    }

    bool IsPedal(KeyPress press) => press.Key == Key.Space && RaceSimulator?.IsPaused != true;

    /// <summary>
    /// The space bar works whichever of the two buttons is shown. Who holds it already when the throttle appears need not press it again.
    /// </summary>
    void OnKeyDown(KeyPress press)
    {
        if (!IsPedal(press))
            return;
        if (throttle.ActiveInHierarchy && !throttlePressedListener.IsHeldByKey)
        {
            bool isNew = !throttlePressedListener.Pressed;
            throttlePressedListener.IsHeldByKey = true;
            if (isNew)
                OnClickThrottle();
        }
        else if (gearBox.ActiveInHierarchy && !press.IsRepeated)
            OnClickGearBox();
    }

    void OnKeyUp(KeyPress press)
    {
        if (press.Key == Key.Space)
            throttlePressedListener.IsHeldByKey = false;
    }
}
