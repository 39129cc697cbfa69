namespace Race;

/// <summary>Rocks a car's body on its springs and spins its rear tyres in the burnout. None of it affects the simulation.</summary>
public sealed class RaceCarMotion : Component
{
    /// <summary>The nose rises by this many degrees for each m/s² of acceleration.</summary>
    const float PitchPerAcceleration = .5f;

    /// <summary>The springs swing at this many radians per second, and their damping slows them at this rate.</summary>
    const float SpringRate = 10,
        SpringDamping = 7;

    /// <summary>The spring is integrated in steps no longer than this, since a slow frame would make it unstable.</summary>
    const float SpringStepSeconds = .01f;

    /// <summary>In the burnout, the engine's torque twists the body by this many degrees.</summary>
    const float BurnoutRoll = 1.1f;
    const float BurnoutDegreesPerSecond = 560;

    public RaceCarController car = null!;

    /// <summary>This object is active while the tyres spin.</summary>
    public SceneObject burnoutSmoke = null!;

    Transform[] rearWheels = [];

    /// <summary>The body's pitch and roll in degrees, and how fast they change.</summary>
    Vector2 lean,
        leanSpeed;

    protected override void OnStart()
    {
        var wheels = car.raceCar.truck.raceComponent.tireNodes.Select(static node => node.Transform);
        rearWheels = [.. wheels.Where(wheel => wheel.Position.Z < Transform.Position.Z)];
    }

    protected override void OnLateUpdate()
    {
        float step = Engine.Clock.Step;
        if (step == 0 || car.Stage == RaceStage.None)
            return;
        bool isRevving = car.IsRevving;
        burnoutSmoke.SetActive(isRevving);
        if (isRevving)
            foreach (var wheel in rearWheels)
                TruckRaceComponent.Turn(wheel, BurnoutDegreesPerSecond * step);

        Swing(new(-PitchPerAcceleration * car.Acceleration, isRevving ? BurnoutRoll : 0), step);
        if (car.raceCar.truck.carBodyRoot is not { } body)
            return;
        float engineShiver = (isRevving ? .16f : .05f) * MathF.Sin(Engine.Clock.Time * 47);
        float bumps = MathF.Min(1, car.Speed / 30) * .22f * MathF.Sin(car.Position * .37f) * MathF.Sin(car.Position * .083f);
        body.LocalAngles = new(lean.X + bumps, 0, lean.Y + engineShiver + bumps);
    }

    void Swing(Vector2 towards, float seconds)
    {
        for (; seconds > 0; seconds -= SpringStepSeconds)
        {
            float step = MathF.Min(seconds, SpringStepSeconds);
            leanSpeed += (SpringRate * SpringRate * (towards - lean) - SpringDamping * leanSpeed) * step;
            lean += leanSpeed * step;
        }
    }
}
