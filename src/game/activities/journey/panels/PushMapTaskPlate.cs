namespace Zanth.Common;

/// <summary>The task of a journey deal with its progress: a line above the cards, or a plate in the rail beside them.</summary>
public sealed class PushMapTaskPlate : Component
{
    public CanvasGroup group = null!;
    public Text TipInfoText = null!,
        LimitTaskInfoText = null!,
        LimitNumText = null!,
        CardsNumText = null!;

    /// <summary>What is shown only for a task with a limit, and only for a task that counts cards.</summary>
    public SceneObject limit = null!,
        counter = null!;
}
