// Smooths the grain of open.glsl, not across edges, and marks where the sun's edges are.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehind;
uniform vec4 uStep;

void main()
{
    vec2 uv = uRect.xy + vUv * uRect.zw, low = uRect.xy + uTexel.xy, high = uRect.xy + uRect.zw - uTexel.xy;
    vec4 own = texture(uBehind, uv);
    vec2 sum = own.rb, all = vec2(1.0);
    float edge = own.a, least = own.b, most = own.b;
    for (int i = -3; i <= 3; i++)
    {
        if (i == 0) continue;
        vec4 c = texture(uBehind, clamp(uv + uStep.xy * float(i), low, high));
        vec2 k = max(0.0, 1.0 - abs(c.g - own.g) * 120.0) * vec2(1.0, max(0.0, 1.0 - abs(c.b - own.b) * 5.0));
        sum += c.rb * k;
        all += k;
        if (abs(i) > 1) continue;
        edge = max(edge, c.a);
        least = min(least, c.b);
        most = max(most, c.b);
    }
    oColor = vec4(sum.x / all.x, own.g, sum.y / all.y, max(edge, smoothstep(0.2, 0.35, most - least)));
}
