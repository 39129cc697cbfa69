namespace Zanth.Game.UI;

/// <summary>A drop-down menu that a button opens and the next tap closes.</summary>
public sealed class DropMenu : Component
{
    /// <summary>The menu's object. It includes a backdrop that catches taps beside the menu and calls <see cref="Close"/>.</summary>
    public SceneObject list = null!;

    public bool IsOpen => list.ActiveSelf;

    public void Toggle() => list.SetActive(!list.ActiveSelf);

    public void Close() => list.SetActive(false);
}
