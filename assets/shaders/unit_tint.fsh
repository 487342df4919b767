// Mixes a colour into a picture; its alpha says how much. What is dark stays dark, so that the lines keep.
varying vec2 v_texCoord;
varying vec4 v_color;
uniform sampler2D u_texture;
uniform vec4 u_mix_color;

void main() {
    vec4 own = texture2D(u_texture, v_texCoord);
    float light = min(1.4 * dot(own.rgb, vec3(0.3, 0.59, 0.11)), own.a);
    gl_FragColor = vec4(mix(own.rgb, u_mix_color.rgb * light, u_mix_color.a), own.a) * v_color;
}
