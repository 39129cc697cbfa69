namespace Zanth.Game;

/// <summary>Sets a vehicle's ride height by moving all <see cref="TruckLiftItem"/>s of one group.</summary>
public sealed class TruckLiftController : Component
{
    /// <summary>The height of the unmodified template, from 0 to 1.</summary>
    public float restHeight;

    readonly Dictionary<int, float> heights = [];

    public float GetTruckLiftHeight(int group = 0) => heights.GetValueOrDefault(group, restHeight);

    public void SetTruckLiftHeight(float heightValue, int group = 0)
    {
        heights[group] = heightValue;
        foreach (var item in Items(group))
            item.Show(heightValue);
    }

    /// <summary>Returns the metres by which the body stands above its rest height at the given height.</summary>
    public float RiseAt(float height, int group = 0) =>
        Items(group).Select(item => (item.maxPos.Y - item.defaultPos.Y) * (height - restHeight)).FirstOrDefault();

    IEnumerable<TruckLiftItem> Items(int group) =>
        Object.GetAllInChildren<TruckLiftItem>(inactive: true).Where(item => item.group == group);

    /// <summary>Clears the set heights when the vehicle is reset to its template.</summary>
    internal void ResetHeights() => heights.Clear();
}

/// <summary>An object that the lift moves, with its poses at the heights 0 and 1. No other code may move it.</summary>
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
