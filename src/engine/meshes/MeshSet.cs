namespace Pelvane;

/// <summary>The active 3D graphics and lights.</summary>
sealed class MeshSet
{
    public List<Graphic3D> Graphics { get; } = [];
    public List<Light> Lights { get; } = [];
    public List<PointLight> PointLights { get; } = [];
    public List<AmbientLight> AmbientLights { get; } = [];

    public void Set(Component c, bool active)
    {
        switch (c)
        {
            case Graphic3D g:
                Set(Graphics, g, active);
                break;
            case Light l:
                Set(Lights, l, active);
                break;
            case PointLight p:
                Set(PointLights, p, active);
                break;
            case AmbientLight s:
                Set(AmbientLights, s, active);
                break;
        }
    }

    static void Set<T>(List<T> all, T one, bool active)
    {
        if (active)
            all.Add(one);
        else
            all.Remove(one);
    }
}
