namespace Pelvane;

/// <summary>
/// Feeds a <see cref="Particles3D"/> from this object's position, along its forward axis. It starts whenever it is enabled. Particles move
/// with their system's object, so a system on a resting object makes a trail.
/// </summary>
public sealed class Emitter3D : Component
{
    public Particles3D System = null!;

    float time,
        owed;

    /// <summary>This many particles come at the start.</summary>
    public int Burst { get; set; }

    /// <summary>This many particles come in each second, for <see cref="Seconds"/>.</summary>
    public float Rate { get; set; }
    public float Seconds { get; set; } = float.PositiveInfinity;

    public void Restart()
    {
        time = 0;
        owed = Burst;
    }

    protected override void OnEnable() => Restart();

    protected internal override void OnAnimate()
    {
        float step = Engine.Clock.Step;
        owed += Rate * Math.Clamp(Seconds - time, 0, step);
        time += step;
        for (; owed >= 1; owed--)
            System.Emit(Transform.Position, Transform.Forward, Color.White);
    }
}
