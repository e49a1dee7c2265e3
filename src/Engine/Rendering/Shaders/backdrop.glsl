// What shows where nothing stands. The sky's own function comes between this and its main program.
in vec2 vUv;
out vec4 oColor;

vec3 direction()
{
    vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0) + vec3(1e-4), uAhead.xyz)), up = cross(uAhead.xyz, right);
    vec2 p = (vUv * 2.0 - 1.0) * uLens.zw;
    return normalize(uAhead.xyz + right * p.x + up * p.y);
}
