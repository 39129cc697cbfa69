using System.Numerics;
using SkiaSharp;

namespace Pelvane;

/// <summary>GLSL code that computes a surface's colour, roughness and other properties. The engine's shader adds the lighting.</summary>
/// <param name="Code">The function "void surface(inout Surface s)" and its uniforms. <c>MeshShaders</c> lists the available inputs.</param>
/// <param name="Defaults">The uniform values to use where a material sets none.</param>
public sealed record SurfaceShader(string Code, Material Defaults)
{
    /// <summary>Whether the surface is lit and tone-mapped. Otherwise its colour is output unchanged.</summary>
    public bool IsLit { get; init; } = true;

    /// <summary>
    /// The keyword of thin sheets, whose back is seen too. All other meshes with this shader are closed. Null says nothing about them.
    /// </summary>
    public string? SheetKeyword { get; init; }

    /// <summary>Whether its meshes together make solid things, such as a vehicle. Any other may be a single open sheet.</summary>
    internal bool IsOfSolids => SheetKeyword != null;

    /// <summary>Whether nobody sees the back faces of meshes with this material, so that a quick image can leave them out.</summary>
    internal bool IsClosed(Material material) => SheetKeyword != null && !material.HasKeyword(SheetKeyword);
}

/// <summary>The registry of surface shaders. Materials refer to them by name.</summary>
public static class SurfaceShaders
{
    public const string Lit = "Lit",
        Unlit = "Unlit",
        Underside = "Underside",
        GroundShadow = "GroundShadow",
        Speck = "Speck",
        Halo = "Halo";

    static readonly Texture white = White();

    static readonly Dictionary<string, SurfaceShader> all = new()
    {
        [Lit] = new(
            """
            #ifdef GRAIN
            uniform vec4 _Grain; // The grain's frequency is in xyz and its strength in w.
            #endif
            #ifdef MAP
            uniform sampler2D _MainTex;
            #endif
            void surface(inout Surface s) {
            #ifdef GRAIN
                s.colour *= 1.0 + _Grain.w * (texture(_Noise, own * _Grain.xyz).r - .5);
            #endif
            #ifdef MAP
                vec4 map = texture(_MainTex, texcoord.xy);
                s.colour *= pow(map.rgb / max(map.a, .001), vec3(2.2)); s.opacity *= map.a;
            #endif
            }
            """,
            Plain()
        ),
        [Unlit] = new(
            """
            uniform sampler2D _MainTex;
            void surface(inout Surface s) { vec4 map = texture(_MainTex, texcoord.xy); s.colour *= map.rgb / max(map.a, .001); s.opacity *= map.a; }
            """,
            Plain()
        )
        {
            IsLit = false,
        },
        // This shader is for a camera that looks up from the ground. Red stores how low the surface is, and green its coverage.
        [Underside] = new(
            """
            void surface(inout Surface s) { s.colour = vec3(exp(-max(world.y, 0.0) * 4.5), 1.0, 0.0); }
            """,
            Plain()
        )
        {
            IsLit = false,
        },
        // This shader draws the blurred underside texture as a contact shadow, darkest where the sky is blocked. It keeps the floor's
        // reflection.
        [GroundShadow] = new(
            """
            uniform sampler2D _MainTex, mirror; uniform mat4 place; uniform vec3 sun, eye;
            void surface(inout Surface s) {
                vec3 way = sun / max(sun.y, .6);
                vec2 toSun = vec2(dot(way, place[0].xyz) / dot(place[0].xyz, place[0].xyz), dot(way, place[2].xyz) / dot(place[2].xyz, place[2].xyz));
                vec2 above = texture(_MainTex, texcoord.xy).rg;
                float shaded = texture(_MainTex, texcoord.xy + toSun * 1.3).g;
                float gleam = min(.16 + .84 * pow(1.0 - max(normalize(eye - world).y, 0.0), 2.5), .7);
                s.colour = vec3(.05, .03, .005) + texture(mirror, imagePixel() / pixels).rgb * sqrt(gleam);
                s.opacity *= 1.0 - max(1.0 - above.r * 2.1, .06) * (1.0 - .7 * above.g * (2.0 - above.g)) * (1.0 - .24 * shaded);
            }
            """,
            Plain()
        )
        {
            IsLit = false,
        },
        // This shader draws a particle: a soft alpha-blended puff, or with STAR an additive glint.
        [Speck] = new(
            """
            void surface(inout Surface s) {
                vec2 p = abs(texcoord.xy);
                float round = max(1.0 - dot(p, p), 0.0);
            #ifdef STAR
                float rays = round * round * exp(-26.0 * min(p.x, p.y) * (.5 + 1.6 * max(p.x, p.y)));
                s.glow = (stored.rgb * (rays + .28 * pow(round, 7.0)) + .6 * pow(round, 40.0)) * stored.a;
                s.opacity = 0.0;
            #elif defined(FLAME)
                // A tongue with a blue root, which is widest near its root and ends in a point.
                float along = .5 + .5 * texcoord.y, width = ramp(-.05, .3, along) * pow(1.0 - along, .8);
                float inside = ramp(1.0, .1, p.x / max(width, .001));
                vec3 fire = mix(vec3(.10, .28, 1.0), stored.rgb, ramp(.10, .38, along));
                s.glow = mix(fire, vec3(1.0, .85, .55), .7 * inside * inside * ramp(.12, .3, along) * (1.0 - along)) * inside * stored.a * 1.5;
                s.opacity = .4 * inside * stored.a; s.colour = vec3(0.0);
            #else
                s.colour *= stored.rgb;
                // Puffs fade out towards the ground, which lies at height 0 and would cut them in a straight line.
                s.opacity *= stored.a * round * round * ramp(0.0, .45, world.y);
            #endif
            }
            """,
            Plain()
        )
        {
            IsLit = false,
        },
        [Halo] = new(
            """
            void surface(inout Surface s) {
                float r = min(length(texcoord.xy), 1.0);
                s.glow *= (pow(1.0 - r, 3.0) * .75 + .55 * exp(-r * r * 60.0) * (1.0 - r)) * s.open;
                s.colour = vec3(0.0); s.opacity = 0.0;
            #ifdef BEAM
                s.opacity = s.glow.g; // The halo covers as much as it adds, so that the bright glass keeps its pattern.
            #endif
            }
            """,
            Plain()
        )
        {
            IsLit = false,
        },
    };

    /// <summary>Registers a surface shader under a name.</summary>
    public static void Add(string name, SurfaceShader shader) => all[name] = shader;

    public static SurfaceShader? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>Returns the default uniforms of a white, matt, non-metallic surface, plus the given ones.</summary>
    public static Material Plain(params ReadOnlySpan<(string Name, object Value)> more)
    {
        var plain = new Material("");
        foreach (
            var (name, value) in (ReadOnlySpan<(string, object)>)
                [
                    ("_MainTex", white),
                    ("_Color", Vector4.One),
                    ("_Glow", Vector3.Zero),
                    ("_Metal", 0f),
                    ("_Rough", .6f),
                    ("_Coat", 0f),
                    .. more,
                ]
        )
            plain.Set(name, value);
        return plain;
    }

    static Texture White()
    {
        var dot = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul));
        dot.Erase(SKColors.White);
        return new(dot, "white");
    }
}
