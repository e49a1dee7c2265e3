//: color _Color = 1 1 1 1
//: color _ShellColor = 1 1 1 1
//: color _BodyColor = 1 1 1 0
//: color _LegColor = 1 1 1 0
//: color _JointColor = 1 1 1 0
//: float _ShellLength = 0.15
//: float _Density = 100
//: float _Thickness = 1
//: float _Curvature = 1
//: float _DisplacementStrength = 0.1
//: float _NoiseMin = 0
//: float _NoiseMax = 1
//: float _ShellDistanceAttenuation = 1
//: float _BurnAmount = 0
//: float _CanBurn = 1
//: worn-by _BurnAmount
//: is fur

// For things that say themselves how they are furred: all of them is, also where their model has no hair.
void surface(inout Surface s, vec3 place)
{
#ifdef HAIR
    vec3 dyed = _ShellColor.rgb;
#else
    vec3 dyed = _Color.rgb;
#endif
    // A ball of one piece carries three colours: red paint says body, green leg, blue joint.
    float mixed = max(_BodyColor.a, max(_LegColor.a, _JointColor.a));
    s.albedo = mixed > 0.0 ? _BodyColor.rgb * s.albedo.r + _LegColor.rgb * s.albedo.g + _JointColor.rgb * s.albedo.b : s.albedo * dyed;
#ifdef WORN
    scorch(s, _BurnAmount * _CanBurn, vGrain);
#endif
}
