namespace Pelvane;

/// <summary>
/// The GLSL shaders that light meshes. Colours are linear until the tone mapping at the end. Material keywords become #defines, because
/// software renderers run both sides of every branch. STORED_LIGHT uses the light baked into vertex colours; GLOSSY adds reflections to it,
/// and POLISHED makes a mirroring floor. BILLBOARD turns the mesh to the camera, and SPECKS does so for each quad. COATED is paint under
/// clear coat, with FLAKES and PEARL as variants. CLEAR is glass. _EMISSION_ON lets a surface shine in its own colour.
/// Without a keyword, a surface is matt or bare metal. The renderer adds CASCADES for an image with two shadow maps, and LIGHTMAP for a
/// mesh with baked light in a texture.
/// </summary>
static class MeshShaders
{
    public static readonly string[] Attributes = ["position", "normal", "uv", "colour"];

    public const string Vertex = """
        in vec3 position, normal; in vec4 uv, colour;
        uniform mat4 view, place, turn, room; uniform vec3 softLight[9], right, up, eye;
        out vec3 world, facing, own, ownFacing, soft; out vec4 texcoord, stored;
        void main() {
            vec4 w = place * vec4(position, 1.0);
        #ifdef BILLBOARD
            w = place * vec4(0.0, 0.0, 0.0, 1.0); w.xyz += (right * position.x + up * position.y) * length(place[0].xyz);
        #elif defined(SPECKS)
            // The quad moves towards the camera, so that the surface behind does not cut it.
            w.xyz += right * uv.z + up * uv.w + normalize(eye - w.xyz) * length(uv.zw);
        #endif
        #ifdef BEAM
            vec3 back = normalize(eye - (place * vec4(0.0, 0.0, 0.0, 1.0)).xyz);
            w.xyz += back * .22; // The halo moves in front of the lamp's glass.
        #endif
            world = w.xyz; facing = mat3(turn) * normal; own = position; ownFacing = normal; texcoord = uv; stored = colour;
        #ifdef BEAM
            stored *= smoothstep(.15, .8, dot(normalize(place[2].xyz), back));
        #endif
            vec3 n = mat3(room) * normalize(facing);
            soft = max(vec3(0.0), softLight[0] + softLight[1] * n.y + softLight[2] * n.z + softLight[3] * n.x + softLight[4] * n.x * n.y
                + softLight[5] * n.y * n.z + softLight[6] * (3.0 * n.z * n.z - 1.0) + softLight[7] * n.x * n.z + softLight[8] * (n.x * n.x - n.y * n.y));
            gl_Position = view * w;
        }
        """;

    public const string ShadowVertex =
        "in vec3 position; uniform mat4 view, place; void main() { gl_Position = view * (place * vec4(position, 1.0)); }";
    public const string ShadowFragment = "void main() { }";

    const string Common = """
        in vec3 world, facing, own, ownFacing, soft; in vec4 texcoord, stored;
        out vec4 result;
        uniform vec4 _Color, _Shine; uniform vec3 _Glow; uniform float _Metal, _Rough, _Coat, _CoatRough, _Flakes;
        uniform vec2 pixels; uniform float firstRow;
        uniform float fade; // In the floor's reflection this is above 0 and fades high objects out.

        // Surface holds the material's properties at one fragment. "open" is the ambient occlusion, 1 where nothing is occluded. "shine" is
        // a second colour under the coat, and its w says whether it shows from the front (1) or at the edges (0).
        struct Surface { vec3 colour, normal, glow; float opacity, metal, rough, coat, open, coatRough, flakes; vec4 shine; };

        Surface plain() { return Surface(_Color.rgb, facing, _Glow, _Color.a, _Metal, _Rough, _Coat, stored.a, _CoatRough, _Flakes, _Shine); }

        // The pixel in the whole image. gl_FragCoord counts from the start of a strip when a large image is drawn in strips.
        vec2 imagePixel() { return gl_FragCoord.xy + vec2(0.0, firstRow); }

        // This smoothstep also accepts descending edges.
        float ramp(float from, float to, float x) { float t = clamp((x - from) / (to - from), 0.0, 1.0); return t * t * (3.0 - 2.0 * t); }

        // The tone mapping keeps hues: it is linear up to 0.72, then has a soft shoulder, and desaturates very bright light.
        vec3 film(vec3 c) {
            float low = min(c.r, min(c.g, c.b));
            c -= low < .08 ? low - 6.25 * low * low : .04;
            float high = max(c.r, max(c.g, c.b));
            if (high > .72) { float top = 1.0 - .0784 / (high - .44); c *= top / high; c = mix(vec3(top), c, 1.0 / (.12 * (high - top) + 1.0)); }
            return pow(clamp(c, 0.0, 1.0), vec3(.4545));
        }

        """;

    public const string Unlit =
        Common
        + """
            SURFACE
            void main() {
                Surface s = plain();
                surface(s);
                result = vec4(s.colour * s.opacity + s.glow, s.opacity); // Glow without opacity blends additively.
            }
            """;

    public const string Lit =
        Common
        + """
            uniform vec3 eye, sun, sunColour, fill, fillColour, roomLow, roomHigh, roomCentre;
            uniform mat4 room, sunView;
            uniform float roughest, texel; uniform int shadowSamples;
            uniform samplerCube surroundings;
            uniform sampler2DShadow shadows;
            #ifdef CASCADES
            uniform sampler2DShadow nearShadows; uniform mat4 nearSunView; uniform float nearTexel;
            #endif

            // The probe was captured at the room's centre, so the reflection is box-projected onto the wall that it really meets.
            vec3 reflected(vec3 way, float rough) {
                vec3 p = (room * vec4(world, 1.0)).xyz, r = mat3(room) * way, m = max((roomHigh - p) / r, (roomLow - p) / r);
                vec3 x = dFdx(r), y = dFdy(r);
                // Tight curves sample a higher mip level, so that edges do not sparkle.
                float wide = .5 * log2(max(dot(x, x), dot(y, y)) * 1600.0 + 1e-6);
                return textureLod(surroundings, p + r * min(min(m.x, m.y), m.z) - roomCentre, max(rough * roughest, wide)).rgb;
            }

            // How fast a direction changes from pixel to pixel, squared. On a flat surface, reflections turn as fast as the view.
            float turning(vec3 way) { vec3 x = dFdx(way), y = dFdy(way); return dot(x, x) + dot(y, y) + 1e-12; }

            // Four samples soften a shadow's edge. They are a loop, because a program of its own for the single sample of a quick image would
            // take 2 MB for each material.
            float shade(sampler2DShadow map, vec3 s, float width) {
                vec2 shift = shadowSamples > 1 ? vec2(width * 1.2, width * 1.2 * .4) : vec2(0);
                float light = 0.0;
                for (int i = 0; i < shadowSamples; i++) { light += texture(map, s + vec3(shift, 0)); shift = vec2(-shift.y, shift.x); }
                return light / float(shadowSamples);
            }

            float sunlight(vec3 n, float slope) {
                vec4 p = vec4(world + n * (.012 + .02 * (1.0 - slope)), 1.0);
            #ifdef CASCADES
                vec3 near = (nearSunView * p).xyz * .5 + .5;
                if (all(lessThan(abs(near - .5), vec3(.49)))) return shade(nearShadows, near - vec3(0, 0, .0004), nearTexel);
            #endif
                vec3 s = (sunView * p).xyz * .5 + .5;
                s.z = min(s.z - .0004, 1.0); // Depth is clamped, because a low sun casts shadows beyond the far plane.
                float light = shade(shadows, s, texel);
                return any(greaterThan(abs(s.xy - .5), vec2(.5))) ? 1.0 : light;
            }

            float highlight(float nh, float a) { float d = nh * nh * (a * a - 1.0) + 1.0; return a * a / (3.1416 * d * d); }

            vec3 mirrored(vec3 f0, float rough, float nv) {
                vec4 q = rough * vec4(-1.0, -.0275, -.572, .022) + vec4(1.0, .0425, 1.04, -.04);
                vec2 k = vec2(-1.04, 1.04) * (min(q.x * q.x, exp2(-9.28 * nv)) * q.x + q.y) + q.zw;
                return f0 * k.x + k.y;
            }

            #ifdef POLISHED
            uniform sampler2D mirror;
            #endif
            uniform sampler3D _Noise;
            #ifdef LIGHTMAP
            uniform sampler2D lightmap; uniform vec4 lightmapPlace;
            #endif

            SURFACE

            #ifdef STORED_LIGHT
            vec4 light(Surface s) {
                vec3 v = normalize(eye - world), c = s.colour * stored.rgb * s.open + s.glow;
            #if defined(POLISHED)
                float slope = max(v.y, .02), f = min(.05 + .95 * pow(1.0 - slope, 3.5), .6) * s.coat;
                vec4 m = texture(mirror, imagePixel() / pixels);
                c = c * (1.0 - f) + reflected(reflect(-v, vec3(0, 1, 0)), s.rough) * (1.0 - m.a) * f * mix(.25, 1.0, s.open);
                f = min(.16 + .84 * pow(1.0 - slope, 2.5), .7) * s.coat;
                c = c * (1.0 - m.a * f * .85) + pow(m.rgb, vec3(2.2)) * f * 2.0;
            #elif defined(GLOSSY)
                c = c * .35 + reflected(reflect(-v, normalize(s.normal)), s.rough) * s.colour;
            #endif
                return vec4(c, s.opacity);
            }
            #else
            vec4 light(Surface s) {
                vec3 n = normalize(s.normal), v = normalize(eye - world);
                if (dot(n, v) < 0.0) n = -n;
            #ifndef CLEAR
                // Back faces are the dull inside of sheet metal.
                if (!gl_FrontFacing) { s.colour *= .35; s.coat = 0.0; s.rough = .9; s.metal *= .3; }
            #endif
                vec3 h = normalize(sun + v), r = reflect(-v, n);
                float nv = max(dot(n, v), .02), nl = max(dot(n, sun), 0.0), nh = max(dot(n, h), 0.0), direct = nl > 0.0 ? sunlight(n, nl) * nl : 0.0, edge = pow(1.0 - nv, 5.0);
                // Specular occlusion dims reflections in hollows, and those that point down into the object's own shadow.
                float free = mix(clamp(pow(nv + s.open, exp2(-12.0 * s.rough - 1.0)) - 1.0 + s.open, 0.0, 1.0), 1.0, .15) * mix(1.0, .15, ramp(.06, -.14, r.y) * ramp(1.5, .4, world.y));
                vec3 matt = s.colour * (1.0 - s.metal), c = matt * (soft * s.open + (sunColour * direct + fillColour * max(dot(n, fill), 0.0) * s.open * s.open) * .3183);
            #if defined(CLEAR)
                float f = .04 + .96 * edge;
                // Glass mostly ignores the baked occlusion, because all vertices of a coarse pane lie in the shade of its frame.
                c = matt * soft * mix(s.open, 1.0, .7) * s.opacity + min(reflected(r, .16), vec3(2.5)) * max(f, .06) * free + sunColour * highlight(nh, .02) * .002 * direct + s.glow;
                return vec4(c, clamp(s.opacity + f, 0.0, 1.0));
            #elif defined(COATED)
            #ifdef FLAKES
                vec3 flake = normalize(n + (texture(_Noise, own * 17.0).rgb - .5) * .09);
                c += s.colour * highlight(max(dot(flake, h), 0.0), .12) * s.flakes * sunColour * direct;
            #endif
            #ifdef PEARL
                float w = mix(pow(1.0 - nv, 1.5), nv * nv, s.shine.w);
                c = c * mix(1.0, .62, s.shine.w) + reflected(r, .42) * s.shine.rgb * w * free * .55;
            #endif
                // Seen from above, a wall mirrors the floor at its foot, which the vehicle shades. The paint must not drown in it.
                float f = (.06 + .94 * edge) * s.coat * mix(1.0, .2, ramp(-.4, -.8, r.y));
                // Nor must it drown in the sky of a whole window, which a flat wall mirrors at once and a rounding only as a highlight.
                f *= mix(.25, 1.0, ramp(1.2, 6.0, turning(r) / turning(v)));
                c = c * (1.0 - f) + reflected(r, s.coatRough) * f * free * ramp(.22, .50, free)
                    + sunColour * (highlight(nh, max(.02, s.coatRough * s.coatRough)) * .0035 + highlight(nh, s.rough * s.rough) * .010) * direct;
            #else
                vec3 f0 = mix(vec3(.04), s.colour, s.metal);
                c += reflected(r, mix(s.rough, .03, s.coat * .9)) * mix(mirrored(f0, s.rough, nv), vec3(.06 + .94 * edge), s.coat * .9) * free
                    + f0 * sunColour * highlight(nh, max(s.rough * s.rough, .01)) * .16 * direct;
            #endif
                // Glow falls off towards the edges, so that lit lamps look round.
                return vec4(c + s.glow * (.55 + .60 * nv * nv), s.opacity);
            }
            #endif

            void main() {
                Surface s = plain();
                surface(s);
            #ifdef LIGHTMAP
                s.colour *= pow(texture(lightmap, texcoord.zw * lightmapPlace.xy + lightmapPlace.zw).rgb, vec3(2.2));
            #endif
            #ifdef _EMISSION_ON
                s.glow += s.colour;
            #endif
                vec4 c = light(s);
                result = vec4(film(c.rgb), c.a) * exp(-max(world.y, 0.0) * fade);
            }
            """;

    /// <summary>The vertex shader of a full-screen triangle.</summary>
    public const string FullScreenVertex =
        "out vec2 at; void main() { at = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2); gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0); }";

    public const string Blur = """
        in vec2 at; uniform sampler2D picture; uniform vec2 reach; out vec4 result;
        void main() {
            result = texture(picture, at) * .24;
            for (int i = 1; i < 4; i++) result += (texture(picture, at + reach * float(i)) + texture(picture, at - reach * float(i))) * (i == 1 ? .20 : i == 2 ? .12 : .06);
        }
        """;
}
