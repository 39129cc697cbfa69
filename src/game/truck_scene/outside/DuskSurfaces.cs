/*
 * Builds the GLSL text of three surfaces and registers each under its own name with a default
 * material. Every surface function ends with a black colour and its finished light in the glow:
 * the ground and the scenery get there through shine, while the sky writes both itself. The two
 * that use shine must start with the haze text, since GLSL needs a function declared before its
 * use. The ground also depends on RoadDrive, which moves the headlamps' position as the vehicle
 * drives.
 */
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

    const string LampColour = "const vec3 lampColour = vec3(1.5, .74, .22);\n";

    /// <summary>
    /// Across the road, texcoord.x is the distance from its middle: tar ends near 4, and wheel
    /// tracks darken it by up to a fifth at 1.1 and 2.8, where track is 0. The baked texture spans
    /// -64 to 64 across and -64 to 320 along; its red scales sunlight, green lamplight and blue
    /// gravel. A line thinner than a pixel is capped at its share of it, so .064 with a pixel of .5
    /// gives .256 and fades instead of flickering. Headlamps light only what is ahead: at 10 the
    /// beam's divisor is 6.7 and its strength 1 / 2.6.
    /// </summary>
    const string Ground =
        Haze
        + LampColour
        + """
            uniform sampler2D _Mottle, _Sunlight; uniform vec3 _Lamps;
            float line(float distance, float width, float pixel) { return min(clamp((width - abs(distance)) / pixel + .5, 0.0, 1.0), 2.0 * width / pixel); }
            void surface(inout Surface s) {
                float x = texcoord.x, side = abs(x), pixel = max(fwidth(x), .004);
                vec3 wide = texture(_Mottle, world.xz * .043).rgb, near = texture(_Mottle, world.xz * .35).rgb, fine = texture(_Mottle, world.xz * 2.3).rgb;
                vec3 baked = texture(_Sunlight, (texcoord.xy + 64.0) / vec2(128.0, 384.0)).rgb;
                // Hard steps in the noise read as clumps of grass; soft noise would smear at this flat angle. Before the camera they are patches.
                float close = ramp(28.0, 6.0, distance(world, eye)), edge = .03 + .13 * close;
                float clumps = .78 + .08 * close + (.34 - .16 * close) * ramp(.5 - edge, .5 + edge, near.g * .6 + fine.r * .4);
                vec3 field = stored.rgb * (.62 + .5 * wide.r) * clumps * (.72 + .56 * fine.b);
                float gravel = ramp(.4, .6, max(baked.b, ramp(4.9, 4.0, side)) + (fine.g - .5) * .7);
                field = mix(field, vec3(.19, .155, .12) * (.7 + .6 * fine.b), gravel);
                float track = (abs(side - 1.95) - .85) / .34, road = ramp(4.02, 3.94, side + .25 * (near.r - .5));
                float paint = line(x, .064, pixel) * step(.42, fract(texcoord.y / 7.5)) + line(side - 3.62, .06, pixel);
                vec3 tar = vec3(.070, .068, .072) * (.78 + .30 * wide.r + .25 * near.g) * (.88 + .24 * fine.b) * (1.0 - .2 * exp(-track * track));
                vec3 colour = mix(field, mix(tar, vec3(.40, .38, .33), paint * (.6 + .3 * near.r)), road);

                vec3 n = normalize(facing), v = normalize(eye - world);
                float slope = max(dot(n, sun), 0.0), lit = baked.r * sunlight(n, slope);
                vec3 light = soft + sunColour * (slope * .3183 * lit + (1.0 - road) * (.03 + .07 * lit));
                light += lampColour * 2.0 * baked.g;
                float ahead = world.z - _Lamps.z, spread = abs(world.x - _Lamps.x) / (1.7 + .5 * max(ahead, 0.0));
                light += vec3(4.6, 3.6, 2.2) * ramp(.1, 3.2, ahead) * ramp(1.25, .15, spread) / (1.0 + ahead * ahead * .016);
                float grazing = 1.0 - max(v.y, .02), sheen = grazing * grazing;
                shine(s, colour * light + haze() * (.008 + .14 * sheen * sheen * grazing) * road * (.6 + .4 * lit));
            }
            """;

    /// <summary>
    /// The texture coordinates carry light, not places in a texture: x scales the lamplight, y
    /// raises the sun's share from .06 to .32, and z blends towards the unlit colour, so that 1
    /// ignores light but still fades into the haze. The sign turns the facet to the side that the
    /// stored normal faces.
    /// </summary>
    const string Things =
        Haze
        + LampColour
        + """
            void surface(inout Surface s) {
                // The triangle's own normal is mixed in, which gives leaves their facets.
                vec3 facet = normalize(cross(dFdx(world), dFdy(world))), n = normalize(facing + facet * sign(dot(facet, facing)) * .9);
                vec3 light = soft * (.76 + .34 * n.y) + sunColour * max(dot(n, sun), 0.0) * (.06 + .26 * texcoord.y) + lampColour * texcoord.x;
                shine(s, stored.rgb * mix(light, vec3(1.0), texcoord.z));
            }
            """;

    /// <summary>
    /// The normals point inwards, so their negative is the view direction. Dividing by its height
    /// lays the clouds on a flat layer, and the added .1 avoids a division by zero at the horizon.
    /// Clouds fade out close to the horizon and again towards the zenith.
    /// </summary>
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
            s.glow *= 1.0 + .016 * (fract(52.983 * fract(dot(imagePixel(), vec2(.0671, .00584)))) - .5); // Dithering hides banding.
        }
        """;

    public static void RegisterShaders()
    {
        // The zero is only a starting value, which RoadDrive replaces on the road's first material
        // whenever the clock advances.
        SurfaceShaders.Add("DuskGround", new(Ground, SurfaceShaders.Plain((Lamps, Vector3.Zero))));
        SurfaceShaders.Add("DuskThings", new(Things, SurfaceShaders.Plain()));
        SurfaceShaders.Add("DuskSky", new(Sky, SurfaceShaders.Plain()));
    }
}
