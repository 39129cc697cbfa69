namespace Garage;

// This part holds the shader of the walls and the floor.
static partial class GarageSurfaces
{
    /// <summary>
    /// Layer 1 is the shown pattern. With _DISSOLVE_ON, layer 2 lies over it and burns away as _Disso_Int falls: from 15 to -1 down a wall
    /// (direction -1), from 21 to -21 along the floor (direction 2). The keyword POLISHED marks the floor.
    /// </summary>
    const string Lining =
        Lighting
        + """
            uniform sampler2D _BaseMap1, _NormalMap1; uniform vec2 _Map1Tiling, _Map1Offset; uniform float _Smoothness1;
            #ifdef _DISSOLVE_ON
            uniform sampler2D _BaseMap2, _NormalMap2; uniform vec2 _Map2Tiling, _Map2Offset; uniform float _Smoothness2;
            uniform float _Disso_Int, _DissolveDirection;
            #endif

            // There is no anisotropic filter, so a negative mip bias keeps the patterns sharp where they are seen at a slant.
            #ifdef POLISHED
            const float bias = -1.3;
            #else
            const float bias = -.6;
            #endif

            void surface(inout Surface s) {
                vec3 n = normalize(facing), v = normalize(eye - world), sheen, ember = vec3(0.0);
            #ifdef POLISHED
                vec3 across = vec3(1.0, 0.0, 0.0), along = vec3(0.0, 0.0, 1.0);
            #else
                vec3 across = vec3(-n.z, 0.0, n.x), along = vec3(0.0, 1.0, 0.0);
            #endif
                vec2 p = vec2(dot(world, across), dot(world, along)), uv = p * _Map1Tiling + _Map1Offset;
                // The normal map holds the slope in red and green, and the gloss in blue.
                vec3 colour = texture(_BaseMap1, uv, bias).rgb, relief = texture(_NormalMap1, uv).rgb;
                relief.b *= _Smoothness1;
            #ifdef _DISSOLVE_ON
                vec2 wave = sin(p * 3.1 + 1.7 * sin(p.yx * 4.3)) * .09 + sin(p * 13.0 + 2.0 * sin(p.yx * 11.0)) * .03;
                // The square root undoes the tween's easing. The front crosses the furnished end of the floor slowly, since the camera looks there.
                bool isWall = _DissolveDirection < 0.0;
                float done = 1.0 - sqrt(max(isWall ? (_Disso_Int + 1.0) / 16.0 : _Disso_Int / 42.0 + .5, 0.0));
                float behind = isWall ? world.y - mix(4.25, -.4, done) : -8.4 + 7.0 * done + 9.2 * pow(done, 16.0) - world.z;
                behind += wave.x + wave.y;
                float old = ramp(.01, -.01, behind);
                uv = p * _Map2Tiling + _Map2Offset;
                colour = mix(colour, texture(_BaseMap2, uv, bias).rgb, old);
                relief = mix(relief, texture(_NormalMap2, uv).rgb * vec3(1.0, 1.0, _Smoothness2), old);
                ember = vec3(2.6, 1.5, .45) * (ramp(.035, .0, abs(behind)) + .22 * ramp(.3, .0, behind) * (1.0 - old));
            #endif
                vec2 slope = relief.rg * 2.0 - 1.0;
                n = normalize(n + across * slope.x + along * slope.y);
                s.rough = mix(.75, .2, relief.b);
                s.coat = relief.b;
                s.open = 1.0;
                s.colour = vec3(0.0);
                s.glow = colour * colour * arriving(n, v, s.rough, sheen);
                s.glow += min(sheen, vec3(4.0)) * relief.b * .04 + ember;
            }
            """;
}
