//: color _Color = 1 1 1 1
//: float _Alpha = 1
//: cut-by _Alpha

void surface(inout Surface s, vec3 place)
{
    if (isHole(_Alpha)) discard;
    s.albedo *= _Color.rgb / 2.4;
    s.glow = 1.0;
}
