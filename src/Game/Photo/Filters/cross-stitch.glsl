// Embroidered: a cross of two threads for every few pixels.
vec3 filtered(vec2 uv)
{
    vec2 cells = vec2(uTexel.y / uTexel.x, 1.0) * 84.0, at = fract(uv * cells), middle = (floor(uv * cells) + 0.5) / cells;
    vec3 c = picture(middle);
    c = mix(vec3(brightness(c)), floor(c * 14.0 + 0.5) / 14.0, 1.2);
    float up = abs(at.x - at.y) * 0.7071, down = abs(at.x + at.y - 1.0) * 0.7071;
    float over = smoothstep(0.25, 0.19, up), under = smoothstep(0.25, 0.19, down);
    float twist = 0.05 * sin((at.x + at.y) * 19.0) * over + 0.05 * sin((at.x - at.y) * 19.0) * under * (1.0 - over);
    vec3 linen = mix(vec3(0.93, 0.88, 0.79), c, 0.55) * 0.74;
    float shade = mix(0.86 - 0.25 * smoothstep(0.25, 0.34, up) * smoothstep(0.38, 0.29, up), 1.10 - 0.9 * up, over);
    return clamp(mix(linen, c * shade + twist, max(over, under)), 0.0, 1.0);
}
