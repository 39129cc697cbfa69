namespace Pelvane;

/// <summary>The root objects of one scene. The unnamed scene holds the templates, whose objects are never activated.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;
    public bool IsTemplates => Name == "";
    internal List<Transform> Roots { get; } = [];
    public IEnumerable<SceneObject> TopObjects => Roots.Select(static t => t.Object);
}
