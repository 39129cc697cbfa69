namespace Zanth.Game;

/// <summary>The effect of a dissolve: the look of its front, and the particles that are emitted where the front passes.</summary>
public sealed class SweepEffect : Component
{
    /// <summary>The emissive colour of the front, in linear space.</summary>
    public Vector3 Edge { get; set; }

    /// <summary>How much foam the front pushes along, from 0 to 1.</summary>
    public float Foam { get; set; }

    /// <summary>The particles of each kind that are emitted for each metre that the front travels.</summary>
    public float Density { get; set; }

    /// <summary>Whether the particles take the colour of the applied paint.</summary>
    public bool IsTinted { get; set; }

    /// <summary>The share of white in tinted mist, which would otherwise be invisible against the fresh paint.</summary>
    const float Paler = .25f;

    List<Particles3D> particles = [];

    protected override void OnCreate() => particles = Object.GetAllInChildren<Particles3D>(inactive: true);

    public void Emit(SurfacePoint point, Color tint)
    {
        foreach (var kind in particles)
            kind.Emit(point.Place, point.Normal, IsTinted ? Color.Mix(tint, Color.White.Fade(tint.A), Paler) : Color.White);
    }
}
