namespace Zanth.Game;

/// <summary>Keeps a camera aimed at a moving subject. A clip animates its position; two keyframes at the same time make a cut.</summary>
public sealed class FilmCamera : Component
{
    public Transform subject = null!;

    /// <summary>
    /// Whether the camera travels with the subject, which makes <see cref="Eye"/> relative to the subject instead of the world.
    /// </summary>
    public bool Follows { get; set; }
    public Vector3 Eye { get; set; }

    /// <summary>The point that the camera looks at, relative to the subject.</summary>
    public Vector3 Aim { get; set; }

    protected override void OnLateUpdate()
    {
        Transform.Position = Follows ? subject.Position + Eye : Eye;
        Transform.LookAt(subject.Position + Aim);
    }
}
