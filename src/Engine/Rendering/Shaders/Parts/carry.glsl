uniform sampler2D uBehind, uBehindDepth;
out vec4 oColor;

// The light was found once a pixel. Where several surfaces share a pixel, the colour for this one may be next door:
// there, the distance goes on as this surface does.
vec4 carried()
{
    ivec2 low = ivec2(uRect.xy / uTexel.xy + 0.5), high = low + ivec2(uRect.zw / uTexel.xy + 0.5) - 1, at = ivec2(gl_FragCoord.xy), from = at;
    float z = gl_FragCoord.z, least = abs(texelFetch(uBehindDepth, at, 0).r - z);
    vec2 slope = vec2(dFdx(z), dFdy(z));
    int looks = least > 4e-7 ? 4 : 0;   // mostly the pixel's own colour is the right one
    for (int i = 0; i < looks; i++)
    {
        ivec2 aside = i < 2 ? ivec2(2 * i - 1, 0) : ivec2(0, 2 * i - 5), next = clamp(at + aside, low, high);
        float off = abs(texelFetch(uBehindDepth, next, 0).r - z - dot(slope, vec2(next - at)));
        if (off < least) { least = off; from = next; }
    }
    return texelFetch(uBehind, from, 0);
}
