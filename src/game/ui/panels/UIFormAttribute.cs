namespace Zanth.Game.UI;

/// <summary>Marks on a panel's root whether the panel closes with its UI level at a scene change.</summary>
public sealed class UIFormAttribute : Component
{
    public bool isAutoDestroyInChangeScene;

    [Unused]
    public bool GetIsAutoDestroyInChangeScene() => isAutoDestroyInChangeScene;
}
