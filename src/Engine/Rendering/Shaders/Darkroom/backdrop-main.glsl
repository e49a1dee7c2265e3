
void main() { oColor = vec4(keep(sky(normalize(sight(vUv)))), 1.0); }
