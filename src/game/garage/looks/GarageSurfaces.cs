namespace Garage;

/// <summary>
/// The GLSL shaders of the garage. Each adds three lights: the soft light that is baked into the vertices, the key light with its shadow
/// map, and the lamp that the player has chosen. So no combination of decorations needs a bake of its own.
/// </summary>
static partial class GarageSurfaces
{
    const string Lighting = """
        uniform vec3 pointPosition, pointColour; uniform vec4 pointAxis;

        // Returns the light that arrives at a surface. "sheen" receives the highlights of the key light and the lamp.
        vec3 arriving(vec3 n, vec3 v, float rough, out vec3 sheen) {
            // The key light is as strong as a vehicle needs it. The room takes a part of it, and less towards the roof.
            float slope = max(dot(n, sun), 0.0);
            vec3 key = sunColour * (slope * sunlight(normalize(facing), slope) * .17 * ramp(5.2, 1.4, world.y));

            vec3 way = pointPosition - world;
            float far = dot(way, way);
            way *= inversesqrt(far);
            float cone = mix(pointAxis.w, 1.0, ramp(.1, -.45, dot(way, pointAxis.xyz)));
            vec3 lamp = pointColour * (1.5 * max(dot(n, way), 0.0) * cone * stored.a / (far + .9));

            float width = max(rough * rough, .04);
            sheen = key * highlight(max(dot(n, normalize(sun + v)), 0.0), width) + lamp * highlight(max(dot(n, normalize(way + v)), 0.0), width);
            return stored.rgb + key + lamp;
        }

        """;

    /// <summary>Furniture keeps its colour in the vertices, so that all things of one kind share a material.</summary>
    const string Thing =
        Lighting
        + """
            uniform sampler2D _Grain;
            void surface(inout Surface s) {
                vec3 v = normalize(eye - world), n = normalize(facing), colour = texcoord.rgb, sheen;
                float rough = texcoord.w, nv = abs(dot(n, v));
            #if defined(WOOD)
                // The whole part of w is the axis along which the grain runs, and the rest shifts the grain of each board.
                vec3 p = texcoord.w < 1.0 ? own.xyz : texcoord.w < 2.0 ? own.yzx : own.zxy;
                colour *= .62 + .76 * texture(_Grain, vec2(p.x * .4, (p.y + p.z) * 1.5) + fract(texcoord.w) * vec2(3.0, 7.0)).r;
                rough = .55;
            #elif defined(CLOTH)
                colour *= (.8 + .4 * texture(_Grain, (own.xy + own.zz * vec2(.8, .6)) * 1.3).g) * (1.0 + .5 * pow(1.0 - nv, 2.0));
            #endif
                vec3 light = arriving(n, v, rough, sheen);
                s.colour = vec3(0.0);
            #if defined(METAL)
                // The probe shows the empty room. Light and dark bands stand for the furniture, without which chrome looks like grey paint.
                vec3 r = reflect(-v, n);
                float bands = mix(.25 + 1.9 * ramp(-.3, .6, sin(r.x * 5.0 + 1.0) * cos(r.y * 4.0)), 1.0, min(rough * 1.8, 1.0));
                s.glow = colour * (light * (.1 + .6 * rough) + reflected(r, rough) * (.25 + .75 * stored.a)) * bands + colour * sheen * .5;
            #elif defined(PAINT)
                float gloss = (1.0 - rough) * (.05 + .55 * pow(1.0 - nv, 4.0));
                s.glow = colour * light + reflected(reflect(-v, n), rough) * gloss * stored.a * stored.a + sheen * .07;
            #else
                s.glow = colour * light + sheen * .05;
            #endif
            }
            """;

    /// <summary>Bulbs and neon tubes dim towards their edges, so that they look round.</summary>
    const string Glow = """
        void surface(inout Surface s) {
            float nv = dot(normalize(facing), normalize(eye - world));
            s.colour = vec3(0.0);
            s.glow = texcoord.rgb * (.42 + .58 * nv * nv);
        }
        """;

    /// <summary>A window pane draws the evening by the direction of view, so that the hills seem far behind it.</summary>
    const string Evening = """
        float below(float ridge, float up) { return clamp((ridge - up) / max(fwidth(up), .0004) + .5, 0.0, 1.0); }
        void surface(inout Surface s) {
            vec3 way = normalize(world - eye);
            float around = atan(way.x, -way.z), up = way.y / max(length(way.xz), .05);
            vec3 c = mix(vec3(1.7, .78, .26), vec3(.80, .36, .33), ramp(.0, .11, up));
            c = mix(c, vec3(.13, .19, .44), ramp(.05, .34, up));
            c += vec3(.55, .22, .10) * ramp(.55, 1.0, sin(up * 75.0 + 1.6 * sin(around * 5.0)) * sin(around * 4.0 + up * 21.0)) * ramp(.3, .1, up);
            vec2 p = way.xz / max(way.y, .1), cell = floor(p * 14.0), star = fract(sin(vec2(dot(cell, vec2(12.9, 78.2)), dot(cell, vec2(39.3, 11.1)))) * 437.5);
            c = mix(c, vec3(.045, .07, .2), ramp(.3, .8, up)) + ramp(.07, .02, distance(fract(p * 14.0), star * .8 + .1)) * ramp(.3, .5, up) * star.x;
            float off = length(vec2(around - .27, up - .045));
            c += vec3(3.0, 2.0, .8) * (ramp(.019, .016, off) + .3 * exp(-off * 24.0));
            c = mix(c, vec3(.55, .27, .25), below(.022 + .016 * sin(around * 9.0 + 2.0) + .007 * sin(around * 23.0), up));
            c = mix(c, vec3(.27, .16, .19), below(-.002 + .014 * sin(around * 7.0) + .004 * sin(around * 31.0), up));
            float trees = .008 * abs(sin(around * 90.0)) + .014 * abs(sin(around * 19.0)) * abs(sin(around * 47.0));
            c = mix(c, vec3(.085, .105, .09), below(-.04 + trees, up));
            c = mix(c, vec3(.30, .24, .11), below(-.075 + .008 * sin(around * 6.0), up));
            c = mix(c, vec3(.16, .19, .085), below(-.12 + .025 * sin(around * 5.0 + 1.0), up));
            c = mix(c, vec3(.10, .14, .075), below(-.21 + .04 * sin(around * 4.0 + 3.0), up));
            s.colour = vec3(0.0);
            s.glow = c;
        }
        """;

    /// <summary>The soft shadow that a decoration leaves on floor and wall. "Unlit" in its name keeps the sparkle away from it.</summary>
    const string Shadow = """
        uniform sampler2D _MainTex;
        void surface(inout Surface s) { s.colour = vec3(.02, .008, .004); s.opacity = textureLod(_MainTex, texcoord.xy, 0.0).r; }
        """;

    public static void RegisterShaders()
    {
        SurfaceShaders.Add("GarageLining", new(Lining, SurfaceShaders.Plain()));
        SurfaceShaders.Add("GarageThing", new(Thing, SurfaceShaders.Plain()));
        SurfaceShaders.Add("GarageGlow", new(Glow, SurfaceShaders.Plain()));
        SurfaceShaders.Add("GarageEvening", new(Evening, SurfaceShaders.Plain()));
        SurfaceShaders.Add("GarageUnlitShadow", new(Shadow, SurfaceShaders.Plain()) { IsLit = false });
    }
}
