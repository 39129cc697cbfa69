namespace Garage;

/// <summary>
/// Dissolves the old look of the walls or the floor. Their shader has two layers: uniforms with a 1 in their name describe the shown
/// material, and those with a 2 the one that dissolves away over it.
/// </summary>
public sealed class GarageWallAnimation : Component
{
    public const string DissolveKeyword = "_DISSOLVE_ON";
    const string Switch = "_DISSOLVE",
        Front = "_Disso_Int",
        Direction = "_DissolveDirection";
    const float WallSeconds = 1.2f,
        AllWallsSeconds = 2.4f,
        FloorSeconds = 1.6f;

    static readonly float[] wallDelaySeconds = [0, .1f, .5f, .6f, 1];
    static readonly string[] oldTextures = ["_BaseMap2", "_MetallicMap2", "_NormalMap2"];

    /// <summary>The walls in the order in which they dissolve. Each renderer is also among the meshes of its point.</summary>
    public List<MeshRenderer> wall0 = [],
        wall1 = [],
        wall2 = [],
        wall3 = [],
        wall4 = [],
        floor = [];

    /// <param name="group">The old look.</param>
    public IEnumerator PlayAnimation(GarageMaterialGroup group)
    {
        foreach (var (wall, delay) in new[] { wall0, wall1, wall2, wall3, wall4 }.Zip(wallDelaySeconds))
            PlayDissolveAnimation(GarageDef.WALL_ID, wall, group, WallSeconds, delay, begin: 15, end: -1, dir: -1);
        yield return Wait.Seconds(AllWallsSeconds);
    }

    /// <param name="group">The old look.</param>
    public IEnumerator PlayFloorAnimation(GarageMaterialGroup group)
    {
        PlayDissolveAnimation(GarageDef.FLOOR_ID, floor, group, FloorSeconds, delay: 0, begin: 21, end: -21, dir: 2);
        yield return Wait.Seconds(FloorSeconds);
    }

    /// <param name="time">The length of the dissolve in seconds.</param>
    /// <param name="delay">The seconds for which the old look stands before it dissolves.</param>
    public void PlayDissolveAnimation(
        int pointId,
        List<MeshRenderer> renderers,
        GarageMaterialGroup group,
        float time,
        float delay,
        float begin,
        float end,
        int dir
    )
    {
        var meshes = GarageManager.InstanceZanth?.GetDecorationPoint(pointId)?.decoMesh ?? [];
        var changing = new List<Material>();
        foreach (var renderer in renderers)
            if (group.materials.ElementAtOrDefault(meshes.IndexOf(renderer)) is { } old)
            {
                SetMat(renderer.Materials[0], old, begin, dir);
                changing.Add(renderer.Materials[0]);
            }
        ValueTweens
            .Run(this, () => begin, front => changing.ForEach(material => material.SetFloat(Front, front)), end, time)
            .Delay(delay)
            .OnComplete(() => changing.ForEach(EndDissolve));
    }

    public void SetMat(Material newMaterial, Material oldMaterial, float begin, int dir)
    {
        newMaterial.SetKeyword(DissolveKeyword, on: true);
        newMaterial.SetFloat(Switch, 1);
        newMaterial.SetFloat(Direction, dir);
        newMaterial.SetFloat(Front, begin);
        foreach (var (name, value) in oldMaterial)
            if (name.Contains('1'))
                newMaterial.Set(name.Replace('1', '2'), value);
    }

    static void EndDissolve(Material material)
    {
        material.SetKeyword(DissolveKeyword, on: false);
        material.SetFloat(Switch, 0);
        material.SetFloat("_Smoothness2", 0);
        foreach (string texture in oldTextures)
            material.Remove(texture);
    }
}
