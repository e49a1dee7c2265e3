// Bright places spread their light, and colours turn to sherbet.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv), light = vec3(0.0);
    vec2 far = vec2(0.012 * uTexel.x / uTexel.y, 0.012);
    for (int i = 0; i < 8; i++)
    {
        float a = float(i) * 0.785, r = 0.5 + 0.5 * fract(float(i) * 0.618);
        vec3 near = drawn(uv + far * r * vec2(cos(a), sin(a)));
        light += max(near - 0.12, 0.0);
    }
    c = 1.0 - (1.0 - c) * (1.0 - clamp(sqrt(light / 8.0) * 0.42, 0.0, 0.8));
    return mix(vec3(0.12, 0.07, 0.16) + 0.90 * c, vec3(1.0, 0.86, 0.93), 0.13);
}
