// Threads: each piece a strip that turns towards the eye and looks round. Never thinner than a pixel: it fades instead.
SHARED vec3 vPlace, vAlong;
SHARED vec4 vColor;
SHARED float vSide;

#ifdef VERTEX
layout(location = 0) in vec4 aFrom;     // w = width, negative for threads without a shadow
layout(location = 1) in vec4 aTo;
layout(location = 2) in vec4 aFromColor;
layout(location = 3) in vec4 aToColor;

void main()
{
    float end = float(gl_VertexID >> 1);
    vSide = float(gl_VertexID & 1) * 2.0 - 1.0;
    vec3 p = mix(aFrom.xyz, aTo.xyz, end);
    float own = abs(aFrom.w), away = (uViewProjection * vec4(p, 1.0)).w, width = max(own, uEye.w * away * 1.2);
    vAlong = normalize(aTo.xyz - aFrom.xyz + vec3(1e-6));
    vec3 across = normalize(cross(vAlong, mix(uEye.xyz - p, -uAhead.xyz, uAhead.w)) + vec3(1e-6));
    vPlace = p + vAlong * (end * 2.0 - 1.0) * width * 0.25;     // neighbours overlap a little, so that bends show no gap
    vColor = mix(aFromColor, aToColor, end);
    vColor.a *= clamp(own / width, 0.25, 1.0);
    gl_Position = uViewProjection * vec4(vPlace + across * 0.5 * vSide * width, 1.0);
#ifdef DEPTH
    if (aFrom.w < 0.0) gl_Position = vec4(0.0);
#endif
}
#endif

#ifdef FRAGMENT
#ifdef DEPTH
void main() { }
#else
out vec4 oColor;

void main()
{
    vec3 eye = normalize(towardsEye(vPlace)), across = normalize(cross(vAlong, eye) + vec3(1e-6));
    vec3 normal = normalize(across * vSide + eye * sqrt(max(0.0, 1.0 - vSide * vSide * 0.9)));
    Surface s = finished(THREAD, linear(vColor).rgb, vPlace, normal, vec3(0.1), vec3(0.1));
    vec3 c = uTexel.z < 0.5 ? keep(shade(s, vPlace, 1.0, sunlight(vPlace, normal))) : vColor.rgb;
    oColor = vec4(c * vColor.a, vColor.a);
}
#endif
#endif
