using System.Numerics;

namespace Pelvane;

/// <summary>Where a camera stands, where it looks, and its vertical field of view in degrees.</summary>
public readonly record struct CameraShot(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    public CameraShot LerpTo(in CameraShot other, float amount) =>
        new(
            Vector3.Lerp(Position, other.Position, amount),
            Quaternion.Slerp(Rotation, other.Rotation, amount),
            float.Lerp(FieldOfView, other.FieldOfView, amount)
        );
}

/// <summary>
/// A camera position that renders nothing itself: a <see cref="CameraBrain"/> moves the real camera to the one with the highest priority.
/// A <see cref="TrackedDolly"/> on the same object places it, and a <see cref="GroupComposer"/> aims it.
/// </summary>
public sealed class VirtualCamera : Component
{
    public int Priority { get; set; } = 10;
    public float FieldOfView { get; set; } = 60;

    /// <summary>The brain takes this long to come here from the camera before. 0 is a cut.</summary>
    public float BlendSeconds { get; set; }

    /// <summary>Without a target, the camera looks along its object's forward axis.</summary>
    public Transform? LookAt { get; set; }

    /// <summary>The camera looks at a point that lies this far from its target, in world space.</summary>
    public Vector3 AimOffset { get; set; }

    /// <summary>The camera trembles by up to this many degrees.</summary>
    public float Shake { get; set; }

    /// <summary>Advances the dolly and the composer by some seconds, and returns the shot.</summary>
    internal CameraShot Solve(float seconds, Camera output)
    {
        var position = Object.Get<TrackedDolly>()?.Advance(seconds) ?? Transform.Position;
        var rotation = LookAt.IsAlive() ? Angles.Look(LookAt.Position + AimOffset - position, Vector3.UnitY) : Transform.Rotation;
        var shot = new CameraShot(position, rotation, FieldOfView);
        if (Object.Get<GroupComposer>() is { } composer)
            shot = composer.Compose(shot, output.FramingAspect, seconds);
        return Shake == 0 ? shot : shot with { Rotation = shot.Rotation * Angles.ToRotation(Tremble(Engine.Clock.Time) * Shake) };
    }

    /// <summary>Sums sine waves whose frequencies never line up.</summary>
    static Vector3 Tremble(float time) =>
        new(
            .6f * MathF.Sin(time * 31) + .4f * MathF.Sin(time * 53.7f),
            .6f * MathF.Sin(time * 17.3f) + .4f * MathF.Sin(time * 43),
            MathF.Sin(time * 7.1f)
        );
}
