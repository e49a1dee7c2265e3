//: color _Color = 1 0.69 0.18 1
//: color _ColorTexture = 0.227 0.141 0.220 1
//: float _Alpha = 1
//: cut-by _Alpha

// Painted white and finished as an eye, it comes dark with a bright iris.
void surface(inout Surface s, vec3 place)
{
    if (isHole(_Alpha)) discard;
    float iris = s.albedo.g;
    s.albedo = mix(_ColorTexture.rgb * 0.47, _Color.rgb * iris, clamp(iris * 4.0, 0.0, 1.0));
}
