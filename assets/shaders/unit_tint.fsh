// Mixes a colour into a picture; its alpha says how much.
varying vec2 v_texCoord;
varying vec4 v_color;
uniform sampler2D u_texture;
uniform vec4 u_mix_color;

void main() {
    vec4 own = texture2D(u_texture, v_texCoord);
    gl_FragColor = vec4(mix(own.rgb, u_mix_color.rgb * own.a, u_mix_color.a), own.a) * v_color;
}
