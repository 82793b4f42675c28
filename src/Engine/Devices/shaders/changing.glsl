// A model that dissolves or is being filled.
in vec3 vRest;
flat in float vDissolve;
flat in float vFilledTo;
#include "dissolve.glsl"

vec3 changed(vec3 colour) {
    float ember = vDissolve > 0.0 ? dissolve(vRest, vDissolve) : 0.0;
    if (vRest.y > vFilledTo) {
        // Empty: a plum shape with a hint of its form, bright where the filling stands.
        float form = dot(colour, vec3(0.3, 0.5, 0.2));
        colour = mix(vec3(0.20, 0.13, 0.31) + form * 0.12, vec3(1.0, 0.96, 0.75), smoothstep(0.03, 0.0, vRest.y - vFilledTo));
    }
    return mix(colour, vec3(1.0, 0.78, 0.35), ember);
}
