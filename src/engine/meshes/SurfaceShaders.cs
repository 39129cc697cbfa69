using System.Numerics;
using SkiaSharp;

namespace Pelvane;

/// <summary>What makes a surface different from others, as code of the graphics card: it fills in colour, gloss and the rest, the engine lights it.</summary>
/// <param name="Code">A function "void surface(inout Surface s)", with the uniforms that it needs. What it can use stands in <c>MeshShaders</c>.</param>
/// <param name="Defaults">A value for each of its uniforms, for materials that do not say it.</param>
public sealed record SurfaceShader(string Code, Material Defaults)
{
    /// <summary>False: its colour comes to the screen as it is.</summary>
    public bool IsLit { get; init; } = true;
}

/// <summary>Surface shaders by the names that materials say.</summary>
public static class SurfaceShaders
{
    public const string Lit = "Lit", Unlit = "Unlit", GroundShadow = "GroundShadow", Halo = "Halo";

    static readonly Texture white = White();

    static readonly Dictionary<string, SurfaceShader> all = new()
    {
        [Lit] = new("""
            #ifdef GRAIN
            uniform vec4 _Grain;      // how dense in each direction, how strong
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
            """, Plain()),
        [Unlit] = new("""
            uniform sampler2D _MainTex;
            void surface(inout Surface s) { vec4 map = texture(_MainTex, texcoord.xy); s.colour *= map.rgb / max(map.a, .001); s.opacity *= map.a; }
            """, Plain()) { IsLit = false },
        // The picture that a camera took of what stands there, as a soft dark patch.
        [GroundShadow] = new("""
            uniform sampler2D _MainTex; uniform float _Blur;
            void surface(inout Surface s) {
                const int looks = 24;
                // Each pixel looks around from another angle: soft grain in place of steps.
                float dark = 0.0, turn = 6.2832 * fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(.0671, .00584))));
                for (int i = 0; i < looks; i++) { float a = float(i) * 2.4 + turn, r = sqrt((float(i) + .5) / float(looks)) * _Blur; dark += texture(_MainTex, texcoord.xy + r * vec2(cos(a), sin(a))).a; }
                s.colour = vec3(0.0); s.opacity *= dark / float(looks);
            }
            """, Plain(("_Blur", .03f))) { IsLit = false },
        [Halo] = new("""
            void surface(inout Surface s) { float r = min(length(texcoord.xy), 1.0); s.glow *= (pow(1.0 - r, 3.0) * .75 + .55 * exp(-r * r * 60.0) * (1.0 - r)) * s.open; s.opacity = 0.0; }
            """, Plain()) { IsLit = false },
    };

    /// <summary>Teaches the engine a further surface.</summary>
    public static void Add(string name, SurfaceShader shader) => all[name] = shader;
    public static SurfaceShader? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>What every surface has: white, matt and not metal, unless said otherwise.</summary>
    public static Material Plain(params ReadOnlySpan<(string Name, object Value)> more)
    {
        var plain = new Material("");
        foreach (var (name, value) in (ReadOnlySpan<(string, object)>)[("_MainTex", white), ("_Color", Vector4.One), ("_Glow", Vector3.Zero), ("_Metal", 0f), ("_Rough", .6f), ("_Coat", 0f), .. more]) plain.Set(name, value);
        return plain;
    }

    static Texture White()
    {
        var dot = new SKBitmap(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul));
        dot.Erase(SKColors.White);
        return new(dot, "white");
    }
}
