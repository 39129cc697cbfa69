using System.Numerics;

namespace Pelvane;

/// <summary>The light that comes from all sides. Its object says how the room around is turned.</summary>
public sealed class AmbientLight : Component
{
    LightProbe? plain;

    public LightProbe? Probe { get; set; }

    /// <summary>Without a probe: linear light from above and from below.</summary>
    public Vector3 Sky
    {
        get;
        set
        {
            field = value;
            plain = null;
        }
    } = new(.6f);
    public Vector3 Ground
    {
        get;
        set
        {
            field = value;
            plain = null;
        }
    } = new(.3f);

    internal LightProbe Light => Probe.IsAlive() ? Probe : plain ??= LightProbe.FromGradient(Sky, Ground);
}
