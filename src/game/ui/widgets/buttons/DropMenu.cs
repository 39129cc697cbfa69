namespace Zanth.Game.UI;

/// <summary>A list that a button opens and that goes at the next touch.</summary>
public sealed class DropMenu : Component
{
    /// <summary>With something behind it that takes the touches beside it and calls <see cref="Close"/>.</summary>
    public SceneObject list = null!;

    public bool IsOpen => list.ActiveSelf;

    public void Toggle() => list.SetActive(!list.ActiveSelf);

    public void Close() => list.SetActive(false);
}
