namespace Zanth.Game;

/// <summary>
/// The GLSL shaders of the country road, the scenery and the sky. They compute their own lighting and output it as emission, because they
/// fill the screen and need little of the vehicle's costly shading.
/// </summary>
static class DuskSurfaces
{
    /// <summary>The ground shader's uniform for the position of the vehicle's front. The headlamps shine from there towards +z.</summary>
    public const string Lamps = "_Lamps";

    /// <summary>A shader that includes this calls "shine" with its lit colour, which fades into the dusk with distance.</summary>
    internal const string Haze = """
        vec3 haze() {
            float sunward = dot(normalize(world.xz - eye.xz), normalize(sun.xz)) * .5 + .5;
            return mix(vec3(.62, .39, .38), vec3(1.0, .47, .26), sunward * sunward);
        }
        void shine(inout Surface s, vec3 light) {
            s.colour = vec3(0.0);
            s.glow = mix(haze(), light, exp(-max(distance(world, eye) - 30.0, 0.0) * .0036));
        }

        """;

    const string Ground =
        Haze
        + """
            uniform sampler2D _Mottle, _Sunlight; uniform vec3 _Lamps;
            float line(float distance, float width, float pixel) { return min(clamp((width - abs(distance)) / pixel + .5, 0.0, 1.0), 2.0 * width / pixel); }
            void surface(inout Surface s) {
                float x = texcoord.x, side = abs(x), pixel = max(fwidth(x), .004);
                vec3 wide = texture(_Mottle, world.xz * .043).rgb, near = texture(_Mottle, world.xz * .35).rgb, fine = texture(_Mottle, world.xz * 2.3).rgb;
                vec3 field = mix(stored.rgb * (.55 + .9 * wide.r), vec3(.20, .155, .085), near.g * .5) * (.8 + .4 * fine.g);
                field = mix(field, vec3(.17, .14, .11), ramp(4.9, 4.2, side));
                float track = (abs(side - 1.95) - .85) / .34, road = ramp(4.02, 3.94, side + .25 * (near.r - .5));
                float paint = line(x, .064, pixel) * step(.42, fract(texcoord.y / 7.5)) + line(side - 3.62, .06, pixel);
                vec3 tar = vec3(.070, .068, .072) * (.78 + .30 * wide.r + .25 * near.g) * (.88 + .24 * fine.b) * (1.0 - .2 * exp(-track * track));
                vec3 colour = mix(field, mix(tar, vec3(.40, .38, .33), paint * (.6 + .3 * near.r)), road);

                vec3 n = normalize(facing), v = normalize(eye - world);
                float slope = max(dot(n, sun), 0.0), lit = texture(_Sunlight, (texcoord.xy + 64.0) / vec2(128.0, 384.0)).r * sunlight(n, slope);
                vec3 light = soft + sunColour * (slope * .3183 * lit + (1.0 - road) * (.03 + .07 * lit));
                float ahead = world.z - _Lamps.z, spread = abs(world.x - _Lamps.x) / (1.7 + .5 * max(ahead, 0.0));
                light += vec3(4.6, 3.6, 2.2) * ramp(.1, 3.2, ahead) * ramp(1.25, .15, spread) / (1.0 + ahead * ahead * .016);
                float grazing = 1.0 - max(v.y, .02), sheen = grazing * grazing;
                shine(s, colour * light + haze() * (.008 + .14 * sheen * sheen * grazing) * road * (.6 + .4 * lit));
            }
            """;

    const string Things =
        Haze
        + """
            void surface(inout Surface s) {
                vec3 n = normalize(facing);
                shine(s, stored.rgb * mix(soft * (.72 + .28 * n.y) + sunColour * max(dot(n, sun), 0.0) * .3183, vec3(1.0), texcoord.z));
            }
            """;

    const string Sky = """
        uniform sampler2D _Mottle;
        void surface(inout Surface s) {
            vec3 way = -normalize(facing);
            vec2 p = way.xz / (abs(way.y) + .1);
            float clouds = textureLod(_Mottle, p * vec2(.045, .12) + .3, 0.0).r * .65 + textureLod(_Mottle, p * vec2(.11, .30) + .7, 0.0).g * .35;
            clouds = ramp(.47, .76, clouds) * ramp(.02, .14, way.y) * ramp(.75, .3, way.y);
            s.colour = vec3(0.0);
            s.glow = mix(stored.rgb, mix(vec3(.80, .46, .42), vec3(1.9, .90, .46), texcoord.x * texcoord.x), clouds * .62);
            float off = length(way - sun);
            s.glow += vec3(9.0, 7.0, 3.6) * (3.0 * ramp(.026, .018, off) + .4 * exp(-off * 26.0));
            s.glow *= 1.0 + .016 * (fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(.0671, .00584)))) - .5); // Dithering hides banding.
        }
        """;

    public static void RegisterShaders()
    {
        SurfaceShaders.Add("DuskGround", new(Ground, SurfaceShaders.Plain((Lamps, Vector3.Zero))));
        SurfaceShaders.Add("DuskThings", new(Things, SurfaceShaders.Plain()));
        SurfaceShaders.Add("DuskSky", new(Sky, SurfaceShaders.Plain()));
    }
}
