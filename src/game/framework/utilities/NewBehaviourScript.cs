/// <summary>Spins its object about its own y axis.</summary>
public sealed class NewBehaviourScript : Component
{
    public float rotationSpeed = 90;

    protected override void OnUpdate() => Transform.Rotate(new(0, rotationSpeed * Engine.Clock.Step, 0));
}
