// Late sun from the upper left, and shadows that stay a little blue.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv);
    float l = brightness(c), sun = smoothstep(1.15, 0.0, distance(uv, vec2(0.06, 1.04)));
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.5) * 0.94;
    c *= mix(vec3(0.80, 0.80, 1.02), vec3(1.08, 0.97, 0.72), smoothstep(0.08, 0.62, l));
    return 1.0 - (1.0 - clamp(c, 0.0, 1.0)) * (1.0 - sun * sun * vec3(0.62, 0.38, 0.10));
}
