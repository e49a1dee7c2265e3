// Night falls; only what shines by itself stays warm.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv);
    float l = brightness(c), shines = smoothstep(0.88, 0.99, c.r) * smoothstep(0.74, 0.88, c.g) * smoothstep(0.16, 0.34, c.r - c.b);
    vec3 night = mix(vec3(l), c, 0.42) * vec3(0.36, 0.50, 0.88) * (0.18 + 0.80 * l) + vec3(0.012, 0.022, 0.06);
    return mix(night, c, 0.8 * shines);
}
