// One map holds the whole room, coarse, and a sharp piece for each view. The same map is read in two ways.
uniform highp sampler2DShadow uShadowTest;   // compares and smooths
uniform highp sampler2D uShadowDepth;

// Units from the light, and how much the map's depth changes a unit from there.
float fromLight(float z, float deep) { return uLamp.w > 0.0 ? uLamp.w / (uLamp.w - z * (uLamp.w - 1.0)) : z * deep; }
float depthPerUnit(float away, float deep) { return uLamp.w > 0.0 ? uLamp.w / ((uLamp.w - 1.0) * away * away) : 1.0 / deep; }

const int SOFT_TAPS = 14, FIRST = 7;
const mat2 TURN = mat2(-0.7374, -0.6755, 0.6755, -0.7374);     // 2.4 radians: looks spread like a sunflower's seeds

// place = rectangle in the map; size = units across and deep.
float lit(vec3 q, vec4 place, vec2 size, float turn)
{
    if (uSunColor.w < 0.0) return 1.0;
    if (uSunColor.w < 0.5) return texture(uShadowTest, vec3(place.xy + q.xy * place.zw, q.z));
    vec2 texel = 1.0 / vec2(textureSize(uShadowDepth, 0));
#ifdef HAIR
    // Between hairs nobody sees how soft an edge is, and there are many layers of them.
    return texture(uShadowTest, vec3(place.xy + q.xy * place.zw + texel * 1.5 * vec2(cos(turn), sin(turn)), q.z));
#else
    float least = texel.y / place.w * 1.3, own = fromLight(q.z, size.y), slope = depthPerUnit(own, size.y);
    float across = uLamp.w > 0.0 ? size.x * own : size.x, width = 0.5 * uSun.w / across;

    // How far away is what stands in the light? Far things have softer shadows. Most looks go near, where shadows are fine.
    float reach = max(width * 60.0, least * 2.0), nearest = 0.0, found = 0.0;
    int looks = uSunColor.w > 0.5 ? 8 : 0;      // hard shadows returned already, but some drivers work on; a loop of no steps ends that
    vec2 way = vec2(1.0, 0.0);
    for (int i = 0; i < looks; i++)
    {
        float share = (float(i) + 0.5) / 8.0, r = share * sqrt(share) * reach;
        float z = texture(uShadowDepth, place.xy + clamp(q.xy + r * way, 0.0, 1.0) * place.zw).r;
        way *= TURN;
        if (z < q.z - r * across * 0.5 * slope) { nearest += fromLight(z, size.y); found += 1.0; }
    }
    // No further than the looks went, or the edge would be cut off in steps.
    float spread = clamp((own - nearest / max(found, 1.0)) * width, least, min(4.0 / across, 0.8 * reach)), sum = 0.0, all = 0.0;
    // Turned only a little from pixel to pixel: it hides the steps, and more would show as grain.
    way = vec2(cos(turn * 0.15), sin(turn * 0.15));
    // From the rim inwards: where the first looks agree, so will the others.
    for (int i = found > 0.0 ? SOFT_TAPS : 0; i > 0; i--)
    {
        float r = sqrt((float(i) - 0.5) / float(SOFT_TAPS)) * spread;
        vec2 at = clamp(q.xy + r * way, 0.0, 1.0);
        way *= TURN;
        sum += texture(uShadowTest, vec3(place.xy + at * place.zw, q.z - r * across * 0.5 * slope));
        all += 1.0;
        if (i == SOFT_TAPS - FIRST + 1 && (sum == 0.0 || sum == all)) break;
    }
    return all > 0.0 ? sum / all : 1.0;
#endif
}

vec3 shadowPlace(mat4 shadow, vec3 p) { vec4 q = shadow * vec4(p, 1.0); return q.xyz / q.w * 0.5 + 0.5; }

vec3 towardsSun(vec3 p) { return uLamp.w > 0.0 ? normalize(uLamp.xyz - p) : uSun.xyz; }

uniform sampler2D uOpen;       // what open.glsl found out

// 1 in the light, 0 in shadow.
float sunlight(vec3 p, vec3 normal)
{
#ifdef SOLID
    // Only edges need a look as fine as the picture.
    vec2 known = texture(uOpen, gl_FragCoord.xy * uTexel.xy).ba;
    if (known.y < 0.1) return known.x;
#endif
    float turn = grain(gl_FragCoord.xy) * 2.0 * PI, cone = 1.0;
    vec3 toLight = towardsSun(p), q = vec3(0.0);
    vec4 place = uNearShadowPlace;
    vec2 size = uNearShadowSize.xy;
    if (place.z > 0.0) q = shadowPlace(uNearShadow, p + normal * size.x * uNearShadowSize.z + toLight * 0.03);
    vec2 inside = min(q.xy, 1.0 - q.xy);
    // The two pieces meet in a grainy seam instead of a line.
    if (min(inside.x, inside.y) < 0.02 + 0.05 * grain(gl_FragCoord.yx + 7.0) || q.z <= 0.0 || q.z >= 1.0)
    {
        float texels = uRoomShadowSize.x * uRoomShadowSize.z * (uLamp.w > 0.0 ? distance(p, uLamp.xyz) : 1.0);
        q = shadowPlace(uRoomShadow, p + normal * texels + toLight * 0.06);
        if (any(lessThan(q, vec3(0.0))) || any(greaterThan(q, vec3(1.0)))) return uLamp.w > 0.0 ? 0.0 : 1.0;
        if (uLamp.w > 0.0) cone = smoothstep(1.0, 0.7, length(q.xy * 2.0 - 1.0));      // a lamp's light ends softly and round
        place = vec4(0.0, 0.0, 0.5, 1.0);
        size = uRoomShadowSize.xy;
    }
    return cone <= 0.0 ? 0.0 : cone * lit(q, place, size, turn);
}
