namespace Zanth.Game.UI;

/// <summary>Where the curtain hangs that covers the screen while scenes change.</summary>
public sealed class RollerDoorComponent : Component
{
    public SceneObject root = null!;
}
