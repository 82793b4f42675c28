#version 330 core
#ifdef CHANGING
in vec3 vRest;
flat in float vDissolve;
#include "dissolve.glsl"
#endif

void main() {
#ifdef CHANGING
    if (vDissolve > 0.0) dissolve(vRest, vDissolve);
#endif
}
