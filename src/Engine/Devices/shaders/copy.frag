#version 330 core
out vec4 oColour;
uniform sampler2D uPicture;

void main() {
    oColour = texelFetch(uPicture, ivec2(gl_FragCoord.xy), 0);
}
