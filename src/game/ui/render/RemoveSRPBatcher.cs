namespace Render;

/// <summary>
/// Takes the mesh renderers of its object out of the batching of materials. A renderer with values of its own always sends all of them to
/// the shader, so an empty set is enough.
/// </summary>
public sealed class RemoveSRPBatcher : Component
{
    protected override void OnStart()
    {
        foreach (var renderer in Object.GetAllInChildren<MeshRenderer>(inactive: true))
            renderer.Overrides ??= new("");
    }
}
