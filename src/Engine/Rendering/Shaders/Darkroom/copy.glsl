// Carries a picture over as it is.
in vec2 vUv;
out vec4 oColor;
uniform sampler2D uBehind;

void main() { oColor = texture(uBehind, vUv); }
