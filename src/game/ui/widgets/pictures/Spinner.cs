namespace Pelvane;

/// <summary>Turns its object clockwise while something loads, also when the game's time stands still.</summary>
public sealed class Spinner : Component
{
    public float degreesPerSecond = 180;

    protected override void OnUpdate() => Transform.LocalAngles -= new Vector3(0, 0, degreesPerSecond * Engine.Clock.UnscaledStep);
}
