// A glow: bright parts spread over their neighbours.
varying vec2 v_texCoord;
varying vec4 v_color;
uniform sampler2D u_texture;

const float kReach = 0.004;

void main() {
    vec4 own = texture2D(u_texture, v_texCoord);
    vec4 around = vec4(0.0);
    for (int x = -2; x <= 2; ++x)
        for (int y = -2; y <= 2; ++y) around += texture2D(u_texture, v_texCoord + vec2(x, y) * kReach);
    gl_FragColor = (own + around / 25.0 * 0.6) * v_color;
}
