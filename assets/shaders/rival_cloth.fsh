// Teal cloth turns red, light and dark alike; all other colours stay.
varying vec2 v_texCoord;
varying vec4 v_color;
uniform sampler2D u_texture;

void main() {
    vec4 own = texture2D(u_texture, v_texCoord);
    float teal = max(min(own.g, own.b) - own.r, 0.0) * (1.0 - smoothstep(0.0, 0.04, own.b - own.g));
    gl_FragColor = vec4(own.rgb + teal * vec3(1.59, -0.75, -0.70), own.a) * v_color;
}
