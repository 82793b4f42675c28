#version 330 core
out vec4 oColour;
uniform sampler2D uPicture;
uniform vec2 uPixel;

void main() {
    oColour = texture(uPicture, gl_FragCoord.xy * uPixel);
}
