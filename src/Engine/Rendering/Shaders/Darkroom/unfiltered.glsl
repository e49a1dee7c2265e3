vec3 filtered(vec2 uv) { return picture(uv); }
