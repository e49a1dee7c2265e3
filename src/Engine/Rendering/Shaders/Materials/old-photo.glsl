//: float _Age = 1

// Brown, soft and a little scratched.
vec3 filtered(vec2 uv)
{
    vec3 c = picture(uv);
    float l = brightness(c), speck = step(0.9985, fract(sin(dot(floor(uv * 320.0), vec2(12.99, 78.23))) * 43758.5));
    vec3 brown = mix(vec3(0.16, 0.09, 0.07), vec3(0.98, 0.90, 0.74), l) + 0.25 * speck;
    return mix(c, brown, _Age);
}
