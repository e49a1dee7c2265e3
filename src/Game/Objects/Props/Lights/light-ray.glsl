//: color _Color = 1 0.84 0.6 1
//: float _Strength = 0.6
//: is blended

// Dust in the light: thick in the middle, nothing at its rim, and less and less on its way down. It is painted white above and black below.
void surface(inout Surface s, vec3 place)
{
    vec3 eye = towardsEye(place);
    float middle = abs(dot(normalize(s.normal), normalize(eye))), left = clamp(s.albedo.r, 0.0, 1.0);
    opacity = _Strength * middle * middle * left * left * smoothstep(14.0, 40.0, length(eye));      // whoever stands in it sees the room, not the light
    s.albedo = _Color.rgb;
    s.glow = 1.0;
}
