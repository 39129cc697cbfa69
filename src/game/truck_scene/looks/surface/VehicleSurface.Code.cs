namespace Zanth.Game;

public static partial class VehicleSurface
{
    // The vertex attributes of a vehicle's mesh are:
    //   texcoord.xy  the unfolded skin in metres; on a tyre the share of a turn and the place across the tread
    //   texcoord.z   1 on small roundings, where paint chips first
    //   texcoord.w   how readily this part rusts
    //   stored.rg    the place on a sign, where stored.b is 1; on a tyre the way from the axle
    const string Code =
        Looks
        + Decals
        + Wear
        + Rubber
        + Lacquer
        + """
            void surface(inout Surface s) {
                float behind = sweep();
                vec4 colour = SHOWN(_Color1, _Color2);
                float wear = SHOWN(_Wear, _WearB), age = min(wear * 2.0, 1.0), dirt = max(wear * 2.0 - 1.0, 0.0);
                s.colour = colour.rgb; s.opacity = colour.a;
                s.metal = SHOWN(_MainTex1_Met_Int, _MainTex2_Met_Int);
                s.rough = 1.0 - SHOWN(_SmoothSideA_Int, _SmoothSideB_Int);
                s.coat = SHOWN(_CoatMask, _CoatMaskB);
                s.glow = SHOWN(_EmissionColor, _EmissionColorB) * (1.0 - age);
            #ifdef DECALS
                decals(s, age);
            #endif
            #ifdef COATED
                lacquer(s);
            #endif
            #ifdef TYRE
                tyre(s, 1.0 - max(dirt, age * .6));
            #endif
            #ifdef WORN
                weather(s, age, dirt);
            #endif
            #ifdef CLEAR
                float flute = cos(own.x * 330.0) * _Flutes;
                s.normal = normalize(s.normal) + vec3(flute * .22, 0.0, 0.0);
                s.glow *= 1.0 - .28 * flute * flute;
            #endif
            #ifdef _DISSOLVE_ON
                front(s, behind);
            #endif
            }
            """;

    const string Looks = """
        uniform vec4 _Color1, _Color2, _FresnelEffect_Color, _FresnelEffect_ColorB;
        uniform vec3 _EmissionColor, _EmissionColorB, _LineColor;
        uniform float _MainTex1_Met_Int, _MainTex2_Met_Int, _SmoothSideA_Int, _SmoothSideB_Int, _CoatMask, _CoatMaskB, _Wear, _WearB;
        uniform float _Rusts, _Flutes; // _Rusts is 1 for iron and steel, and _Flutes is 1 for lamp glass.

        #ifdef _DISSOLVE_ON
        uniform vec3 _DissolveDirection;
        uniform float _Disso_Int; // This is the front's position along that direction, in metres.
        uniform vec4 _Disso_Edge; // RGB is the front's glow, and alpha its amount of foam.
        float swept, speck;
        #define SHOWN(now, coming) mix(now, coming, swept)

        // Returns the metres behind the dissolve front, whose edge is distorted by noise.
        float sweep() {
            speck = texture(_Noise, own * 2.6).b;
            float behind = _Disso_Int - dot(own, _DissolveDirection) + (texture(_Noise, own * .23).r - .5) * .55;
            swept = ramp(-.02, .02, behind + (.45 - speck) * .16);
            return behind;
        }

        void front(inout Surface s, float behind) {
            float near = ramp(.24, 0.0, abs(behind)), bubbles = texture(_Noise, own * 4.3).b, foam = _Disso_Edge.a * ramp(0.0, .5, near * 1.2 - speck * .7 + bubbles * .2 - .2);
            s.colour = mix(s.colour, vec3(.86, .88, .86) * (.38 + .8 * bubbles), foam);
            s.metal *= 1.0 - foam;
            s.opacity = max(s.opacity, foam * .8);
            s.glow += _Disso_Edge.rgb * (near * near * .45 + 4.0 * swept * (1.0 - swept)) * ramp(.05, .5, s.open) * s.opacity;
        }
        #else
        #define SHOWN(now, coming) now
        float sweep() { return 0.0; }
        #endif

        """;

    const string Decals = """
        uniform sampler2D _DecalTex1, _DecalTex1B, _DecalTex2, _DecalTex2B;
        uniform vec3 _Decal1Color, _Decal1ColorB, _Decal2Color, _Decal2ColorB;

        void decals(inout Surface s, float age) {
            vec2 onSide = vec2(texcoord.x + 3.4, 3.7 - texcoord.y) / vec2(6.8, 3.4);
            vec2 onSign = .5 + stored.rg * vec2(1.0, -1.0);
        #ifndef CLEAR
            if (own.x < 0.0) onSign.x = 1.0 - onSign.x; // The sign must not be mirrored on either side.
        #endif
            vec4 badge = SHOWN(texture(_DecalTex2, onSign), texture(_DecalTex2B, onSign)) * stored.b * step(max(abs(stored.r), abs(stored.g)), .5);
            vec3 side = SHOWN(texture(_DecalTex1, onSide), texture(_DecalTex1B, onSide)).rgb * (1.0 - badge.a);
            side *= 1.0 - .4 * age;
            badge *= 1.0 - .4 * age;
            vec3 below = s.colour;
            s.colour = mix(s.colour, SHOWN(_Decal1Color, _Decal1ColorB), side.r);
            s.colour = mix(s.colour, SHOWN(_Decal2Color, _Decal2ColorB), badge.r);
            s.colour = mix(mix(s.colour, _LineColor, side.g + badge.g), below, side.b + badge.b);
        #ifdef CLEAR
            float covered = min(side.r + side.g + badge.r + badge.g + badge.b, 1.0);
            s.opacity = mix(s.opacity, 1.0, covered);
            s.glow += s.colour * covered * .4; // Emission stands in for the light that clear glass does not receive.
        #endif
        }

        """;

    const string Wear = """
        const vec3 dust = vec3(.215, .175, .130);

        void weather(inout Surface s, float age, float dirt) {
            vec4 clouds = texture(_Noise, own * .42), spots = texture(_Noise, own * 1.9);
        #if defined(TYRE)
            s.colour = mix(s.colour, dust * .55, dirt * (.35 + .35 * spots.r));
            s.rough = mix(s.rough, .95, dirt);
        #elif defined(CLEAR)
            s.opacity = mix(s.opacity, .80, clamp(.24 + .7 * spots.r, 0.0, 1.0) * dirt);
            s.colour = mix(s.colour, dust * .55, dirt);
        #else
            float up = clamp(ownFacing.y, 0.0, 1.0), low = ramp(1.45, .45, own.y), grain = texture(_Noise, own * 5.3).g;
            float streaks = texture(_Noise, own * vec3(2.1, .20, 2.1) + .3).r;

            // Age dulls metal and bleaches everything else. Washed old paint is chalky, so that only new paint brings its colour back.
            float dull = age * s.metal * mix(.55, 1.0, dirt), pale = age * (1.0 - s.metal);
            vec3 bleached = dot(s.colour, vec3(.3, .55, .15)) * vec3(1.12, 1.0, .88) + mix(.15, .035, dirt);
            s.colour = mix(s.colour, vec3(.27, .255, .24) * (.45 + .8 * spots.r), dull * .8);
            s.colour = mix(s.colour, bleached, pale * mix(.62, .42, dirt) * (.65 + .7 * clouds.g)) * mix(1.0, .62 + .36 * spots.r, pale * mix(.4, 1.0, dirt));
            s.rough = mix(mix(s.rough, .34 + .30 * grain, dull), .58 + .25 * grain, pale);
            s.coatRough = mix(s.coatRough, mix(.45, .70, dirt), pale);

            // Bare metal shows through in patches, on edges, in hollows and near the ground.
            float bare = clouds.r * .56 + spots.r * .32 + grain * .12 + texcoord.z * (.05 + .16 * spots.g) + (1.0 - s.open + low) * .13 + up * .05 + .07 * texcoord.w - .48;
            float rust = ramp(.175, .255, bare + .05 * (grain - .5)), runs = ramp(.50, .80, streaks) * ramp(-.04, .16, bare) * (1.0 - up) * mix(.3, .55, dirt);
            float stain = ramp(.07, .20, bare) * .5 * pale, covered = min(rust + runs, 1.0) * age * _Rusts;
            s.colour *= mix(vec3(1.0), vec3(.82, .60, .42), stain * _Rusts);
            // Rust is fresh and orange at its edge, and dark where it is old.
            s.colour = mix(s.colour, mix(vec3(.265, .105, .036), vec3(.085, .037, .021), ramp(.19, .40, bare + .12 * (spots.g - .5))) * (.55 + .9 * grain), covered);

            float dusty = min(dirt * (up * .34 + low * .26 + .07 + .22 * ramp(.55, .25, streaks) * (1.0 - up)) * (.55 + .9 * clouds.g), .75);
            s.colour = mix(s.colour * mix(1.0, .45 + .55 * s.open, dirt), dust, dusty);
            covered = mix(covered, 1.0, dusty);
            s.rough = mix(s.rough, .93, covered);
            s.metal *= 1.0 - covered;
        #ifdef COATED
            s.coatRough = mix(s.coatRough, .8, covered);
            s.coat *= (1.0 - age * mix(.6, .5, dirt)) * (1.0 - .7 * covered);
        #else
            s.coat *= (1.0 - age * mix(.4, .9, dirt)) * (1.0 - covered);
        #endif
        #endif
        }

        """;

    const string Rubber = """
        // Draws tread blocks, ribs and the white ring, scaled for a tyre of radius 0.53.
        void tyre(inout Surface s, float white) {
            float turn = texcoord.x * 52.0, across = texcoord.y, r = length(stored.rg), tread = ramp(.512, .520, r), side = 1.0 - tread;
            float shoulder = ramp(.30, .22, abs(fract(turn) - .5)) * ramp(.488, .497, r) * side;
            float groove = max(ramp(.14, .08, abs(fract(turn + across * 9.0) - .5)), ramp(.008, .005, abs(abs(across) - .045)));
            float ribs = ramp(.004, .002, abs(r - .470)) + ramp(.004, .002, abs(r - .345)) + ramp(.003, .001, abs(r - .352));
            float ring = clamp((.0115 - abs(r - .379)) / max(fwidth(r), .003) + .5, 0.0, 1.0);
            s.open *= (1.0 - .75 * tread * groove) * (1.0 - .65 * shoulder);
            s.colour = mix(s.colour * (1.0 + 1.1 * ribs * side), vec3(.52, .49, .43), white * ring);
        }

        """;

    const string Lacquer = """
        uniform float _PearlyLustre, _PearlyLustreB, _Electroplate, _ElectroplateB, _Hardening, _HardeningB, _FresnelEffect, _FresnelEffectB;

        void lacquer(inout Surface s) {
            float satin = SHOWN(_Hardening, _HardeningB);
            float raw = 1.0 - s.coat; // Paint without lacquer looks chalky.
            s.coatRough = mix(.03, .55, max(satin, raw));
            s.colour = mix(s.colour, vec3(dot(s.colour, vec3(.3, .55, .15)) + .06), .1 * raw);
            s.colour *= 1.0 - .18 * satin;
        #ifdef PEARL
            float pearl = SHOWN(_PearlyLustre, _PearlyLustreB), flake = SHOWN(_Electroplate, _ElectroplateB), candy = SHOWN(_FresnelEffect, _FresnelEffectB);
            vec4 edge = SHOWN(_FresnelEffect_Color, _FresnelEffect_ColorB);
            float slant = 1.0 - abs(dot(normalize(s.normal), normalize(eye - world)));
            s.flakes = .06 * pearl + .16 * flake + .08 * candy;
            // Flakes glitter and darken at grazing angles, where pearl shifts from rose to ice blue.
            float glitter = texture(_Noise, own * 3.7).a - .5;
            s.colour *= mix(1.0, mix(1.2, .65, ramp(.0, .7, slant)) * (1.0 + 1.1 * glitter), flake);
            vec3 sheen = mix(vec3(.80, .55, .66), vec3(.50, .70, .95), ramp(.3, .8, slant)) * min(.16 + 1.6 * dot(s.colour, vec3(.3, .55, .15)), 1.0);
            s.colour = mix(s.colour, sheen, pearl * mix(.03, .42, ramp(.15, .8, slant)));
            s.shine = vec4(sheen * .7, 0.0) * pearl + vec4(s.colour * 1.1 + .05, 1.0) * flake + vec4(s.colour * 1.1, 1.0) * candy;
            s.colour = mix(s.colour, mix(s.colour * mix(s.colour, vec3(1), .35), edge.rgb, edge.a), candy * ramp(.05, .65, slant));
        #endif
        }

        """;
}
