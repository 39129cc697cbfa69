namespace Garage.UI;

/// <summary>The marker of one view point.</summary>
public sealed class GarageViewPointUI : Component
{
    public SceneObject selectNode = null!,
        unselectNode = null!;

    public void Select(bool isSelected)
    {
        selectNode.SetActive(isSelected);
        unselectNode.SetActive(!isSelected);
    }
}
