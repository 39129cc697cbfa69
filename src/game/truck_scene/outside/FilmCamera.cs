namespace Zanth.Game;

/// <summary>Keeps a camera on something that moves. A clip says from where; two keys at the same moment are a cut.</summary>
public sealed class FilmCamera : Component
{
    public Transform subject = null!;

    /// <summary>It travels with the subject: <see cref="Eye"/> counts from there, and not from the world's origin.</summary>
    public bool Follows { get; set; }
    public Vector3 Eye { get; set; }

    /// <summary>What is in the middle of the picture, from the subject.</summary>
    public Vector3 Aim { get; set; }

    protected override void OnLateUpdate()
    {
        Transform.Position = Follows ? subject.Position + Eye : Eye;
        Transform.LookAt(subject.Position + Aim);
    }
}
