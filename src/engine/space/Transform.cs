using System.Numerics;

namespace Pelvane;

/// <summary>
/// An object's position, rotation and scale, and its node in the scene tree. Coordinates are left-handed with y up and +z forward, and
/// angles are degrees.
/// </summary>
public class Transform : Component
{
    readonly List<Transform> children = [];
    Matrix4x4 world = Matrix4x4.Identity;
    Quaternion worldRotation = Quaternion.Identity;
    bool dirty = true; // All descendants of a dirty transform are dirty too.

    // ---- local space ----

    public virtual Vector3 LocalPosition
    {
        get;
        set => Change(ref field, value);
    }

    public Quaternion LocalRotation
    {
        get;
        set => Change(ref field, value);
    } = Quaternion.Identity;

    public Vector3 LocalScale
    {
        get;
        set => Change(ref field, value);
    } = Vector3.One;

    /// <summary>The local Euler angles: pitch, yaw and roll. Each reads back in [0, 360).</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(LocalRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    // ---- world space ----

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocalPoint(value);
    }

    public Quaternion Rotation
    {
        get
        {
            Update();
            return worldRotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 WorldAngles
    {
        get => Angles.Of(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    /// <summary>The product of all scales from the root down. It is exact only without rotations between non-uniform scales.</summary>
    public Vector3 WorldScale => Parent == null ? LocalScale : Parent.WorldScale * LocalScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>The matrix from local space to world space.</summary>
    public Matrix4x4 ToWorld
    {
        get
        {
            Update();
            return world;
        }
    }

    public Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : default; // A scale of 0 has no inverse.

    public Vector3 ToWorldPoint(Vector3 point) => Vector3.Transform(point, ToWorld);

    public Vector3 ToLocalPoint(Vector3 point) => Vector3.Transform(point, ToLocal);

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    public void LookAt(Vector3 target, Vector3 up) => Rotation = Angles.Look(target - Position, up);

    public void Rotate(Vector3 angles) => LocalRotation *= Angles.ToRotation(angles);

    public void Translate(Vector3 way) => Position += way;

    /// <summary>Sets a field of the local space. If it changes, the matrices of this transform and its descendants are out of date.</summary>
    private protected void Change<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        MarkDirty();
    }

    void MarkDirty()
    {
        if (dirty)
            return;
        dirty = true;
        foreach (var child in children)
            child.MarkDirty();
    }

    void Update()
    {
        if (!dirty)
            return;
        var local = Matrix4x4.CreateScale(LocalScale) * Matrix4x4.CreateFromQuaternion(LocalRotation);
        local.Translation = LocalPosition;
        if (Parent == null)
        {
            world = local;
            worldRotation = LocalRotation;
        }
        else
        {
            world = local * Parent.ToWorld;
            worldRotation = Parent.Rotation * LocalRotation;
        }
        dirty = false;
    }

    // ---- hierarchy ----

    public Transform? Parent { get; private set; }
    public Transform Root => Parent == null ? this : Parent.Root;
    internal Scene? OwnScene { get; private set; }
    public int ChildCount => children.Count;

    public Transform Child(int index) => children[index];

    public IReadOnlyList<Transform> Children => children;
    public int Index => Siblings?.IndexOf(this) ?? 0;
    List<Transform>? Siblings => Parent?.children ?? OwnScene?.Roots; // A detached transform has none.

    /// <param name="keepWorld">True keeps the world position, rotation and scale; false keeps the local ones.</param>
    public void SetParent(Transform? parent, bool keepWorld = true)
    {
        if (parent == Parent && parent != null || Siblings == null)
            return;
        if (parent != null && parent.IsBelow(this))
            throw new ArgumentException($"{Object.Path} cannot hang below itself");
        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        var size = (this as RectTransform)?.Size;
        var scene = parent == null ? Object.Scene : null;
        Detach();
        Attach(parent, scene);
        if (keepWorld)
        {
            Rotation = rotation;
            LocalScale = parent == null ? scale : Divide(scale, parent.WorldScale);
            if (this is RectTransform flat)
                flat.Size = size!.Value; // The anchors now span a different parent.
            Position = position;
        }
        Object.Refresh();
    }

    public void SetIndex(int index)
    {
        if (Siblings is not { } all)
            return;
        all.Remove(this);
        all.Insert(Math.Clamp(index, 0, all.Count), this);
    }

    public void SetLast() => SetIndex(int.MaxValue);

    public bool IsBelow(Transform other)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == other)
                return true;
        return false;
    }

    /// <summary>Finds a child by name, or a descendant by a path with slashes. Inactive objects are included.</summary>
    public Transform? Find(string path)
    {
        foreach (var child in children)
            if (child.Object.Name == path && !child.Object.Destroyed)
                return child;
        int slash = path.IndexOf('/');
        if (slash < 0)
            return null;
        foreach (var child in children)
            if (
                !child.Object.Destroyed
                && path.AsSpan(0, slash).SequenceEqual(child.Object.Name)
                && child.Find(path[(slash + 1)..]) is { } found
            )
                return found;
        return null;
    }

    /// <summary>Finds the first descendant with this name at any depth. Inactive objects are included.</summary>
    public Transform? FindDeep(string name)
    {
        foreach (var child in children)
            if (!child.Object.Destroyed && (child.Object.Name == name ? child : child.FindDeep(name)) is { } found)
                return found;
        return null;
    }

    internal void Attach(Transform? parent, Scene? scene)
    {
        Parent = parent;
        OwnScene = scene;
        Siblings!.Add(this);
        dirty = false;
        MarkDirty();
    }

    internal void Detach()
    {
        Siblings?.Remove(this);
        Parent = null;
        OwnScene = null;
    }

    static Vector3 Divide(Vector3 a, Vector3 b) => new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);
}
