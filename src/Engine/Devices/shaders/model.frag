#version 330 core
// What only few models need is a word of its own (CHANGING, FADING): a processor that draws works out every branch for every pixel.
// Such machines draw with plain.frag where they can.
in vec4 vColour;
flat in vec4 vFlash;
flat in float vOpacity;
#ifndef OUTLINE
in vec3 vShadow;
in vec3 vNormal;
in vec3 vSurface;
flat in uint vLamps;
#include "clay.glsl"
#endif
in vec3 vPlace;
#ifdef FADING
#include "mist.glsl"
#endif
#ifdef CHANGING
#include "changing.glsl"
#endif
out vec4 oColour;
#ifdef OUTLINE
uniform vec4 uLine; // a colour in place of the model's own, as far as its alpha says
#endif

#ifndef OUTLINE
uniform sampler2DShadow uShadow;
uniform vec2 uShadowSoftness; // strength, radius in texture units

float sunlight() {
    if (uShadowSoftness.x <= 0.0 || any(greaterThan(abs(vShadow - 0.5), vec3(0.5)))) return 1.0;
    float r = uShadowSoftness.y, depth = vShadow.z - 0.0008;
    // Each tap is already a soft square of four; a spiral of eight hides the squares.
    float light = texture(uShadow, vec3(vShadow.xy + vec2(0.70, -0.44) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(0.40, 0.53) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(-0.23, 0.87) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(-0.46, -0.85) * r, depth));
    light *= 0.25;
    // Where the outer four agree there is no edge, and nothing to soften.
    // A loop, as a processor that draws takes both ways of an if.
    vec2 inner = vec2(0.38, 0.10) * r;
    float more = 0.0;
    int first = light > 0.001 && light < 0.999 ? 0 : 4;
    for (int i = first; i < 4; i++) {
        more += texture(uShadow, vec3(vShadow.xy + inner, depth));
        inner = vec2(-inner.y, inner.x);
    }
    if (first == 0) light = light * 0.5 + more * 0.125;
    return mix(1.0, light, uShadowSoftness.x);
}
#endif

void main() {
#ifdef OUTLINE
    vec3 colour = mix(vColour.rgb, uLine.rgb, uLine.a);
#else
    vec3 normal = normalize(vNormal);
    float lit = turned(normal);
    if (lit > 0.0) lit *= sunlight();
    vec3 colour = clay(vPlace, normal, vColour, vSurface, lit, lampsAt(vPlace, normal, vColour.a, vLamps));
#endif
#ifdef CHANGING
    colour = changed(colour);
#endif
    colour = mix(colour, vFlash.rgb, vFlash.a);
#ifdef FADING
    colour = misty(colour, vPlace, gl_FragCoord.xy);
#endif
    oColour = vec4(colour * vOpacity, vOpacity);
}
