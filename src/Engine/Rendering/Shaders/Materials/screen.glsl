//: texture _Texture
//: color _Color = 1 1 1 1
//: float _Light = 1
//: vec4 _Area = 0 0 1 1
//: float _Alpha = 1
//: cut-by _Alpha

// The picture lies across the place inside the part: x and y from -0.5 to 0.5, or what _Area makes of it.
void surface(inout Surface s, vec3 place)
{
    if (isHole(_Alpha)) discard;
    vec2 uv = _Area.xy + (vGrain.xy + 0.5) * _Area.zw;
    s.albedo = linear(texture(_Texture, uv)).rgb * _Color.rgb * _Light / 2.4;
    s.glow = 1.0;
}
