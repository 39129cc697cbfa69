namespace Zanth.Game.UI;

/// <summary>On a panel's root: says whether the panel goes when its whole level is closed for a change of scenes.</summary>
public sealed class UIFormAttribute : Component
{
    public bool isAutoDestroyInChangeScene;

    public bool GetIsAutoDestroyInChangeScene() => isAutoDestroyInChangeScene;
}
