namespace Zanth.Game;

/// <summary>What goes with a dissolve: the look of its front, and the particles beside it, which fly up where the front passes.</summary>
public sealed class SweepEffect : Component
{
    /// <summary>Linear light on the front.</summary>
    public Vector3 Edge { get; set; }

    /// <summary>How much foam the front pushes along, from 0 to 1.</summary>
    public float Foam { get; set; }

    /// <summary>Particles of each kind for a metre of the front's way.</summary>
    public float Density { get; set; }

    /// <summary>The particles take the colour of what is applied.</summary>
    public bool IsTinted { get; set; }

    /// <summary>Mist in the very colour of the fresh paint would not be seen before it.</summary>
    const float Paler = .25f;

    List<DeepParticles> particles = [];

    protected override void OnCreate() => particles = Object.GetAllInChildren<DeepParticles>(inactive: true);

    public void Emit(SurfacePoint point, Color tint)
    {
        foreach (var kind in particles)
            kind.Emit(point.Place, point.Normal, IsTinted ? Color.Mix(tint, Color.White.Fade(tint.A), Paler) : Color.White);
    }
}
