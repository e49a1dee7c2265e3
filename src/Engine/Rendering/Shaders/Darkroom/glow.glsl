// Gathers and spreads what is brighter than paper.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehind;
uniform vec4 uSpread;   // step, how much light is left out

void main()
{
    vec2 border = 2.0 * uTexel.xy / uRect.zw;
    vec3 sum = vec3(0.0);
    float all = 0.0;
    for (int i = -6; i <= 6; i++)
    {
        float k = exp(-float(i * i) / 14.0);
        vec2 uv = clamp(vUv + uSpread.xy * float(i), border, 1.0 - border);
        sum += max(unkeep(texture(uBehind, uRect.xy + uv * uRect.zw).rgb) - uSpread.z, 0.0) * k;
        all += k;
    }
    oColor = vec4(keep(sum / all), 1.0);
}
