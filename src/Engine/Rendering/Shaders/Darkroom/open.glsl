// How open is each place? Corners and places under things get less of the soft light. And how much sun gets there?
// Half as fine as the picture. Red: how open, green: how far away, blue: how sunny, alpha: whether an edge of the sun is near.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehindDepth;

const int TAPS = 8;

// Where the surface of a whole pixel is: between two pixels, place and distance would not belong together.
vec3 place(vec2 uv)
{
    vec2 low = floor(uRect.xy / uTexel.xy + 0.5), size = floor(uRect.zw / uTexel.xy + 0.5);
    vec2 pixel = clamp(floor(uv * size), vec2(0.0), size - 1.0);
    float d = ahead(texelFetch(uBehindDepth, ivec2(low + pixel), 0).r);
    return vec3(((pixel + 0.5) / size * 2.0 - 1.0) * uLens.zw * (uAhead.w > 0.5 ? 1.0 : d), d);
}

// How much of the half room above p is filled within this reach.
float filled(vec3 p, vec3 n, float reach, float turn)
{
    vec2 span = min(vec2(0.30), reach * 0.5 / (uLens.zw * (uAhead.w > 0.5 ? 1.0 : p.z)));
    float sum = 0.0;
    for (int i = 0; i < TAPS; i++)
    {
        float r = 0.06 + 0.94 * sqrt((float(i) + 0.5) / float(TAPS)), a = float(i) * 2.4 + turn;
        vec3 d = place(vUv + r * span * vec2(cos(a), sin(a))) - p;
        float l = length(d) + 1e-4;
        sum += max(0.0, dot(n, d) / l - 0.08) * max(0.0, 1.0 - l / reach);
    }
    return sum / float(TAPS);
}

// From the eye's directions to the room's.
vec3 inRoom(vec3 p) { return (sight(vec2(1.0, 0.5)) - uAhead.xyz) / uLens.z * p.x + (sight(vec2(0.5, 1.0)) - uAhead.xyz) / uLens.w * p.y + uAhead.xyz * p.z; }

// The flatter side tells the surface; the other may lie beyond an edge. At the picture's border one side ends where it begins.
vec3 flatter(vec3 a, vec3 b) { return dot(b, b) == 0.0 || (abs(a.z) < abs(b.z) && dot(a, a) > 0.0) ? a : b; }

void main()
{
    vec3 p = place(vUv);
    vec2 px = 2.0 * uTexel.xy / uRect.zw * clamp(p.z / 25.0, 1.0, 5.0);    // far off, distances are too coarse to compare neighbours
    if (p.z > uLens.y * 0.98) { oColor = vec4(1.0, 1.0, 1.0, 0.0); return; }
    vec3 r = place(vUv + vec2(px.x, 0.0)) - p, l = p - place(vUv - vec2(px.x, 0.0));
    vec3 u = place(vUv + vec2(0.0, px.y)) - p, d = p - place(vUv - vec2(0.0, px.y));
    vec3 n = normalize(cross(flatter(u, d), flatter(r, l)));
    if (dot(n, p) > 0.0) n = -n;
    float turn = grain(gl_FragCoord.xy) * 2.0 * PI;
    float closed = 2.6 * (filled(p, n, uAbove.w, turn) + filled(p, n, uBelow.w, turn + 1.0));
    oColor = vec4(clamp(pow(max(1.0 - closed, 0.02), 1.3), 0.05, 1.0), clamp(log2(p.z + 1.0) / 10.0, 0.0, 1.0), sunlight(inRoom(p) + uEye.xyz, inRoom(n)), 0.0);
}
