#version 330 core
in vec3 vRest;
flat in float vDissolve;
#include "dissolve.glsl"

void main() {
    dissolve(vRest, vDissolve);
}
