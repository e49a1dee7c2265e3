// Inked outlines, few colours, and dots where it grows dark.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv);
    float l = max(brightness(c), 0.02), flat_ = (floor(l * 4.5) + 0.6) / 4.5;
    vec3 ink = vec3(0.17, 0.09, 0.18), dyed = clamp(mix(vec3(l), c, 1.35) * mix(1.0, flat_ / l, 0.75), 0.0, 1.0);
    vec2 dots = mat2(0.7071, -0.7071, 0.7071, 0.7071) * (uv * vec2(uTexel.y / uTexel.x, 1.0)) * 150.0;
    float dot_ = length(fract(dots) - 0.5), dark = clamp(0.62 - l * 1.5, 0.0, 0.62);
    dyed = mix(dyed, ink, 0.55 * smoothstep(0.06, -0.06, dot_ - dark));
    return mix(dyed, ink, edge(uv));
}
