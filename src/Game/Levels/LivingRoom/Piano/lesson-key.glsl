//: color _ActiveColor = 1 1 1 1
//: color _BackgroundColor = 0 0 0 0
//: float _Progress = 0

// A piano key that shows how long it is still to be held. What has no colour stays as it was painted.
void surface(inout Surface s, vec3 place)
{
    float reach = s.albedo.g < 0.3 ? 3.43 : 5.52;      // a little beyond its front end
    vec4 light = vGrain.z > reach - 2.0 * reach * _Progress ? _ActiveColor : _BackgroundColor;
    s.albedo = mix(s.albedo, light.rgb, light.a);
    s.glow = 0.6 * light.a;
}
