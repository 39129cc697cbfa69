namespace Zanth.Common;

/// <summary>
/// Plays flights of prop icons. A flight is only decoration, and its callbacks always run exactly once: one that cannot be shown, or that a
/// scene change interrupts, lands at once.
/// </summary>
public sealed class PropFly : Component
{
    const float HalfIcon = 50;

    /// <summary>The layers below and above the panels.</summary>
    public RectTransform AnimationUnder_Zanth = null!,
        AnimationOn_Zanth = null!;

    readonly List<PropFlight> flights = [];
    bool isShowing;

    protected override void OnCreate()
    {
        this.Hear<PropFlyEvent>(DoPropFly_Zanth);
        this.Hear<PropLandEvent>(e => flights.Find(flight => flight.Param == e.Param)?.Land());
    }

    /// <summary>Enables flights. It is called on entering a scene that has counters.</summary>
    public void Init() => isShowing = true;

    /// <summary>Disables flights and lands those in the air. It is called on leaving the scene.</summary>
    public void UnSubScribeEvent()
    {
        isShowing = false;
        LandAll();
    }

    /// <summary>Flights aim at points of the old screen, so they end at once.</summary>
    protected override void OnScreenResize() => LandAll();

    void LandAll()
    {
        foreach (var flight in flights.ToArray())
            flight.Land();
    }

    protected override void OnDestroy()
    {
        if (!Engine.IsQuitting)
            UnSubScribeEvent();
    }

    public void DoPropFly_Zanth(PropFlyEvent eventArgs) => Fly_Zanth(eventArgs.Param);

    public void Fly_Zanth(PropFlyParam iconFlyParam)
    {
        var flight = new PropFlight(
            iconFlyParam,
            iconFlyParam.IsOn ? AnimationOn_Zanth : AnimationUnder_Zanth,
            over: f => flights.Remove(f)
        );
        flights.Add(flight);
        if (isShowing)
            Guard.Run(nameof(PropFlight), flight.Start);
        else
            flight.Land();
    }

    /// <summary>Returns the two control points of a Bézier curve between two positions.</summary>
    /// <param name="xOffsetRatio">A larger ratio gives a flatter curve.</param>
    public static List<Vector3> GetControlPosList_Zanth(Vector3 startPos, Vector3 endPos, float xOffsetRatio, float yOffsetRation)
    {
        float dx = MathF.Abs(startPos.X - endPos.X) / xOffsetRatio * (startPos.X > endPos.X ? 1 : -1),
            dy = MathF.Abs(startPos.Y - endPos.Y) / yOffsetRation;
        return startPos.Y > endPos.Y
            ? [startPos with { Y = startPos.Y - dy }, endPos with { X = endPos.X + dx }]
            : [startPos with { X = startPos.X - dx }, endPos with { Y = endPos.Y - dy }];
    }

    /// <summary>
    /// Returns the nearest point at which a whole icon is in the window. A Bézier curve lies between its ends and its control points, so an
    /// icon stays in the window when all of them do.
    /// </summary>
    public static Vector3 InWindow(Vector3 point) =>
        Vector3.Clamp(
            point,
            new(HalfIcon, HalfIcon, point.Z),
            new(Engine.Screen.Width - HalfIcon, Engine.Screen.Height - HalfIcon, point.Z)
        );
}
