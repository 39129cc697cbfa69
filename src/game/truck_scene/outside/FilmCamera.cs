namespace Zanth.Game;

/// <summary>
/// Keeps a camera aimed at a moving subject. A clip animates its position; two keyframes at the same time make a cut. A wide window would
/// show the subject small, so it has an aim and a field of view of its own. Shapes in between blend the two.
/// </summary>
public sealed class FilmCamera : Component
{
    const float UprightAspect = 9 / 16f,
        WideAspect = 16 / 9f;

    public Transform subject = null!;

    /// <summary>
    /// Whether the camera travels with the subject, which makes <see cref="Eye"/> relative to the subject instead of the world.
    /// </summary>
    public bool Follows { get; set; }
    public Vector3 Eye { get; set; }

    /// <summary>The point that the camera looks at, relative to the subject.</summary>
    public Vector3 Aim { get; set; }
    public Vector3 WideAim { get; set; }

    /// <summary>The vertical field of view, in degrees.</summary>
    public float FieldOfView { get; set; }
    public float WideFieldOfView { get; set; }

    Camera Camera => field ??= Object.Get<Camera>()!;

    protected override void OnLateUpdate()
    {
        float wide = Math.Clamp((Camera.Aspect - UprightAspect) / (WideAspect - UprightAspect), 0, 1);
        Camera.FieldOfView = float.Lerp(FieldOfView, WideFieldOfView, wide);
        Transform.Position = Follows ? subject.Position + Eye : Eye;
        Transform.LookAt(subject.Position + Vector3.Lerp(Aim, WideAim, wide));
    }
}
