namespace Pelvane;

/// <summary>The active 3D graphics and lights.</summary>
sealed class MeshSet
{
    public List<Graphic3D> Graphics { get; } = [];
    public List<Light> Lights { get; } = [];
    public List<AmbientLight> AmbientLights { get; } = [];

    public void Set(Component c, bool there)
    {
        switch (c)
        {
            case Graphic3D g:
                Set(Graphics, g, there);
                break;
            case Light l:
                Set(Lights, l, there);
                break;
            case AmbientLight s:
                Set(AmbientLights, s, there);
                break;
        }
    }

    static void Set<T>(List<T> all, T one, bool there)
    {
        if (there)
            all.Add(one);
        else
            all.Remove(one);
    }
}
