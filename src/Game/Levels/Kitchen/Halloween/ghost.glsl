//: color _Color = 1 1 1 1
//: float _Alpha = 1

// Wool with the moon behind it: the less of somebody is there, the more light comes round his rim.
void surface(inout Surface s, vec3 place)
{
    float rim = 1.0 - abs(dot(normalize(s.normal), normalize(towardsEye(place))));
    s.albedo *= _Color.rgb;
    s.glow = max(s.glow, (1.0 - _Alpha) * (0.08 + 0.5 * rim * rim));
}
