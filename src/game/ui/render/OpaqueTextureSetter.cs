namespace Render;

/// <summary>While it is enabled, see-through surfaces can read the image of what lies behind them.</summary>
public sealed class OpaqueTextureSetter : Component
{
    protected override void OnEnable() => Engine.Quality.CopiesOpaqueImage = true;

    protected override void OnDisable() => Engine.Quality.CopiesOpaqueImage = false;
}
