namespace Zanth;

/// <summary>Turns the table's undo button grey while there is nothing to take back, as after a wand.</summary>
public sealed class UndoButton : Component
{
    protected override void OnUpdate() => Object.Get<Control>()!.Interactable = GameDataOperationController.instance.CanUndo;
}
