namespace Race;

/// <summary>
/// The GLSL shader of the drag strip and the grass beside it. It paints by world position, so its mesh can travel with the camera.
/// </summary>
public static class RaceGround
{
    /// <summary>This uniform holds x and z of both trucks' fronts, from where their headlamps shine.</summary>
    public const string Headlamps = "_Headlamps";

    /// <summary>The x of this uniform holds the metres that the camera travels while a film camera's shutter would be open.</summary>
    public const string MotionBlur = "_MotionBlur";

    /// <summary>The light map covers this many metres across the strip, and the strip from this z to the end of the first run-off tile.</summary>
    public const float MapWidth = 64,
        MapStart = -64,
        MapEnd = RaceTrack.RunOffStart + RaceTrack.TileLength;

    /// <summary>The middle of each lane lies this many metres from the centre line.</summary>
    public const float Lane = 2.3f;

    static readonly string code =
        DuskSurfaces.Haze
        + FormattableString.Invariant(
            $$"""
            uniform sampler2D _Mottle, _Light; uniform vec4 _Headlamps, _MotionBlur;
            float stripe(float distance, float width, float pixel) { return clamp((width - abs(distance)) / pixel + .5, 0.0, 1.0) * min(2.0 * width / pixel, 1.0); }
            float beam(vec2 from) {
                float ahead = world.z - from.y;
                return ramp(.1, 3.0, ahead) * ramp(1.25, .15, abs(world.x - from.x) / (1.5 + .3 * max(ahead, 0.0))) / (1.0 + ahead * ahead * .012);
            }
            void surface(inout Surface s) {
                float x = world.x, z = world.z, side = abs(x);
                // The blur runs along the road only: it softens the edges across it, and the grain of the tar.
                vec2 pixel = max(fwidth(world.xz), .004) + vec2(0, _MotionBlur.x);
                vec3 wide = texture(_Mottle, world.xz * vec2(.09, .03)).rgb, fine = mix(texture(_Mottle, world.xz * vec2(1.9, .45)).rgb, vec3(.5), min(_MotionBlur.x, .8));

                // Rubber lies in the wheel tracks, thickest behind the start line.
                float track = (abs(side - {{Lane:F2}}) - 1.0) / .36, rubber = exp(-track * track) * (.3 + .45 * ramp(70.0, 0.0, abs(z))) * (.8 + .4 * fine.g);
                vec3 tar = vec3(.068, .066, .074) * (.7 + .35 * wide.r + .3 * fine.r);
                tar = mix(tar, tar * vec3(1.45, 1.4, 1.3), ramp(16.2, 15.8, abs(z + 2.0)));
                float paint = stripe(x, .07, pixel.x) * clamp((.25 - abs(fract(z / 8.0 - .25) - .5)) * 8.0 / pixel.y + .5, 0.0, 1.0) + stripe(side - 4.75, .08, pixel.x);
                paint += (stripe(z - .35, .25, pixel.y) + stripe(mod(z + 50.0, 100.0) - 50.0, .15, pixel.y) * step(abs(z - 200.0), 150.0)) * step(side, 4.75);
                vec3 colour = mix(tar, vec3(.62, .60, .54), min(paint, 1.0) * (.7 + .3 * fine.g)) * (1.0 - rubber * .8);
                vec3 kerb = mix(vec3(.36, .035, .025), vec3(.42, .39, .35), clamp((abs(fract(z / 4.0) - .5) - .25) * 4.0 / pixel.y + .5, 0.0, 1.0));
                colour = mix(colour, kerb, stripe(side - 5.55, .3, pixel.x));
                vec2 square = clamp((abs(fract(vec2(x, z - {{RaceClock.StripMetres:F1}}) / 1.4 + .25) - .5) - .25) * 2.8 / pixel, -1.0, 1.0);
                colour = mix(colour, vec3(.37 + .35 * square.x * square.y), stripe(z - {{RaceClock.StripMetres:F1}} - 1.05, 1.05, pixel.y));
                float road = ramp(6.5, 6.3, side);
                colour = mix(mix(vec3(.10, .15, .055), vec3(.24, .20, .08), wide.g) * (.7 + .6 * fine.b), colour, road);

                // The light map holds the sun's shadows in red, the floodlights in green and the ambient occlusion in blue.
                float along = z < {{MapEnd:F1}} ? z : {{RaceTrack.RunOffStart:F1}} + mod(z - {{RaceTrack.RunOffStart:F1}}, {{RaceTrack.TileLength:F1}});
                vec3 baked = textureLod(_Light, vec2(.5 - x / {{MapWidth:F1}}, (along - ({{MapStart:F1}})) / {{MapEnd
                - MapStart:F1}}), 0.0).rgb;
                float lit = baked.r * sunlight(vec3(0, 1, 0), sun.y);
                vec3 light = soft * baked.b + sunColour * (sun.y * .5 + (1.0 - road) * .07) * lit + vec3(2.2, 1.85, 1.35) * baked.g * baked.g;
                light += vec3(2.4, 1.85, 1.1) * (beam(_Headlamps.xy) + beam(_Headlamps.zw));
                float grazing = 1.0 - max(normalize(eye - world).y, .02), sheen = grazing * grazing;
                shine(s, colour * light + haze() * (.006 + .11 * sheen * sheen * sheen) * road * (.5 + .5 * lit));
            }
            """
        );

    internal static void RegisterShader() =>
        SurfaceShaders.Add(nameof(RaceGround), new(code, SurfaceShaders.Plain((Headlamps, Vector4.Zero), (MotionBlur, Vector4.Zero))));
}
