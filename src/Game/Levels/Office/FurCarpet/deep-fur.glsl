//: color _Color = 1 1 1 1
//: float _Alpha = 1
//: cut-by _Alpha
//: vec4 _Parts1 = 0 0 0 0
//: vec4 _Parts2 = 0 0 0 0
//: vec4 _Parts3 = 0 0 0 0
//: vec4 _Parts4 = 0 0 0 0
//: vec4 _Parts5 = 0 0 0 0
//: vec4 _Parts6 = 0 0 0 0

// Fur in which one could get lost: it bends aside around who and what is in it, and before them, wherever one looks from.
bool bendsAside(vec4 who, vec3 place, float ragged)
{
    if (who.w <= 0.0 || place.y < who.y - 0.5) return false;
    vec3 off = place - who.xyz, way = uEye.xyz - who.xyz;
    return length(off - way * clamp(dot(off, way) / dot(way, way), 0.0, 1.0)) < who.w * ragged;
}

void surface(inout Surface s, vec3 place)
{
    if (isHole(_Alpha)) discard;
    s.albedo *= _Color.rgb;
#ifdef HAIR
    float ragged = 0.85 + 0.3 * noise(vGrain * 2.5);
    if (bendsAside(_Parts1, place, ragged) || bendsAside(_Parts2, place, ragged) || bendsAside(_Parts3, place, ragged)
        || bendsAside(_Parts4, place, ragged) || bendsAside(_Parts5, place, ragged) || bendsAside(_Parts6, place, ragged)) discard;
#endif
}
