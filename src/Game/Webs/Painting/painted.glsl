//: color _Color = 1 1 1 1
//: color _BrushColor1 = 0 0 0 0
//: color _BrushColor2 = 0 0 0 0
//: color _BrushColor3 = 0 0 0 0
//: float _BrushColorSize = 1
//: vec4 _BrushColorOffset = 0 0 0 0
//: float _BurnAmount = 0
//: float _CanBurn = 1
//: float _Alpha = 1
//: cut-by _Alpha
//: worn-by _BurnAmount _Alpha

// One coat covers all of it, but for a few spots that the brush missed; two and three share it in broad splashes.
void surface(inout Surface s, vec3 place)
{
    s.albedo *= _Color.rgb;
    vec3 g = vGrain / _BrushColorSize + _BrushColorOffset.xyz;
    vec3 splash = vec3(noise(g * 0.42), noise(g * 0.42 + 31.7), noise(g * 0.42 + 67.3));
    splash = mix(vec3(-1.0), splash, step(0.01, vec3(_BrushColor1.a, _BrushColor2.a, _BrushColor3.a)));
    float most = max(splash.x, max(splash.y, splash.z));
    vec4 paint = splash.x == most ? _BrushColor1 : splash.y == most ? _BrushColor2 : _BrushColor3;
    float wet = paint.a * smoothstep(0.14, 0.2, noise(g * 1.1 + 5.0));
    s.albedo = mix(s.albedo, paint.rgb, 0.94 * wet);
    s.gloss = mix(s.gloss, 120.0, wet);
    s.shine = mix(s.shine, 0.5, wet);
#ifdef WORN
    if (isHole(_Alpha)) discard;
    scorch(s, _BurnAmount * _CanBurn, vGrain);
#endif
}
