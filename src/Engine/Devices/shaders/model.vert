#version 330 core
// One instance of a baked model. With SKINNED its bones come from the palette, with OUTLINE it is swollen by some pixels.
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec4 aColour;   // r, g, b, occlusion
layout(location = 3) in vec4 aSurface;  // gloss, glow, metal
layout(location = 4) in uvec4 aBones;
layout(location = 5) in vec4 aWeights;
layout(location = 6) in vec4 iX;
layout(location = 7) in vec4 iY;
layout(location = 8) in vec4 iZ;
layout(location = 9) in vec4 iTint;
layout(location = 10) in vec4 iFlash;
layout(location = 11) in vec2 iDissolveBone;
layout(location = 12) in float iFilledTo;
layout(location = 13) in uint iLamps;

uniform mat4 uToClip;
uniform samplerBuffer uBones;

#ifdef CHANGING
out vec3 vRest;
flat out float vDissolve;
#endif
#ifndef DEPTH
uniform mat4 uToShadow;
uniform vec3 uSwell; // in the picture, and how far behind the model
uniform float uShadowLift;
out vec4 vColour;
out vec3 vPlace;
out vec3 vNormal;
out vec3 vSurface;
out vec3 vShaded;
out vec3 vShadow;
flat out vec4 vFlash;
flat out float vOpacity;
flat out uint vLamps;
#ifdef CHANGING
flat out float vFilledTo;
#endif
#include "clay.glsl"
#ifdef PLAIN
out vec4 vPaint;
out vec3 vShade;
uniform vec2 uShadowSoftness; // strength, radius in texture units
#ifdef OUTLINE
uniform vec4 uLine; // a colour in place of the model's own, as far as its alpha says
#endif
#endif
#endif

void main() {
    vec4 place = vec4(aPosition, 1);
    vec3 normal = aNormal;
#ifdef SKINNED
    vec4 x = vec4(0), y = vec4(0), z = vec4(0);
    int first = int(iDissolveBone.y);
    for (int i = 0; i < 4; i++) {
        if (aWeights[i] <= 0.0) continue;
        int at = (first + int(aBones[i])) * 3;
        x += texelFetch(uBones, at) * aWeights[i];
        y += texelFetch(uBones, at + 1) * aWeights[i];
        z += texelFetch(uBones, at + 2) * aWeights[i];
    }
    place = vec4(dot(x, place), dot(y, place), dot(z, place), 1);
    normal = vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal));
#endif
    vec4 world = vec4(dot(iX, place), dot(iY, place), dot(iZ, place), 1);
    gl_Position = uToClip * world;
#ifdef CHANGING
    vRest = aPosition;
    vDissolve = iDissolveBone.x;
#endif
#ifndef DEPTH
    // Undoes uneven scale, so that flattened things keep their light.
    normal /= iX.xyz * iX.xyz + iY.xyz * iY.xyz + iZ.xyz * iZ.xyz + vec3(1e-8);
    vNormal = normalize(vec3(dot(iX.xyz, normal), dot(iY.xyz, normal), dot(iZ.xyz, normal)));
    vPlace = world.xyz;
    // From screen colour to light, by a curve that costs less than a power.
    vec3 tinted = aColour.rgb * iTint.rgb;
    vColour = vec4(tinted * (tinted * (tinted * 0.3053 + 0.6822) + 0.0125), aColour.a);
    vSurface = aSurface.xyz;
    vFlash = iFlash;
    vOpacity = iTint.a;
    vLamps = iLamps;
#ifdef CHANGING
    vFilledTo = iFilledTo;
#endif
    // Looked up a little above the skin, or round things would throw shadows on themselves in steps.
    vShadow = (uToShadow * (world + vec4(vNormal * uShadowLift, 0))).xyz * 0.5 + 0.5;
#ifdef OUTLINE
    vec2 away = (uToClip * vec4(vNormal, 0)).xy;
    float length2 = dot(away, away);
    if (length2 > 1e-10) gl_Position.xy += away * inversesqrt(length2) * uSwell.xy * gl_Position.w;
    gl_Position.z += uSwell.z * gl_Position.w;
    vColour.rgb = toScreen(vColour.rgb * vec3(0.16, 0.10, 0.20) + vec3(0.010, 0.004, 0.022));
#endif
#ifdef PLAIN
#ifdef OUTLINE
    vPaint.rgb = mix(mix(vColour.rgb, uLine.rgb, uLine.a), vFlash.rgb, vFlash.a);
#else
    vec3 lamplight = lampsAt(vPlace, vNormal, vColour.a, vLamps);
    vPaint.rgb = mix(clay(vPlace, vNormal, vColour, vSurface, turned(vNormal), lamplight), vFlash.rgb, vFlash.a);
#ifdef SHADED
    vShade = mix(clay(vPlace, vNormal, vColour, vSurface, 0.0, lamplight), vFlash.rgb, vFlash.a);
    vShade = mix(vPaint.rgb, vShade, uShadowSoftness.x);
#endif
#endif
    vPaint.a = vOpacity;
    vShadow.z -= 0.0008;
#endif
#endif
}
