// Late sun from the upper left, and shadows that stay a little blue.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv);
    float l = brightness(c), sun = smoothstep(1.25, 0.0, distance(uv, vec2(0.08, 1.02)));
    c *= mix(vec3(0.90, 0.88, 1.04), vec3(1.14, 1.00, 0.74), smoothstep(0.05, 0.6, l));
    return clamp(c + sun * sun * vec3(0.46, 0.25, 0.06) * (1.0 - 0.5 * c), 0.0, 1.0);
}
