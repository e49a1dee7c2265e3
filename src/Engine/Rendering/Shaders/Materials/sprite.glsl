//: texture _Texture
//: color _Color = 1 1 1 1
//: is blended

void surface(inout Surface s, vec3 place)
{
    vec4 c = linear(texture(_Texture, vGrain.xy + 0.5));
    s.albedo = c.rgb * _Color.rgb / 2.4;
    s.glow = 1.0;
    opacity = c.a * _Color.a;
}
