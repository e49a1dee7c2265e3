// Depth of field: what is far away spreads over its neighbours, but never over what is sharp before it.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehind, uBehindDepth;
uniform vec4 uFocus;    // sharp up to here, the most blur in pixels

const int TAPS = 20;

float blur(vec2 uv)
{
    float away = ahead(texture(uBehindDepth, uv).r);
    return max(away - uFocus.x, 0.0) / away * uFocus.y;
}

void main()
{
    vec2 uv = uRect.xy + vUv * uRect.zw, low = uRect.xy + uTexel.xy, high = uRect.xy + uRect.zw - uTexel.xy;
    float own = blur(uv), all = 1.0;
    vec3 sum = unkeep(texture(uBehind, uv).rgb);
    int taps = own > 0.3 ? TAPS : 0;
    for (int i = 0; i < taps; i++)
    {
        float r = sqrt((float(i) + 0.5) / float(TAPS)) * own, a = float(i) * 2.4;
        vec2 at = clamp(uv + uTexel.xy * r * vec2(cos(a), sin(a)), low, high);
        float k = smoothstep(r - 1.0, r + 0.5, blur(at));
        sum += unkeep(texture(uBehind, at).rgb) * k;
        all += k;
    }
    oColor = vec4(keep(sum / all), 1.0);
}
