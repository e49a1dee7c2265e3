// Depth of field: what is far away spreads over its neighbours, but never over what is sharp before it.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehind, uBehindDepth;
uniform vec4 uFocus;    // sharp up to here, the most blur in pixels

const int TAPS = 20;

float away(vec2 uv)
{
    float z = texture(uBehindDepth, uv).r;
    return uAhead.w > 0.5 ? mix(uLens.x, uLens.y, z) : uLens.x * uLens.y / (uLens.y - z * (uLens.y - uLens.x));
}
float blur(float d) { return max(d - uFocus.x, 0.0) / d * uFocus.y; }

void main()
{
    vec2 uv = uRect.xy + vUv * uRect.zw, low = uRect.xy + uTexel.xy, high = uRect.xy + uRect.zw - uTexel.xy;
    float own = blur(away(uv)), all = 1.0;
    vec3 sum = unkeep(texture(uBehind, uv).rgb);
    int taps = own > 0.3 ? TAPS : 0;
    for (int i = 0; i < taps; i++)
    {
        float r = sqrt((float(i) + 0.5) / float(TAPS)) * own, a = float(i) * 2.4;
        vec2 at = clamp(uv + uTexel.xy * r * vec2(cos(a), sin(a)), low, high);
        float k = smoothstep(r - 1.0, r + 0.5, blur(away(at)));
        sum += unkeep(texture(uBehind, at).rgb) * k;
        all += k;
    }
    oColor = vec4(keep(sum / all), 1.0);
}
