namespace Zanth.Game;

/// <summary>Keeps the place of its object's meshes in the scene's lightmaps, since an object from a template comes without one.</summary>
public sealed class TruckLightmapData : Component
{
    public int lightmapIndex;

    /// <summary>The scale in x and y, and the lower corner in z and w.</summary>
    public Vector4 lightmapScaleOffset;

    [Unused]
    public void SetLightmapIndex(int index) => lightmapIndex = index;

    [Unused]
    public void SetLightmapTillingOffset(Vector4 tillingOffset) => lightmapScaleOffset = tillingOffset;

    public void SetLightmap()
    {
        foreach (var renderer in Object.GetAllInChildren<MeshRenderer>(inactive: true))
        {
            renderer.LightmapIndex = lightmapIndex;
            renderer.LightmapScaleOffset = lightmapScaleOffset;
        }
    }
}

/// <summary>Lights everything below it that carries a <see cref="TruckLightmapData"/>.</summary>
public sealed class TruckHouse : Component
{
    [Unused]
    public void SetLightmap() => Object.GetAllInChildren<TruckLightmapData>(inactive: true).ForEach(static data => data.SetLightmap());
}
