// A strip of falling water in the colour of its tint: dark and light threads, and foam where it lands.
uniform float _Seed;
uniform float _Speed;
// The size of a cell, in widths of the strip.
uniform float _TilingY;
uniform float _Height;

float Random(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233)) + _Seed * 43.7) * 43758.5453); }

// How much this point is in one of `across` threads side by side. Each falls at its own pace, in pieces with thin ends.
float Thread(float x, float fall, float across, float length) {
    float column = floor(x * across);
    float way = fall / length * (0.85 + 0.3 * Random(vec2(column, 3.0))) + 9.0 * Random(vec2(column, 7.0));
    float piece = Random(vec2(column, floor(way)));
    float along = fract(way), width = 0.36 * sin(3.1416 * along) * step(0.35, piece);
    float side = abs(fract(x * across) - 0.35 - 0.3 * piece);
    return smoothstep(0.08, -0.04, side - width) * step(0.02, width);
}

vec4 Shade(vec2 uv, vec4 tint) {
    float fall = WorldPosition.y + Seconds * _Speed / _TilingY;
    float across = max(2.0, floor(4.0 / _TilingY));
    float sway = 0.03 * _TilingY * sin(fall * 3.1 + _Seed * 6.3);
    float fromEdge = min(QuadPosition.x + sway, 1.0 - QuadPosition.x + sway) / _TilingY;
    float fromFoot = QuadPosition.y * _Height, fromTop = (1.0 - QuadPosition.y) * _Height;

    vec3 light = mix(tint.rgb, vec3(tint.a), 0.35), foam = mix(tint.rgb, vec3(tint.a), 0.72);
    vec3 colour = mix(tint.rgb, tint.rgb * 0.66, Thread(QuadPosition.x, fall * 0.9, across, 2.3));
    colour = mix(colour, light, 0.8 * Thread(QuadPosition.x + 0.41 / across, fall * 1.15, across, 1.7));
    colour = mix(colour, light, smoothstep(0.13, 0.09, fromEdge));
    // The foam.
    float boils = 0.16 + 0.06 * sin(QuadPosition.x / _TilingY * 9.0 + Seconds * 6.0) +
                  0.04 * sin(QuadPosition.x / _TilingY * 21.0 - Seconds * 9.0);
    colour = mix(colour, foam, smoothstep(boils, boils - 0.03, fromFoot));
    float there = smoothstep(0.03, 0.05, fromEdge) * smoothstep(0.0, 0.1, fromTop) * 0.94;
    return vec4(colour, tint.a) * there;
}
