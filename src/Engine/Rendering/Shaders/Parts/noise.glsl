uniform highp sampler3D uNoise;

float hash(ivec3 p)
{
    uint h = uint(p.x * 374761393 + p.y * 668265263 + p.z * 1274126177);
    h = (h ^ (h >> 13)) * 1274126177u;
    return float(h ^ (h >> 16)) / 4294967295.0;
}

// Smooth noise, one cell a unit. The slight slant keeps its repetitions, every 64, from lining up.
float noise(vec3 p)
{
    p.x += p.y * 0.11 + p.z * 0.13;
    vec3 cell = floor(p), f = p - cell;
    return texture(uNoise, (cell + f * f * (3.0 - 2.0 * f) + 0.5) / 64.0).r;
}
