//: color _Color = 1 1 1 1
//: color _ColorTexture = 0.2 0.2 0.2 1
//: float _BurnAmount = 0
//: float _CanBurn = 1
//: float _Alpha = 1
//: cut-by _Alpha

// What is painted white takes the first colour, what is painted black the second.
void surface(inout Surface s, vec3 place)
{
    if (_Alpha < 0.999 && _Alpha <= grain(gl_FragCoord.xy)) discard;
    s.albedo = mix(_ColorTexture.rgb, _Color.rgb, clamp(s.albedo, 0.0, 1.0));
    float burnt = _CanBurn * smoothstep(0.0, 1.0, _BurnAmount * 1.6 - 0.6 * noise(vGrain * 1.7));
    s.albedo = mix(s.albedo, vec3(0.030, 0.019, 0.020), burnt);
}
