namespace Zanth.Game;

/// <summary>Carries a vehicle along +z, its front bumper at this object. The wheels roll, and the body answers to the engine and the road.</summary>
public sealed class RoadDrive : Component
{
    /// <summary>Degrees that the nose rises for each metre a second that the vehicle gains in one, and how soon the springs give.</summary>
    const float Rearing = .4f,
        Softness = .16f;

    /// <summary>From here on the road shakes it fully.</summary>
    const float BriskSpeed = 8;

    static readonly string[] wheelNames = ["wheel_fl", "wheel_fr", "wheel_rl", "wheel_rr"];

    /// <summary>Metres a second.</summary>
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
        (body, road) = (truck.carBodyRoot, ground);
    }

    protected override void OnUpdate()
    {
        float step = Engine.Clock.Step;
        if (step == 0)
            return;
        distance += (lastSpeed + Speed) / 2 * step;
        pull = float.Lerp((Speed - lastSpeed) / step, pull, MathF.Exp(-step / Softness));
        lastSpeed = Speed;

        Transform.LocalPosition = new(0, 0, distance);
        road?.Materials[0].Set(DuskSurfaces.Lamps, Transform.Position);
        // A hub is as high above the road as its tyre's radius.
        foreach (var wheel in wheels)
            wheel.LocalRotation = Angles.About(Vector3.UnitX, float.RadiansToDegrees(distance / wheel.Position.Y));
        if (body == null)
            return;
        float rough = MathF.Min(1, Speed / BriskSpeed);
        body.LocalPosition = new(0, .012f * rough * Bumps(.83f), 0);
        body.LocalAngles = new(.25f * rough * Bumps(.57f) - Rearing * pull, 0, .55f * rough * Bumps(.31f));
    }

    /// <summary>Two waves along the road that never fall into step.</summary>
    float Bumps(float perMetre) => MathF.Sin(distance * perMetre) * .65f + MathF.Sin(distance * perMetre * 2.37f + 1) * .35f;
}
