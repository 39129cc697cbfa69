/*
 * Registers GLSL source under a name with the plain surface settings. The snippet adjusts each
 * point's colour and roughness, taking slab joints and radii from own coordinates but the
 * turntable's spokes from world ones.
 */
namespace Zanth.Game;

/// <summary>
/// The GLSL shader of the hall's floor: polished slabs and, in the middle, the brass-rimmed turntable, which turns with the vehicle.
/// </summary>
static class HallFloor
{
    public const string Name = "HallFloor";

    /// <summary>
    /// Widths passed to line are half widths, and its second term caps coverage for thin, distant
    /// lines: width .009 with softness .09 gives at most .2. The spoke value is an arc length, as
    /// .5236 is a twelfth of a turn in radians, so spokes keep their width at any radius.
    /// </summary>
    const string Code = """
        // Returns the anti-aliased coverage of a line, whose edge is at least one pixel soft.
        float line(float distance, float width) {
            float soft = max(fwidth(distance), .004);
            return min(clamp((width - abs(distance)) / soft + .5, 0.0, 1.0), 2.0 * width / soft);
        }
        void surface(inout Surface s) {
            vec2 p = own.xz, slab = abs(fract(p / 2.7 + vec2(.5, .13)) - .5) * 2.7;
            float r = length(p), plate = ramp(3.42, 3.415, r), spoke = abs(fract(atan(world.z, world.x) * 1.90986) - .5) * .5236 * r;
            vec4 clouds = texture(_Noise, vec3(mix(p, world.xz, plate) * .13, .01));
            s.colour *= .93 + .18 * clouds.r;
            s.colour *= 1.0 - .30 * max(line(slab.x, .010), line(slab.y, .010)) * (1.0 - plate);
            s.colour = mix(s.colour, s.colour * vec3(.80, .81, .83), plate);
            s.colour *= (1.0 - .35 * line(spoke, .009) * step(1.2, r) * plate) * (1.0 - .35 * line(r - 1.2, .009)) * (1.0 - .6 * line(abs(r - 3.48) - .062, .009));
            s.colour = mix(s.colour, vec3(.42, .30, .15), line(r - 3.48, .053));
            s.rough += .1 * (clouds.g - .5);
        }
        """;

    public static void RegisterShader() => SurfaceShaders.Add(Name, new(Code, SurfaceShaders.Plain()));
}
