// Darkens the screen but for a round hole with a soft edge.
varying vec4 v_color;
uniform vec2 position;    // of the hole's centre, in screen pixels
uniform float lightSize;  // its radius, in screen pixels

void main() {
    float edge = max(lightSize * 0.06, 1.0);
    float dark = smoothstep(lightSize - edge, lightSize + edge, distance(gl_FragCoord.xy, position));
    gl_FragColor = v_color * dark;
}
