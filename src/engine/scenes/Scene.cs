namespace Pelvane;

/// <summary>The objects of one scene. The scene without a name holds templates: nothing in it ever wakes.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;
    public bool IsTemplates => Name == "";
    internal List<Transform> Roots { get; } = [];
    public IEnumerable<SceneObject> TopObjects => Roots.Select(static t => t.Object);
}
