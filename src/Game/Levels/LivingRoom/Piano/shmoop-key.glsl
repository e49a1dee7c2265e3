//: color _Color = 1 1 1 1

// A piano key that is a creature: woolly, with two eyes that look up from its front end.
void surface(inout Surface s, vec3 place)
{
    bool isBlack = s.albedo.g < 0.3;
    float size = isBlack ? 0.65 : 1.0;
    float eye = length(vec2(abs(vGrain.x) - 0.25 * size, vGrain.z - (isBlack ? 3.41 : 5.5) + 0.9 * size)) / size;
    s.albedo = _Color.rgb * (isBlack ? 0.5 : 1.0) * (0.8 + 0.4 * noise(vGrain * 7.0));
    s.shine = 0.0;
    if (vGrain.y < 0.3 || eye > 0.24) return;
    s.albedo = eye > 0.13 ? vec3(0.95, 0.9, 0.82) : vec3(0.04, 0.02, 0.04);
    s.shine = 0.6;
}
