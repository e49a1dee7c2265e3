// Bright places spread their light, and colours turn to sherbet.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv), light = vec3(0.0);
    vec2 far = vec2(0.016 * uTexel.x / uTexel.y, 0.016);
    for (int i = 0; i < 10; i++)
    {
        float a = float(i) * 2.4, r = sqrt((float(i) + 0.5) / 10.0);
        light += max(drawn(uv + far * r * vec2(cos(a), sin(a))) - 0.30, 0.0);
    }
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.35) * 0.90;
    c = 1.0 - (1.0 - c) * (1.0 - clamp(light / 10.0 * 0.55, 0.0, 0.6));
    return mix(c, vec3(0.98, 0.74, 0.90), 0.16 * (1.0 - 0.6 * brightness(c)) + 0.06);
}
