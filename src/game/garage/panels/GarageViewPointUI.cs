/*
 * Shows one of two nodes and hides the other; until Select or UnSelect is first called, the
 * scene's own state stands.
 */
namespace Garage.UI;

/// <summary>The marker of one view point.</summary>
public sealed class GarageViewPointUI : Component
{
    public SceneObject selectNode = null!,
        unselectNode = null!;

    public void Select() => Show(isSelected: true);

    public void UnSelect() => Show(isSelected: false);

    void Show(bool isSelected)
    {
        selectNode.SetActive(isSelected);
        unselectNode.SetActive(!isSelected);
    }
}
