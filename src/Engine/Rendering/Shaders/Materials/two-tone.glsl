//: color _Color = 1 1 1 1
//: color _ColorTexture = 0.2 0.2 0.2 1
//: float _BurnAmount = 0
//: float _CanBurn = 1
//: float _Alpha = 1
//: cut-by _Alpha
//: worn-by _BurnAmount _Alpha

// What is painted white takes the first colour, what is painted black the second.
void surface(inout Surface s, vec3 place)
{
    s.albedo = mix(_ColorTexture.rgb, _Color.rgb, clamp(s.albedo, 0.0, 1.0));
#ifdef WORN
    if (isHole(_Alpha)) discard;
    scorch(s, _BurnAmount * _CanBurn, vGrain);
#endif
}
