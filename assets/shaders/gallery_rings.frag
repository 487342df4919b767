// Rings that run outwards from the node's middle.
uniform vec2 u_resolution;
uniform vec2 center;
uniform float u_time;

void main() {
    float way = length(gl_FragCoord.xy - center) / u_resolution.y;
    float ring = 0.5 + 0.5 * cos(way * 20.0 - u_time * 4.0);
    gl_FragColor = vec4(mix(vec3(0.37, 0.24, 0.42), vec3(1.0, 0.79, 0.25), ring), 1.0);
}
