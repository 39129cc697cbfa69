namespace Zanth.Game;

/// <summary>
/// Moves a vehicle along +z, with its front bumper at this object. The wheels roll and the body reacts to acceleration and bumps.
/// </summary>
public sealed class RoadDrive : Component
{
    /// <summary>The degrees that the nose rises for each m/s² of acceleration, and the time constant of the springs.</summary>
    const float PitchPerAcceleration = .4f,
        SpringSeconds = .16f;

    /// <summary>The speed, in metres per second, from which bumps have their full strength.</summary>
    const float FullBumpSpeed = 8;

    static readonly string[] wheelNames = ["wheel_fl", "wheel_fr", "wheel_rl", "wheel_rr", "wheel_ml", "wheel_mr"];

    /// <summary>The vehicle's speed, in metres per second.</summary>
    public float Speed { get; set; }

    Transform[] wheels = [];
    Transform? body;
    MeshRenderer? road;
    float lastSpeed,
        distance,
        pull;

    public void Attach(Truck truck, MeshRenderer ground)
    {
        wheels = [.. wheelNames.Select(truck.Transform.FindDeep).OfType<Transform>()];
        body = truck.carBodyRoot;
        road = ground;
    }

    protected override void OnUpdate()
    {
        float step = Engine.Clock.Step;
        if (step == 0)
            return;
        distance += (lastSpeed + Speed) / 2 * step;
        pull = float.Lerp((Speed - lastSpeed) / step, pull, MathF.Exp(-step / SpringSeconds));
        lastSpeed = Speed;

        Transform.LocalPosition = new(0, 0, distance);
        road?.Materials[0].Set(DuskSurfaces.Lamps, Transform.Position);
        // A hub's height above the road is the radius of its tyre.
        foreach (var wheel in wheels)
            wheel.LocalRotation = Angles.About(Vector3.UnitX, float.RadiansToDegrees(distance / wheel.Position.Y));
        if (body == null)
            return;
        float rough = MathF.Min(1, Speed / FullBumpSpeed);
        body.LocalPosition = new(0, .012f * rough * Bumps(.83f), 0);
        body.LocalAngles = new(.25f * rough * Bumps(.57f) - PitchPerAcceleration * pull, 0, .55f * rough * Bumps(.31f));
    }

    /// <summary>Returns the road's bumpiness as the sum of two sine waves that never line up.</summary>
    float Bumps(float perMetre) => MathF.Sin(distance * perMetre) * .65f + MathF.Sin(distance * perMetre * 2.37f + 1) * .35f;
}
