namespace Zanth.Game;

/// <summary>Changes one of the scene's lightmaps for another of the same name, such as that of a room by day and by night.</summary>
public sealed class SwitchLightMap : Component
{
    static readonly PerRun<SwitchLightMap?> made = new(static () => null);

    /// <summary>The texture that the next <see cref="Switch"/> puts in.</summary>
    public Texture lightmapColor = null!;

    /// <summary>The component of the loaded scene, or null when it has none.</summary>
    public static SwitchLightMap? Instance => made.Value.IsAlive() ? made.Value : null;

    protected override void OnCreate() => made.Value = this;

    /// <summary>Puts the texture in the place of its namesake, and keeps that one for the way back.</summary>
    public void Switch()
    {
        if (Engine.Objects.FindFirst<Lightmaps>()?.Maps is not { } maps)
            return;
        int at = maps.FindIndex(map => map.Name == lightmapColor.Name);
        if (at >= 0)
            (maps[at], lightmapColor) = (lightmapColor, maps[at]);
    }
}
