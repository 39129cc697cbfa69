namespace Race;

/// <summary>Marks a wheel's renderer with the transform that turns for it.</summary>
public sealed class TireRoot : Component
{
    [Optional]
    public Transform? root;
}

/// <summary>Rolls a truck and its wheels, and takes its portrait. What a template leaves empty is found on the vehicle's model.</summary>
public sealed partial class TruckRaceComponent : Component
{
    /// <summary>The wheel joints of every vehicle have names that start like this.</summary>
    const string WheelPrefix = "wheel_";
    const float FilmFramesPerSecond = 24;

    /// <summary>This transform moves when the truck rolls.</summary>
    [Optional]
    public Transform root = null!;
    public List<SceneObject> tireNodes = [];

    /// <summary>These wheels are mounted the other way round.</summary>
    public List<Transform> inverseTires = [];

    /// <summary>A wheel turns by at most this many degrees in 1/24 s, since a faster one would seem to stand or to run backwards.</summary>
    public float maxAngle = 25;

    List<Transform>? mTires;
    float mPerimeter;

    protected override void OnCreate()
    {
        root ??= Transform;
        if (tireNodes.Count == 0)
            FindWheels(Transform);
    }

    void FindWheels(Transform at)
    {
        foreach (var child in at.Children)
        {
            if (!child.Name.StartsWith(WheelPrefix, StringComparison.Ordinal))
            {
                FindWheels(child);
                continue;
            }
            tireNodes.Add(child.Object);
            // A vehicle's renderers lie at its origin, so they must turn about their joint.
            foreach (var renderer in child.Object.GetAllInChildren<MeshRenderer>(inactive: true))
                renderer.Object.GetOrAdd<TireRoot>().root = child;
        }
    }

    /// <summary>Puts the truck into its pose for the road. Call it after the truck has been built.</summary>
    public void Init()
    {
        Object.Get<ClipPlayer>()?.Stop();
        Object.Get<Truck>()?.Stow();
        PlacePortraitCameras();
    }

    /// <summary>Lists the transforms that turn, and measures a wheel.</summary>
    public void InitTires(bool includeInactive)
    {
        mTires = [];
        foreach (var node in tireNodes.Where(node => node.IsAlive() && (includeInactive || node.ActiveSelf)))
        {
            var renderers = node.GetAllInChildren<MeshRenderer>(includeInactive);
            if (renderers.Count == 0)
                continue;
            var turning = renderers.Select(static one => one.Object.Get<TireRoot>() is { } tire ? tire.root : one.Transform);
            mTires.AddRange(turning.OfType<Transform>().Distinct());
            // The mesh's own bounds do not grow when the wheel has turned.
            mPerimeter = MathF.PI * renderers.Max(static one => (one.Mesh?.Bounds.Size.Y ?? 0) * one.Transform.WorldScale.Y);
        }
    }

    public void RotateWheel(float distanceMoved)
    {
        if (distanceMoved == 0)
            return;
        if (mTires == null)
            InitTires(includeInactive: true);
        float degrees = DegreesFor(distanceMoved);
        if (Engine.Clock.Step > 0)
            degrees = MathF.Min(degrees, maxAngle * Engine.Clock.UnscaledStep * FilmFramesPerSecond);
        TurnWheels(degrees);
    }

    float DegreesFor(float metres) => mPerimeter > 0 ? metres / mPerimeter * 360 : 0;

    void TurnWheels(float degrees)
    {
        foreach (var tire in mTires!)
            Turn(tire, inverseTires.Contains(tire) ? -degrees : degrees);
    }

    /// <summary>The rotation is normalised because rounding errors would otherwise add up and scale the wheel.</summary>
    internal static void Turn(Transform wheel, float degrees) =>
        wheel.LocalRotation = Quaternion.Normalize(wheel.LocalRotation * Angles.About(Vector3.UnitX, degrees));

    public void MoveBack(float distance) => root.LocalPosition -= new Vector3(0, 0, distance);

    /// <summary>Rolls forward by <paramref name="distance"/>, overshoots by <paramref name="extraDistance"/> and settles back.</summary>
    public void MoveForward(bool includeInactive, float distance, float time, float extraDistance = 0, float extraTime = 0)
    {
        InitTires(includeInactive);
        float start = root.LocalPosition.Z,
            rolled = 0;
        Engine.Tweens.Sequence(this).Append(RollTo(distance + extraDistance, time)).Append(RollTo(distance, extraTime));

        Tween RollTo(float metres, float seconds) => ValueTweens.Run(this, () => rolled, Show, metres, seconds).Ease(Ease.OutQuad);

        void Show(float metres)
        {
            root.LocalPosition = root.LocalPosition with { Z = start + metres };
            TurnWheels(DegreesFor(metres - rolled));
            rolled = metres;
        }
    }

    public void StopAllTween() => Engine.Tweens.Kill(this);
}
