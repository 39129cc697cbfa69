/// <summary>Extension methods for scene objects and transforms. A 2D point lies on the ground plane: its coordinates are x and z.</summary>
public static class HostExtension
{
    /// <summary>
    /// Adds a component only when the lookup returns null, so a repeated call reuses the one that
    /// Get finds.
    /// </summary>
    [Unused]
    public static Component GetOrAddComponent(this SceneObject host, Type type) => host.Get(type) ?? host.Add(type);

    [Unused]
    public static T GetOrAddComponent<T>(this SceneObject host)
        where T : Component, new() => host.GetOrAdd<T>();

    /// <summary>Whether the object is in a scene, and not part of a template.</summary>
    [Unused]
    public static bool InScene(this SceneObject host) => !host.Scene.IsTemplates;

    public static void SetLayerRecursively(this SceneObject host, int layer) => host.SetLayers(layer);

    /// <summary>
    /// Drops the height: (1, 2, 3) becomes (1, 3).
    /// </summary>
    public static Vector2 ToVector2(this Vector3 vector3) => new(vector3.X, vector3.Z);

    /// <summary>
    /// The 2D Y becomes z, and the height comes from the parameter. A round trip through ToVector2
    /// therefore loses the height unless the caller passes it back in.
    /// </summary>
    public static Vector3 ToVector3(this Vector2 vector2, float y = 0) => new(vector2.X, y, vector2.Y);

    /// <summary>
    /// Copies the vector with only X replaced and assigns it back whole, so Y and Z keep the values
    /// just read.
    /// </summary>
    [Unused]
    public static void SetPositionX(this Transform transform, float newValue) =>
        transform.Position = transform.Position with { X = newValue };

    [Unused]
    public static void SetPositionY(this Transform transform, float newValue) =>
        transform.Position = transform.Position with { Y = newValue };

    [Unused]
    public static void SetPositionZ(this Transform transform, float newValue) =>
        transform.Position = transform.Position with { Z = newValue };

    /// <summary>
    /// Shifts along the fixed X axis of Position, whichever way the transform faces. The delta is
    /// applied in full on each call, so continuous movement must be scaled by the frame time
    /// beforehand.
    /// </summary>
    [Unused]
    public static void AddPositionX(this Transform transform, float deltaValue) => transform.Position += Vector3.UnitX * deltaValue;

    [Unused]
    public static void AddPositionY(this Transform transform, float deltaValue) => transform.Position += Vector3.UnitY * deltaValue;

    [Unused]
    public static void AddPositionZ(this Transform transform, float deltaValue) => transform.Position += Vector3.UnitZ * deltaValue;

    /// <summary>
    /// Works on LocalPosition, where SetPositionX works on Position; the two are not
    /// interchangeable when the values differ.
    /// </summary>
    [Unused]
    public static void SetLocalPositionX(this Transform transform, float newValue) =>
        transform.LocalPosition = transform.LocalPosition with { X = newValue };

    [Unused]
    public static void SetLocalPositionY(this Transform transform, float newValue) =>
        transform.LocalPosition = transform.LocalPosition with { Y = newValue };

    [Unused]
    public static void SetLocalPositionZ(this Transform transform, float newValue) =>
        transform.LocalPosition = transform.LocalPosition with { Z = newValue };

    /// <summary>
    /// The delta is added to the current value, so repeated calls accumulate, and a negative delta
    /// moves back.
    /// </summary>
    [Unused]
    public static void AddLocalPositionX(this Transform transform, float deltaValue) =>
        transform.LocalPosition += Vector3.UnitX * deltaValue;

    [Unused]
    public static void AddLocalPositionY(this Transform transform, float deltaValue) =>
        transform.LocalPosition += Vector3.UnitY * deltaValue;

    [Unused]
    public static void AddLocalPositionZ(this Transform transform, float deltaValue) =>
        transform.LocalPosition += Vector3.UnitZ * deltaValue;

    /// <summary>
    /// Replaces one factor of the scale and leaves the other two, so a uniform scale becomes uneven
    /// unless all three axes are set.
    /// </summary>
    [Unused]
    public static void SetLocalScaleX(this Transform transform, float newValue) =>
        transform.LocalScale = transform.LocalScale with { X = newValue };

    [Unused]
    public static void SetLocalScaleY(this Transform transform, float newValue) =>
        transform.LocalScale = transform.LocalScale with { Y = newValue };

    [Unused]
    public static void SetLocalScaleZ(this Transform transform, float newValue) =>
        transform.LocalScale = transform.LocalScale with { Z = newValue };

    /// <summary>
    /// Adds to the factor and does not multiply it: 2 with a delta of 0.5 gives 2.5. Nothing clamps
    /// the result, so 0.5 with a delta of -1 gives -0.5.
    /// </summary>
    [Unused]
    public static void AddLocalScaleX(this Transform transform, float deltaValue) => transform.LocalScale += Vector3.UnitX * deltaValue;

    [Unused]
    public static void AddLocalScaleY(this Transform transform, float deltaValue) => transform.LocalScale += Vector3.UnitY * deltaValue;

    [Unused]
    public static void AddLocalScaleZ(this Transform transform, float deltaValue) => transform.LocalScale += Vector3.UnitZ * deltaValue;

    /// <summary>Turns the transform towards a point on the ground plane. If it stands on that point, its rotation stays.</summary>
    [Unused]
    public static void LookAt2D(this Transform transform, Vector2 lookAtPoint2D)
    {
        // Both ends are flattened to the ground plane, so the direction has no vertical part and
        // the transform does not tilt. From (1, 5, 1) towards (4, 1) it is (3, 0, 0).
        var way = (lookAtPoint2D - transform.Position.ToVector2()).ToVector3();
        // A zero vector has no direction to look in. The comparison is exact, so even a tiny
        // offset still turns the transform.
        if (way != Vector3.Zero)
            transform.Rotation = Angles.Look(way, Vector3.UnitY);
    }
}
