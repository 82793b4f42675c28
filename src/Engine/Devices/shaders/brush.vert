#version 330 core
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec2 aPlace;
layout(location = 2) in float aExtra;
layout(location = 3) in vec4 aColour;
layout(location = 4) in uvec4 aStyle;
uniform mat4 uToClip;
out vec2 vPlace;
out vec4 vColour;
flat out float vExtra;
flat out int vShape;
flat out float vGlow;

void main() {
    vPlace = aPlace;
    vColour = aColour;
    vExtra = aExtra;
    vShape = int(aStyle.x);
    vGlow = float(aStyle.y) / 255.0;
    gl_Position = uToClip * vec4(aPosition, 1);
}
