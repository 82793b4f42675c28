#version 330 core
// Soft clay in warm light: a key from the upper left, sky from above, violet from below, a bluish rim.
// What only few models need is a word of its own (CHANGING, FADING): a processor that draws works out every branch for every pixel.
in vec3 vPlace;
in vec3 vNormal;
in vec4 vColour;
in vec3 vSurface;
in vec3 vShadow;
flat in vec4 vFlash;
flat in float vOpacity;
#ifdef CHANGING
in vec3 vRest;
flat in float vDissolve;
flat in float vFilledTo;
#endif
#ifndef OUTLINE
flat in uint vLamps;
#endif
out vec4 oColour;

uniform sampler2DShadow uShadow;
uniform vec2 uShadowSoftness; // strength, radius in texture units
uniform vec3 uEye;
uniform vec3 uSun;
uniform vec3 uKey;
uniform vec3 uFillAbove;
uniform vec3 uFillBelow;
uniform vec3 uRim;
uniform vec4 uFade; // centre x, z, start, end
uniform vec4 uLamps[8]; // place, radius
uniform vec3 uLampStrengths[8];
#ifdef FADING
#include "backdrop.glsl"
#endif
#ifdef CHANGING
#include "dissolve.glsl"
#endif

vec3 toScreen(vec3 light) {
    return pow(max(light, vec3(0)), vec3(1.0 / 2.2));
}

float sunlight() {
    if (uShadowSoftness.x <= 0.0 || any(greaterThan(abs(vShadow - 0.5), vec3(0.5)))) return 1.0;
    float r = uShadowSoftness.y, depth = vShadow.z - 0.0008;
#ifdef CRISP
    float light = texture(uShadow, vec3(vShadow.xy, depth));
#else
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
#endif
    return mix(1.0, light, uShadowSoftness.x);
}

void main() {
#ifdef CHANGING
    float ember = vDissolve > 0.0 ? dissolve(vRest, vDissolve) : 0.0;
#endif
    vec3 base = vColour.rgb;
#ifdef OUTLINE
    vec3 colour = toScreen(base * vec3(0.16, 0.10, 0.20) + vec3(0.010, 0.004, 0.022));
#else
    float gloss = vSurface.x, glow = vSurface.y, metal = vSurface.z, open = vColour.a;
    vec3 normal = normalize(vNormal), view = normalize(uEye - vPlace);
    float facing = dot(normal, uSun), grazing = 1.0 - max(dot(normal, view), 0.0);
    float lit = smoothstep(-0.22, 0.62, facing);
    if (lit > 0.0) lit *= sunlight();

    vec3 fill = mix(uFillBelow, uFillAbove, normal.y * 0.5 + 0.5);
    // Where little light gets in, colour grows richer instead of grey.
    vec3 buried = mix(sqrt(base + 0.02) * vec3(0.62, 0.36, 0.58), vec3(1), open) * mix(0.45, 1.0, open);
    vec3 light = base * (uKey * lit * mix(0.75, 1.0, open) + fill * buried);
    // Warmth seeps through where light turns into shade.
    light += base * base * vec3(0.275, 0.121, 0.088) * smoothstep(0.0, 0.35, lit) * smoothstep(1.0, 0.45, lit);

    // Four bits name a lamp that reaches this model, counted from one.
    for (uint rest = vLamps; rest != 0u; rest >>= 4) {
        int i = int(rest & 15u) - 1;
        vec3 way = (uLamps[i].xyz - vPlace) / uLamps[i].w;
        float near = max(1.0 - dot(way, way), 0.0);
        // Half of it comes from all around: flames are no points.
        if (near > 0.0) light += base * uLampStrengths[i] * near * near * (0.5 + 0.5 * dot(normal, normalize(way))) * mix(0.4, 1.0, open);
    }

    float shine = pow(max(dot(normal, normalize(view + uSun)), 0.0), mix(14.0, 90.0, gloss));
    light += vec3(1.0, 0.97, 0.9) * smoothstep(0.25, 0.75, shine) * gloss * gloss * 0.55 * lit;
    float sky = smoothstep(0.15, 0.9, reflect(-view, normal).y);
    light += mix(vec3(1), base * 1.6, metal) * (metal * 0.30 + gloss * 0.06) * sky * open;
    light += uRim * grazing * grazing * grazing * smoothstep(-0.3, 0.7, normal.y) * open;

    light = mix(light, base * 1.35 + 0.03, glow);
    light = light * (1.0 + light * 0.12) / (1.0 + light * 0.30);
    vec3 colour = toScreen(light);
#endif
#ifdef CHANGING
    if (vRest.y > vFilledTo) {
        // Empty: a plum shape with a hint of its form, bright where the filling stands.
        float form = dot(colour, vec3(0.3, 0.5, 0.2));
        colour = mix(vec3(0.20, 0.13, 0.31) + form * 0.12, vec3(1.0, 0.96, 0.75), smoothstep(0.03, 0.0, vRest.y - vFilledTo));
    }
    colour = mix(colour, vec3(1.0, 0.78, 0.35), ember);
#endif
    colour = mix(colour, vFlash.rgb, vFlash.a);
#ifdef FADING
    colour = mix(colour, backdrop(gl_FragCoord.xy), smoothstep(uFade.z, uFade.w, distance(vPlace.xz, uFade.xy)));
#endif
    oColour = vec4(colour * vOpacity, vOpacity);
}
