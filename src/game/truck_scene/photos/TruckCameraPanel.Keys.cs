// In the hall, the arrow keys turn the vehicle, as a drag does.

partial class TruckCameraPanel
{
    /// <summary>
    /// Looked up afresh for each key, so it turns null as soon as the controller is inactive or its
    /// object has no point on the screen.
    /// </summary>
    static TruckCameraController? Orbit =>
        TruckMainPanel.Current?.truckCameraController is { IsActive: true } orbit && ScreenPlace.PointOn(orbit.Object, out _) != null
            ? orbit
            : null;

    protected override void OnEnable()
    {
        base.OnEnable();
        Engine.Input.IsKeyInUse = Turns;
        Engine.Input.KeyDown += OnKey;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Engine.Input.IsKeyInUse = null;
        Engine.Input.KeyDown -= OnKey;
    }

    /// <summary>
    /// OnKey checks this first, which is what makes its use of Orbit without a null test valid.
    /// </summary>
    bool Turns(KeyPress key) => key.Direction != default && ctn_photograph.ActiveSelf && Orbit != null;

    void OnKey(KeyPress key)
    {
        if (Turns(key))
            Orbit!.TurnByKey(key.Direction);
    }
}
