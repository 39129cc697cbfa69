namespace Pelvane;

/// <summary>
/// How meshes are lit. Colours are linear until the last line. Materials choose with keywords, which become defines: software
/// renderers run both sides of every "if".
/// STORED_LIGHT takes the light that was baked into the corners, GLOSSY adds reflections to it, POLISHED makes it a floor that mirrors.
/// BILLBOARD faces the camera, and with SPECKS each square of the mesh does. COATED is paint under clear coat, FLAKES and PEARL are kinds of it; CLEAR is glass. Without any of these: matt things and bare metal.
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
            w.xyz += right * uv.z + up * uv.w + normalize(eye - w.xyz) * length(uv.zw);       // whole in front of what it lies on
        #endif
        #ifdef BEAM
            vec3 back = normalize(eye - (place * vec4(0.0, 0.0, 0.0, 1.0)).xyz);
            w.xyz += back * .22;        // clear of the lamp's own glass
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
        uniform float fade;         // above 0 in a mirror: what stands high fades out

        // What a surface is like at this point. Open: how much it sees of the surroundings.
        // Shine: a second colour under the coat, and whether it shows from the front (1) or at the edges (0).
        struct Surface { vec3 colour, normal, glow; float opacity, metal, rough, coat, open, coatRough, flakes; vec4 shine; };

        Surface plain() { return Surface(_Color.rgb, facing, _Glow, _Color.a, _Metal, _Rough, _Coat, stored.a, _CoatRough, _Flakes, _Shine); }

        // A soft step that may also run downwards.
        float ramp(float from, float to, float x) { float t = clamp((x - from) / (to - from), 0.0, 1.0); return t * t * (3.0 - 2.0 * t); }

        // Keeps hues: straight up to 0.72, then a soft shoulder; very bright light loses its colour.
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
                result = vec4(s.colour * s.opacity + s.glow, s.opacity);        // glow without opacity adds light
            }
            """;

    public const string Lit =
        Common
        + """
            uniform vec3 eye, sun, sunColour, fill, fillColour, roomLow, roomHigh, roomCentre;
            uniform mat4 room, sunView;
            uniform float roughest, texel;
            uniform samplerCube surroundings;
            uniform sampler2DShadow shadows;

            // The surroundings were seen from the middle of the room, so a reflection is bent to the wall that it really meets.
            vec3 reflected(vec3 way, float rough) {
                vec3 p = (room * vec4(world, 1.0)).xyz, r = mat3(room) * way, m = max((roomHigh - p) / r, (roomLow - p) / r);
                vec3 x = dFdx(r), y = dFdy(r);
                float wide = .5 * log2(max(dot(x, x), dot(y, y)) * 1600.0 + 1e-6);      // on a tight curve a pixel sees much: no sparkling edges
                return textureLod(surroundings, p + r * min(min(m.x, m.y), m.z) - roomCentre, max(rough * roughest, wide)).rgb;
            }

            float sunlight(vec3 n, float slope) {
                vec3 s = (sunView * vec4(world + n * (.012 + .02 * (1.0 - slope)), 1.0)).xyz * .5 + .5;
                s.z = min(s.z - .0004, 1.0);        // a low sun throws shadows far behind all that casts them
                float k = texel * 1.2;
                float light = texture(shadows, s + vec3(k, k * .4, 0)) + texture(shadows, s + vec3(-k * .4, k, 0)) + texture(shadows, s + vec3(-k, -k * .4, 0)) + texture(shadows, s + vec3(k * .4, -k, 0));
                return any(greaterThan(abs(s.xy - .5), vec2(.5))) ? 1.0 : light * .25;
            }

            float highlight(float nh, float a) { float d = nh * nh * (a * a - 1.0) + 1.0; return a * a / (3.1416 * d * d); }

            vec3 mirrored(vec3 f0, float rough, float nv) {
                vec4 q = rough * vec4(-1.0, -.0275, -.572, .022) + vec4(1.0, .0425, 1.04, -.04);
                vec2 k = vec2(-1.04, 1.04) * (min(q.x * q.x, exp2(-9.28 * nv)) * q.x + q.y) + q.zw;
                return f0 * k.x + k.y;
            }

            #ifdef POLISHED
            uniform sampler2D mirror; uniform vec2 pixels;
            #endif
            uniform sampler3D _Noise;

            SURFACE

            #ifdef STORED_LIGHT
            vec4 light(Surface s) {
                vec3 v = normalize(eye - world), c = s.colour * stored.rgb * s.open + s.glow;
            #if defined(POLISHED)
                float slope = max(v.y, .02), f = min(.05 + .95 * pow(1.0 - slope, 3.5), .6) * s.coat;
                vec4 m = texture(mirror, gl_FragCoord.xy / pixels);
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
                if (!gl_FrontFacing) { s.colour *= .35; s.coat = 0.0; s.rough = .9; s.metal *= .3; }        // the inside of sheet metal
            #endif
                vec3 h = normalize(sun + v), r = reflect(-v, n);
                float nv = max(dot(n, v), .02), nl = max(dot(n, sun), 0.0), nh = max(dot(n, h), 0.0), direct = nl > 0.0 ? sunlight(n, nl) * nl : 0.0, edge = pow(1.0 - nv, 5.0);
                // Hollows lose their reflections; those that go down near the ground meet the thing's own shadow.
                float free = mix(clamp(pow(nv + s.open, exp2(-12.0 * s.rough - 1.0)) - 1.0 + s.open, 0.0, 1.0), 1.0, .15) * mix(1.0, .15, ramp(.06, -.14, r.y) * ramp(1.5, .4, world.y));
                vec3 matt = s.colour * (1.0 - s.metal), c = matt * (soft * s.open + (sunColour * direct + fillColour * max(dot(n, fill), 0.0) * s.open * s.open) * .3183);
            #if defined(CLEAR)
                float f = .04 + .96 * edge;
                // The corners of a coarse pane all lie in the shade of its frame: its tint must not go by them.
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
                float f = (.06 + .94 * edge) * s.coat;
                c = c * (1.0 - f) + reflected(r, s.coatRough) * f * free * ramp(.22, .50, free)
                    + sunColour * (highlight(nh, max(.02, s.coatRough * s.coatRough)) * .0035 + highlight(nh, s.rough * s.rough) * .010) * direct;
            #else
                vec3 f0 = mix(vec3(.04), s.colour, s.metal);
                c += reflected(r, mix(s.rough, .03, s.coat * .9)) * mix(mirrored(f0, s.rough, nv), vec3(.06 + .94 * edge), s.coat * .9) * free
                    + f0 * sunColour * highlight(nh, max(s.rough * s.rough, .01)) * .16 * direct;
            #endif
                return vec4(c + s.glow * (.55 + .60 * nv * nv), s.opacity);      // lit lamps look round
            }
            #endif

            void main() {
                Surface s = plain();
                surface(s);
                vec4 c = light(s);
                result = vec4(film(c.rgb), c.a) * exp(-max(world.y, 0.0) * fade);
            }
            """;

    /// <summary>One triangle over the whole picture.</summary>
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
