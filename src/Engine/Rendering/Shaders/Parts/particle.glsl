// Particles face the eye. Their shapes are drawn, not read from pictures.
SHARED vec2 vUv;
SHARED vec3 vPlace;
SHARED vec4 vColor;
SHARED float vShape, vSize;

#ifdef VERTEX
layout(location = 0) in vec4 aPlace;    // w = size
layout(location = 1) in vec4 aShape;    // turn, shape, glow
layout(location = 2) in vec4 aColor;

void main()
{
    vec2 corner = vec2(float(gl_VertexID & 1), float(gl_VertexID >> 1)) * 2.0 - 1.0;
    vec3 towards = normalize(mix(uEye.xyz - aPlace.xyz, -uAhead.xyz, uAhead.w));
    vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0) + vec3(1e-4), -towards)), up = cross(-towards, right);
    float c = cos(aShape.x), s = sin(aShape.x);
    vec2 turned = vec2(corner.x * c - corner.y * s, corner.x * s + corner.y * c);
    vPlace = aPlace.xyz + (right * turned.x + up * turned.y) * aPlace.w * 0.5;
    vUv = corner;
    vColor = aColor;
    vShape = aShape.y + aShape.z * 0.5;
    vSize = aPlace.w;
    gl_Position = uViewProjection * vec4(vPlace, 1.0);
}
#endif

#ifdef FRAGMENT
out vec4 oColor;

float heart(vec2 p) { p = vec2(abs(p.x) * 1.15, p.y * 1.1 + 0.15); float k = p.y - sqrt(p.x) * 0.55; return sqrt(p.x * p.x + k * k) - 0.68; }
float star(vec2 p) { float a = atan(p.x, p.y); return length(p) - 0.62 - 0.26 * cos(a * 5.0); }

float stroke(vec2 p, vec2 a, vec2 b, float width) { vec2 way = b - a; return length(p - a - way * clamp(dot(p - a, way) / dot(way, way), 0.0, 1.0)) - width; }
float note(vec2 p) { return min(length((p - vec2(-0.2, -0.5)) * vec2(0.85, 1.15)) - 0.3, min(stroke(p, vec2(0.04, -0.45), vec2(0.04, 0.7), 0.08), stroke(p, vec2(0.04, 0.68), vec2(0.5, 0.36), 0.11))); }
float snore(vec2 p) { return min(min(stroke(p, vec2(-0.5, 0.6), vec2(0.5, 0.6), 0.14), stroke(p, vec2(0.5, 0.6), vec2(-0.5, -0.6), 0.14)), stroke(p, vec2(-0.5, -0.6), vec2(0.5, -0.6), 0.14)); }

void main()
{
    int shape = int(floor(vShape + 0.01));
    float d = length(vUv), cover = 0.0, soft = fwidth(d) + 0.02;
    if (shape == 0) cover = pow(max(1.0 - d, 0.0), 1.5);                                    // Puff
    else if (shape == 1) cover = smoothstep(0.95, 0.95 - soft, d);                          // Dot
    else if (shape == 2) cover = smoothstep(soft, 0.0, abs(d - 0.82) - 0.08) + 0.10 * smoothstep(0.9, 0.8, d) + 0.7 * smoothstep(0.2, 0.1, length(vUv - vec2(-0.35, 0.4)));    // Bubble
    else if (shape == 3) cover = smoothstep(soft, 0.0, heart(vUv));
    else if (shape == 4) cover = smoothstep(soft, 0.0, star(vUv));
    else if (shape == 5) cover = clamp(0.08 / (abs(vUv.x * vUv.y) * 8.0 + 0.08) * (1.0 - d), 0.0, 1.0);     // Spark
    else if (shape == 6) cover = smoothstep(soft, 0.0, note(vUv));
    else if (shape == 7) cover = smoothstep(soft, 0.0, snore(vUv));
    else cover = smoothstep(0.045, 0.0, abs(vUv.x)) * (1.0 - vUv.y * vUv.y);                // Streak
    float own = dot(uAhead.xyz, vPlace - uEye.xyz);
    float a = vColor.a * min(cover, 1.0) * clamp((distanceBehind(gl_FragCoord.xy * uTexel.xy) - own) / max(vSize * 0.3, 0.02), 0.0, 1.0);
    a *= smoothstep(1.0, 4.0, own);     // a mote of dust right before the lens would be as large as a plate
    if (a < 0.004) discard;
    vec3 paint = linear(vColor).rgb, light = uAbove.rgb + uWindowColor.rgb * 0.4 + uSunColor.rgb * 0.3;
    vec3 c = fract(vShape + 0.01) > 0.25 ? paint * 2.2 : paint * light;
    oColor = vec4((uTexel.z < 0.5 ? keep(fogged(c, vPlace)) : vColor.rgb) * a, a);
}
#endif
