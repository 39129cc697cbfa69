using HostGameFramework.Runtime;

namespace Zanth.Common;

/// <summary>
/// Plays flights of icons. They are decoration: what they stand for is done or comes with their callbacks, and those come once in
/// any case. A flight that nobody sees, or that a change of places cuts off, lands at once.
/// </summary>
public sealed class PropFly : Component, ICanRegisterEvent
{
    /// <summary>Below the panels, and above them.</summary>
    public RectTransform AnimationUnder_Zanth = null!,
        AnimationOn_Zanth = null!;

    readonly List<PropFlight> flights = [];
    bool isShowing;

    protected override void OnCreate() => this.RegisterEvent<PropFlyEvent>(DoPropFly_Zanth).UnRegisterWhenHostObjectDestroyed(this);

    /// <summary>A place with counters has been entered.</summary>
    public void Init() => isShowing = true;

    /// <summary>It is left.</summary>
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

    /// <summary>The two control points of a bow from one place to another.</summary>
    /// <param name="xOffsetRatio">The larger, the flatter.</param>
    public static List<Vector3> GetControlPosList_Zanth(Vector3 startPos, Vector3 endPos, float xOffsetRatio, float yOffsetRation)
    {
        float dx = MathF.Abs(startPos.X - endPos.X) / xOffsetRatio * (startPos.X > endPos.X ? 1 : -1),
            dy = MathF.Abs(startPos.Y - endPos.Y) / yOffsetRation;
        return startPos.Y > endPos.Y
            ? [startPos with { Y = startPos.Y - dy }, endPos with { X = endPos.X + dx }]
            : [startPos with { X = startPos.X - dx }, endPos with { Y = endPos.Y - dy }];
    }
}
