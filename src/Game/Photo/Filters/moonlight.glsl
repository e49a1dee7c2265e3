// Night falls, but what glows warm goes on glowing.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv);
    float l = brightness(c), warm = smoothstep(0.30, 0.62, c.r - c.b) * smoothstep(0.62, 0.95, c.r);
    vec3 night = mix(vec3(l), c, 0.28) * vec3(0.40, 0.56, 0.98) * (0.22 + 0.85 * l) + vec3(0.015, 0.025, 0.07);
    return mix(night, c, 0.85 * warm);
}
