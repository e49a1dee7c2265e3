//: color _Color = 1 1 1 1
//: color _DirtColor = 0 0 0 0
//: float _BurnAmount = 0
//: float _CanBurn = 1
//: float _Alpha = 1
//: float _BuildCutoffY = 100000
//: cut-by _Alpha _BuildCutoffY

// The pattern for shaders of one's own: declare values above, then change the surface here. It comes painted and
// finished; vGrain is the place inside its part, uClock the time, noise() and seen() help. The light follows after.
void surface(inout Surface s, vec3 place)
{
    if (place.y > _BuildCutoffY || _Alpha < 0.999 && _Alpha <= grain(gl_FragCoord.xy)) discard;
    s.albedo *= _Color.rgb;
    float dirt = _DirtColor.a * smoothstep(0.25, 0.7, noise(vGrain * 0.9) + _DirtColor.a * 0.4);
    s.albedo = mix(s.albedo, _DirtColor.rgb, dirt);
    float burnt = _CanBurn * smoothstep(0.0, 1.0, _BurnAmount * 1.6 - 0.6 * noise(vGrain * 1.7));
    s.albedo = mix(s.albedo, vec3(0.030, 0.019, 0.020), burnt);
    s.shine *= 1.0 - 0.8 * max(dirt, burnt);
}
