/*
 * Keeps a list for each kind of component that MeshView.Collect gathers a view from. Set picks the
 * list by the component's type, and its generic overload adds or removes the entry.
 */
namespace Pelvane;

/// <summary>The active 3D graphics, lights, post-processing volumes and areas that the UI covers.</summary>
sealed class MeshSet
{
    public List<Graphic3D> Graphics { get; } = [];
    public List<Light> Lights { get; } = [];
    public List<PointLight> PointLights { get; } = [];
    public List<AmbientLight> AmbientLights { get; } = [];
    public List<Lightmaps> Lightmaps { get; } = [];
    public List<Volume> Volumes { get; } = [];
    public List<OpaqueArea> OpaqueAreas { get; } = [];

    public void Set(Component c, bool active)
    {
        // Other components match no case and are ignored. Subclasses of Graphic3D, such as Halo,
        // share one list.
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
            case Lightmaps m:
                Set(Lightmaps, m, active);
                break;
            case Volume v:
                Set(Volumes, v, active);
                break;
            case OpaqueArea o:
                Set(OpaqueAreas, o, active);
                break;
        }
    }

    static void Set<T>(List<T> all, T one, bool active)
    {
        // Entries stay in order of activation, and MeshView uses the first point light: if A of A,
        // B goes off and on, the list is B, A and B counts. Adding twice takes two removals.
        if (active)
            all.Add(one);
        else
            all.Remove(one);
    }
}
