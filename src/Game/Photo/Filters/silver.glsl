// Black and white on film that has a grain.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv);
    float l = pow(dot(c, vec3(0.28, 0.56, 0.16)), 1.22), grain = fract(sin(dot(floor(uv / uTexel.xy * 0.5), vec2(12.99, 78.23))) * 43758.5) - 0.5;
    l = mix(l, l * l * (3.0 - 2.0 * l), 0.75) + grain * 0.07 * (1.0 - l);
    return clamp(vec3(0.02, 0.02, 0.03) + l * vec3(0.99, 0.975, 0.95), 0.0, 1.0);
}
