// Embroidered: a cross of two threads for every few pixels.
vec3 filtered(vec2 uv)
{
    vec2 cells = vec2(uTexel.y / uTexel.x, 1.0) * 104.0, at = fract(uv * cells), middle = (floor(uv * cells) + 0.5) / cells;
    vec3 c = picture(middle);
    c = floor(c * 11.0 + 0.5) / 11.0;
    float up = abs(at.x - at.y) * 0.7071, down = abs(at.x + at.y - 1.0) * 0.7071, border = min(min(at.x, 1.0 - at.x), min(at.y, 1.0 - at.y));
    float over = smoothstep(0.21, 0.15, up), under = smoothstep(0.21, 0.15, down);
    float twist = 0.06 * sin((at.x + at.y) * 19.0) * over + 0.06 * sin((at.x - at.y) * 19.0) * under * (1.0 - over);
    vec3 linen = vec3(0.93, 0.88, 0.79) * (0.9 + 0.1 * c) - 0.16 * smoothstep(0.05, 0.0, border);
    float shade = mix(0.82 - 0.25 * smoothstep(0.21, 0.30, up) * smoothstep(0.34, 0.25, up), 1.08 - 1.1 * up, over);
    return clamp(mix(linen, c * shade + twist, max(over, under) * smoothstep(0.0, 0.07, border)), 0.0, 1.0);
}
