
void main() { oColor = vec4(keep(sky(direction())), 1.0); }
