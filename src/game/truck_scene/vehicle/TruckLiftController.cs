namespace Zanth.Game;

/// <summary>On a vehicle whose height the player sets: moves all <see cref="TruckLiftItem"/>s of one group.</summary>
public sealed class TruckLiftController : Component
{
    /// <summary>As the template stands, from 0 to 1.</summary>
    public float restHeight;

    readonly Dictionary<int, float> heights = [];

    public float GetTruckLiftHeight(int group = 0) => heights.GetValueOrDefault(group, restHeight);

    public void SetTruckLiftHeight(float heightValue, int group = 0)
    {
        heights[group] = heightValue;
        foreach (var item in Items(group))
            item.Show(heightValue);
    }

    /// <summary>Metres by which the body stands higher at this height than it came.</summary>
    public float RiseAt(float height, int group = 0) =>
        Items(group).Select(item => (item.maxPos.Y - item.defaultPos.Y) * (height - restHeight)).FirstOrDefault();

    IEnumerable<TruckLiftItem> Items(int group) =>
        Object.GetAllInChildren<TruckLiftItem>(inactive: true).Where(item => item.group == group);

    /// <summary>For when the vehicle is put back as its template stands.</summary>
    internal void ResetHeights() => heights.Clear();
}

/// <summary>Something that the lift moves, with its poses at the heights 0 and 1. Nothing else may move its object.</summary>
public sealed class TruckLiftItem : Component
{
    public int group;
    public Vector3 defaultPos,
        defaultRotation,
        defaultScale = Vector3.One;
    public Vector3 maxPos,
        maxRotation,
        maxScale = Vector3.One;

    internal void Show(float height)
    {
        Transform.LocalPosition = Vector3.Lerp(defaultPos, maxPos, height);
        Transform.LocalAngles = Vector3.Lerp(defaultRotation, maxRotation, height);
        Transform.LocalScale = Vector3.Lerp(defaultScale, maxScale, height);
    }
}
