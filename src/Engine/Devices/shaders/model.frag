#version 330 core
// Soft clay in warm light: a key from the upper left, sky from above, violet from below, a bluish rim.
in vec3 vPlace;
in vec3 vNormal;
in vec4 vColour;
in vec3 vSurface;
in vec3 vShadow;
in vec3 vRest;
flat in vec4 vFlash;
flat in float vDissolve;
flat in float vOpacity;
flat in float vFilledTo;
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
uniform int uLampCount;
uniform vec4 uLamps[8]; // place, radius
uniform vec3 uLampStrengths[8];
#include "backdrop.glsl"
#include "dissolve.glsl"

vec3 toScreen(vec3 light) {
    return pow(max(light, vec3(0)), vec3(1.0 / 2.2));
}

float sunlight() {
    if (uShadowSoftness.x <= 0.0 || any(greaterThan(abs(vShadow - 0.5), vec3(0.5)))) return 1.0;
    float r = uShadowSoftness.y, depth = vShadow.z - 0.0008;
    // Each tap is already a soft square of four; a spiral of eight hides the squares.
    float light = texture(uShadow, vec3(vShadow.xy + vec2(0.25, 0.0) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(-0.32, 0.29) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(0.05, -0.56) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(0.40, 0.53) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(-0.74, -0.13) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(0.70, -0.44) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(-0.23, 0.87) * r, depth))
        + texture(uShadow, vec3(vShadow.xy + vec2(-0.46, -0.85) * r, depth));
    return mix(1.0, light * 0.125, uShadowSoftness.x);
}

void main() {
    float ember = dissolve(vRest, vDissolve);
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

    for (int i = 0; i < uLampCount; i++) {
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
    if (vRest.y > vFilledTo) {
        // Empty: a plum shape with a hint of its form, bright where the filling stands.
        float form = dot(colour, vec3(0.3, 0.5, 0.2));
        colour = mix(vec3(0.20, 0.13, 0.31) + form * 0.12, vec3(1.0, 0.96, 0.75), smoothstep(0.03, 0.0, vRest.y - vFilledTo));
    }
    colour = mix(colour, vFlash.rgb, vFlash.a);
    colour = mix(colour, vec3(1.0, 0.78, 0.35), ember);
    if (uFade.w > 0.0) {
        float melted = smoothstep(uFade.z, uFade.w, distance(vPlace.xz, uFade.xy));
        if (melted > 0.0) colour = mix(colour, backdrop(gl_FragCoord.xy), melted);
    }
    oColour = vec4(colour * vOpacity, vOpacity);
}
