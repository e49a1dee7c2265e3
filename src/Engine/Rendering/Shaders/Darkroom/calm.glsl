// Smooths the grain of open.glsl, not across edges.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehind;
uniform vec4 uStep;

void main()
{
    vec2 uv = uRect.xy + vUv * uRect.zw, low = uRect.xy + uTexel.xy, high = uRect.xy + uRect.zw - uTexel.xy;
    vec2 own = texture(uBehind, uv).rg;
    float sum = own.r, all = 1.0;
    for (int i = -3; i <= 3; i++)
    {
        if (i == 0) continue;
        vec2 c = texture(uBehind, clamp(uv + uStep.xy * float(i), low, high)).rg;
        float k = max(0.0, 1.0 - abs(c.g - own.g) * 120.0);
        sum += c.r * k;
        all += k;
    }
    oColor = vec4(sum / all, own.g, 0.0, 1.0);
}
