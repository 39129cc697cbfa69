/// <summary>Turns its object about its own upright axis.</summary>
public sealed class NewBehaviourScript : Component
{
    public float rotationSpeed = 90;

    protected override void OnUpdate() => Transform.Rotate(new(0, rotationSpeed * Engine.Clock.Step, 0));
}
