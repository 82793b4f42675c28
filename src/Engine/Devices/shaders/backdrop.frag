#version 330 core
out vec4 oColour;
#include "backdrop.glsl"

void main() {
    oColour = vec4(backdrop(gl_FragCoord.xy), 1);
}
