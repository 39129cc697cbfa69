namespace Garage.UI;

/// <summary>Stands on the area that turns the camera. A press there without a drag is meant for what is seen there.</summary>
public sealed class FurnitureTouch : Component, IPointerClick
{
    public GarageUI garageUI = null!;

    public void OnPointerClick(PointerEvent e)
    {
        if (e.IsAtPress)
            garageUI.OnClickRoom(e.Position);
    }
}
