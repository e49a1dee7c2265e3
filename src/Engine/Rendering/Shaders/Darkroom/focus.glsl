// Depth of field: what is not in focus spreads over its neighbours, but never over what is sharp before it.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehind, uBehindDepth;
uniform vec4 uFocus;    // distance, blur, widest in pixels

float away(vec2 uv)
{
    float z = texture(uBehindDepth, uv).r;
    return uAhead.w > 0.5 ? mix(uLens.x, uLens.y, z) : uLens.x * uLens.y / (uLens.y - z * (uLens.y - uLens.x));
}
float blur(float d) { return clamp(abs(d - uFocus.x) / d * uFocus.y, 0.0, uFocus.z); }

void main()
{
    vec2 uv = uRect.xy + vUv * uRect.zw, low = uRect.xy + uTexel.xy, high = uRect.xy + uRect.zw - uTexel.xy;
    float own = away(uv), ownBlur = blur(own), all = 1.0;
    vec3 sum = unkeep(texture(uBehind, uv).rgb);
    for (int i = 0; i < 48; i++)
    {
        float r = sqrt((float(i) + 0.5) / 48.0) * uFocus.z, a = float(i) * 2.4;
        vec2 at = clamp(uv + uTexel.xy * r * vec2(cos(a), sin(a)), low, high);
        float d = away(at), b = blur(d);
        if (d > own) b = min(b, ownBlur * 1.5);
        float k = smoothstep(r - 1.0, r + 0.5, b) / max(1.0, b * b * 0.2);
        sum += unkeep(texture(uBehind, at).rgb) * k;
        all += k;
    }
    oColor = vec4(keep(sum / all), 1.0);
}
