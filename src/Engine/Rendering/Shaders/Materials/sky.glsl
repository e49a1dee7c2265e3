//: color _Top = 0.55 0.75 0.92 1
//: color _Horizon = 0.98 0.90 0.78 1
//: color _Ground = 0.72 0.66 0.52 1
//: float _Clouds = 0.6
//: float _Light = 1.6

vec3 sky(vec3 d)
{
    vec3 c = mix(_Horizon.rgb, _Top.rgb, smoothstep(-0.02, 0.32, d.y));
    c = mix(c, _Ground.rgb, smoothstep(0.0, -0.08, d.y));
    if (d.y > 0.02)
    {
        vec3 p = vec3(d.xz / (d.y + 0.15) * 1.6, uClock.x * 0.01);
        float cloud = noise(p) * 0.6 + noise(p * 2.3 + 5.0) * 0.3 + noise(p * 5.1) * 0.1;
        c = mix(c, vec3(1.0, 0.96, 0.90), smoothstep(0.52, 0.72, cloud) * _Clouds * smoothstep(0.02, 0.2, d.y));
    }
    float sun = max(dot(d, uSun.xyz), 0.0);
    return (c + uSunColor.rgb * (0.06 * pow(sun, 24.0) + 0.6 * smoothstep(0.9985, 0.9992, sun))) * _Light;
}
