namespace Zanth.Game;

/// <summary>Sets a vehicle's ride height by moving all <see cref="TruckLiftItem"/>s of one group.</summary>
public sealed class TruckLiftController : Component
{
    /// <summary>The height of the unmodified template, from 0 to 1.</summary>
    public float restHeight;

    readonly Dictionary<int, float> heights = [];

    /// <summary>The height at which all groups are shown while the vehicle is being built. Setting it moves them at once.</summary>
    [Runtime]
    public float heightPreView
    {
        get;
        set
        {
            field = value;
            foreach (var item in AllItems)
                item.Show(value);
        }
    } = 1;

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

    List<TruckLiftItem> AllItems => Object.GetAllInChildren<TruckLiftItem>(inactive: true);

    IEnumerable<TruckLiftItem> Items(int group) => AllItems.Where(item => item.group == group);

    /// <summary>Clears the set heights when the vehicle is reset to its template.</summary>
    internal void ResetHeights() => heights.Clear();

    // ---- for building a vehicle: its present pose becomes that of height 0 or 1, or it takes one of them ----

    [Unused]
    public void RecordLiftItemDefaultHeightValue() =>
        AllItems.ForEach(static item => (item.defaultPos, item.defaultRotation, item.defaultScale) = item.Pose);

    [Unused]
    public void RecordLiftItemMaxHeightValue() =>
        AllItems.ForEach(static item => (item.maxPos, item.maxRotation, item.maxScale) = item.Pose);

    [Unused]
    public void SetLiftItemDefaultHeightValue() => AllItems.ForEach(static item => item.Show(0));

    [Unused]
    public void SetLiftItemMaxHeightValue() => AllItems.ForEach(static item => item.Show(1));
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

    internal (Vector3 Position, Vector3 Angles, Vector3 Scale) Pose =>
        (Transform.LocalPosition, Transform.LocalAngles, Transform.LocalScale);

    internal void Show(float height)
    {
        Transform.LocalPosition = Vector3.Lerp(defaultPos, maxPos, height);
        Transform.LocalAngles = Vector3.Lerp(defaultRotation, maxRotation, height);
        Transform.LocalScale = Vector3.Lerp(defaultScale, maxScale, height);
    }
}
