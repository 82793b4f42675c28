#version 330 core
// Clay boxes, letters and surfaces. Colours leave premultiplied.
in vec2 vPlace;
in vec2 vSource;
in vec4 vColour;
flat in vec2 vHalf;
flat in vec4 vClip;
flat in vec4 vShape;
flat in vec4 vEdge;
flat in vec4 vTop;
flat in vec4 vBottom;
flat in uint vKind;
flat in float vPage;
flat in vec2 vMood;
flat in float vPixel;
flat in float vShadow;

uniform vec2 uWindow;
uniform sampler2DArray uLetters;
uniform sampler2D uSurface;

out vec4 outColour;

const uint BOX = 0u, LETTER = 1u, SURFACE = 2u;
const vec3 SHADOW = vec3(0.10, 0.04, 0.20);
const float REACH = 0.16; // as LetterAtlas.Reach

// Distance to a rounded box, negative inside.
float box(vec2 place, vec2 halfSize, float radius) {
    radius = min(radius, min(halfSize.x, halfSize.y));
    vec2 beyond = abs(place) - halfSize + radius;
    return length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
}

// 1 inside, 0 outside, smooth over one pixel.
float cover(float distance) {
    return clamp(0.5 - distance / vPixel, 0.0, 1.0);
}

vec4 paintBox() {
    float radius = vShape.x, border = vShape.y, lip = vShape.z, gloss = vShape.w;
    float outer = box(vPlace, vHalf, radius);
    // The face stands on the lip: it is moved up and ends earlier below.
    vec2 faceHalf = vHalf - vec2(border, border + lip * 0.5);
    vec2 onFace = vPlace + vec2(0.0, lip * 0.5);
    float inner = box(onFace, faceHalf, max(radius - border, 2.0));
    float down = clamp(vPlace.y / (2.0 * vHalf.y) + 0.5, 0.0, 1.0);
    vec4 face = mix(vTop, vBottom, down);
    // A soft light area on the upper half, and a bright line just inside the upper rim.
    float shine = box(vPlace + vec2(0.0, vHalf.y * 0.52), vec2(faceHalf.x - 7.0, vHalf.y * 0.36), max(radius - border - 6.0, 2.0));
    face.rgb += gloss * smoothstep(1.0, -1.0, shine) * (1.0 - down * 1.3);
    if (gloss > 0.005)
        face.rgb += 0.22 * smoothstep(2.5, 0.5, abs(inner + 3.5)) * smoothstep(0.22, 0.0, down);
    vec4 slab = border + lip > 0.0 ? mix(vEdge, face, cover(inner)) : face;
    slab.rgb = clamp(slab.rgb, 0.0, 1.0);
    slab.a *= cover(outer);
    float shadow = vShadow * max(vTop.a, vEdge.a) * 0.38 * smoothstep(11.0, -7.0, box(vPlace - vec2(0.0, 7.0), vHalf, radius));
    shadow *= 1.0 - slab.a;
    return vec4(slab.rgb * slab.a + SHADOW * shadow, slab.a + shadow);
}

vec4 paintLetter() {
    float inside = (textureLod(uLetters, vec3(vSource, vPage), 0.0).r - 128.0 / 255.0) * 2.0 * REACH;
    float alpha = vColour.a * clamp((inside + vShape.x) / vShape.y + 0.5, 0.0, 1.0);
    return vec4(vColour.rgb * alpha, alpha);
}

// How much of an element that is only partly filled shows here.
float filled() {
    vec2 share = vPlace / (2.0 * vHalf) + 0.5;
    int mode = int(vShape.y + 0.5);
    float at = mode == 0 ? share.x : mode == 1 ? 1.0 - share.x : mode == 2 ? 1.0 - share.y : mode == 3 ? share.y
        : fract(atan(vPlace.x, -vPlace.y) / 6.2831853);
    return at < vShape.x || vShape.x >= 1.0 ? 1.0 : 0.0;
}

void main() {
    vec2 sideways = dFdx(vSource), downwards = dFdy(vSource);
    vec2 pixel = vec2(gl_FragCoord.x, uWindow.y - gl_FragCoord.y);
    if (any(lessThan(pixel, vClip.xy)) || any(greaterThanEqual(pixel, vClip.zw)))
        discard;
    vec4 colour;
    if (vKind == BOX)
        colour = paintBox();
    else if (vKind == LETTER)
        colour = paintLetter();
    else {
        colour = vec4(vColour.rgb * vColour.a, vColour.a) * filled();
        if (vKind == SURFACE)
            colour *= textureGrad(uSurface, vSource, sideways, downwards);
    }
    float grey = dot(colour.rgb, vec3(0.3, 0.55, 0.15));
    colour.rgb = mix(colour.rgb, vec3(grey * 0.85 + colour.a * 0.08), vMood.x);
    colour.rgb = vMood.y > 0.0 ? mix(colour.rgb, vec3(colour.a), vMood.y) : colour.rgb * (1.0 + vMood.y);
    outColour = colour;
}
