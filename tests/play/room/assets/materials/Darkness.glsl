// Place and radius of each light, and how much of the dark it takes away.
uniform vec4 _Lights[8];
// From where to where the dark sets in.
uniform vec2 _Edge;

vec4 Shade(vec2 uv, vec4 tint) {
    float dark = smoothstep(_Edge.x, _Edge.y, Place.x);
    for (int i = 0; i < 8; ++i) {
        float away = distance(Place, _Lights[i].xy) / max(_Lights[i].z, 0.001);
        dark *= mix(1.0, smoothstep(0.3, 1.0, away), _Lights[i].w);
    }
    return tint * dark;
}
