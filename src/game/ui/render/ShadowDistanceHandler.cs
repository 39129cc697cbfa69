namespace Render;

/// <summary>Lets a scene's controls say how far from the eye shadows end.</summary>
public sealed class ShadowDistanceHandler : Component
{
    public void SetShadowDistance(float shadowDistance) => Engine.Quality.ShadowDistance = shadowDistance;
}
