//: vec4 _Dye1 = 1 1 1 1
//: vec4 _Dye2 = 1 1 1 1
//: vec4 _Dye3 = 1 1 1 1
//: vec4 _Shade = 0.227 0.141 0.220 1
//: vec4 _Growth = 0 0 0 0
//: float _BurnAmount = 0
//: float _CanBurn = 1
//: float _Alpha = 1
//: cut-by _Alpha
//: worn-by _BurnAmount _Alpha
//: is dyed

// Fur of three dyes: its paint says how much of each. Dyes are given as people write colours, and mixed as such.
// _Growth: by how much of itself each dye's hair grows; w = the length that stays as it is.
void surface(inout Surface s, vec3 place)
{
#ifdef WORN
    if (isHole(_Alpha)) discard;
    scorch(s, _BurnAmount * _CanBurn, vGrain);
#endif
}
