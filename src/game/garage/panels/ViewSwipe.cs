namespace Garage.UI;

/// <summary>Lets a drag to the side and the wheel lead to the next of the stored views, as the dots below them do.</summary>
public sealed class ViewSwipe : Component, IDrag, IEndDrag, IWheel
{
    /// <summary>A shorter drag may be a trembling hand.</summary>
    const float MinWay = 60;

    GarageViewPanel? Panel => Object.GetInParents<GarageViewPanel>();

    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        float way = e.Position.X - e.PressPosition.X;
        if (!e.IsCancelled && MathF.Abs(way) >= MinWay)
            Panel?.GoToNeighbour(-MathF.Sign(way)); // The picture follows the hand.
    }

    public void OnWheel(PointerEvent e) => Panel?.GoToNeighbour(-MathF.Sign(e.Wheel));
}
