// Sun in dusty air: how much of the way to each place lies in the light. Half as fine as the picture.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehindDepth;

const int STEPS = 28;
const float FAR = 200.0;

void main()
{
    vec2 at = uRect.xy + vUv * uRect.zw;
    float away = min(ahead(texture(uBehindDepth, at).r), FAR);
    vec3 ray = sight(vUv) * away;
    float sum = 0.0, start = grain(gl_FragCoord.xy);
    for (int i = 0; i < STEPS; i++)
    {
        vec4 q = uRoomShadow * vec4(uEye.xyz + ray * (float(i) + start) / float(STEPS), 1.0);
        vec3 s = q.xyz / q.w * 0.5 + 0.5;
        if (all(greaterThan(s, vec3(0.0))) && all(lessThan(s, vec3(1.0)))) sum += texture(uShadowTest, vec3(s.x * 0.5, s.yz));
    }
    oColor = vec4(sum / float(STEPS) * away / FAR, clamp(log2(away + 1.0) / 10.0, 0.0, 1.0), 0.0, 1.0);
}
