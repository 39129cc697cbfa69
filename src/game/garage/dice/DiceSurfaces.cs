namespace Garage;

/// <summary>The GLSL of the die and its shadow. The die brings its own light, because it lies in a panel and not in the room.</summary>
public static class DiceSurfaces
{
    const string Die = """
        uniform sampler2D _MainTex;
        void surface(inout Surface s) {
            vec3 n = normalize(s.normal), key = normalize(vec3(-.45, .85, -.35)), view = normalize(vec3(0.0, .8, -.6));
            vec3 light = vec3(.5, .47, .44) + vec3(.56, .55, .52) * max(dot(n, key), 0.0) + vec3(.02, .12, .1) * (1.0 - n.y) * .5;
            s.colour = texture(_MainTex, texcoord.xy).rgb * light + .3 * pow(max(dot(n, normalize(key + view)), 0.0), 90.0);
        }
        """;

    // The shadow moves away from the light, widens and fades as the die rises.
    const string Shadow = """
        uniform vec3 _Centre; uniform float _GroundY;
        void surface(inout Surface s) {
            float height = _Centre.y - _GroundY, air = max(height - .14, 0.0);
            float away = length(own.xz - _Centre.xz - vec2(.25, .1) * height);
            s.colour = vec3(.01, .06, .05);
            s.opacity = ramp(.3 + .25 * air, .1, away) * .7 / (1.0 + 5.0 * air);
        }
        """;

    public static void RegisterShaders()
    {
        SurfaceShaders.Add("Die", new(Die, SurfaceShaders.Plain()) { IsLit = false });
        SurfaceShaders.Add("DieShadow", new(Shadow, SurfaceShaders.Plain(("_Centre", Vector3.Zero), ("_GroundY", 0f))) { IsLit = false });
    }
}
