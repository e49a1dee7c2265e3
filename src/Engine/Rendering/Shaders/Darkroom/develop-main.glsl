
void main()
{
    vec3 c = filtered(vUv);
    oColor = vec4(uMode.x > 0.5 ? 1.0 - c : c, 1.0);
}
