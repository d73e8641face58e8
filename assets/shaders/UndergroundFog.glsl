// Darkness over a level: as thick as each cell says, and open around lights.
uniform vec4 _Color;
uniform float _LightsSize;
// The position of each light and, in the last component, its radius.
uniform vec4 _LightsData[24];
// One pixel per cell. `_DensityArea` is the area it covers: upper left corner and size.
uniform sampler2D _Density;
uniform vec4 _DensityArea;

vec4 Shade(vec2 uv, vec4 tint) {
    vec2 positionInArea = (WorldPosition - _DensityArea.xy) / _DensityArea.zw;
    float fog = texture(_Density, vec2(positionInArea.x, -positionInArea.y)).a;
    int count = int(_LightsSize);
    for (int i = 0; i < count; ++i) {
        vec4 light = _LightsData[i];
        // No fog up to a quarter of the radius.
        fog *= smoothstep(0.25, 1.0, distance(WorldPosition, light.xy) / light.w);
    }
    float solid = _Color.a * tint.a * clamp(fog, 0.0, 1.0);
    return vec4(_Color.rgb * solid, solid);
}
