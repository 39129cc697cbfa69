using System.Numerics;

namespace Pelvane;

/// <summary>The scene's ambient light and reflections. The object's transform places the probe's room.</summary>
public sealed class AmbientLight : Component
{
    LightProbe? plain;

    public LightProbe? Probe { get; set; }

    /// <summary>The linear light from above. It is used with <see cref="Ground"/> when there is no probe.</summary>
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
