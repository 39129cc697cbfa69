namespace Render;

/// <summary>Lets a scene's controls set the distance from the camera at which shadows end.</summary>
public sealed class ShadowDistanceHandler : Component
{
    [Unused]
    public void SetShadowDistance(float shadowDistance) => Engine.Quality.ShadowDistance = shadowDistance;
}
