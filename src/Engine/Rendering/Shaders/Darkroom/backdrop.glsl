// What shows where nothing stands. The sky's own function comes between this and its main program.
in vec2 vUv;
out vec4 oColor;
