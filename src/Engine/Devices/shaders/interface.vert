#version 330 core
// One quad of the interface; its four corners come from the vertex number.
layout(location = 0) in vec4 aMiddleAxisX;
layout(location = 1) in vec4 aAxisYHalf;
layout(location = 2) in vec4 aSource;
layout(location = 3) in vec4 aClip;
layout(location = 4) in uvec4 aCorners;
layout(location = 5) in uvec4 aEdgeKindPageMood;
layout(location = 6) in vec4 aShape;

uniform vec2 uWindow;

out vec2 vPlace;
out vec2 vSource;
out vec4 vColour;
flat out vec2 vHalf;
flat out vec4 vClip;
flat out vec4 vShape;
flat out vec4 vEdge;
flat out vec4 vTop;
flat out vec4 vBottom;
flat out uint vKind;
flat out float vPage;
flat out vec2 vMood;
flat out float vPixel;
flat out float vShadow;

const uint BOX = 0u;

vec4 unpack(uint colour) {
    return vec4(colour & 255u, (colour >> 8u) & 255u, (colour >> 16u) & 255u, colour >> 24u) / 255.0;
}

void main() {
    vec2 axisX = aMiddleAxisX.zw, axisY = aAxisYHalf.xy, corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vKind = aEdgeKindPageMood.y;
    vHalf = aAxisYHalf.zw;
    vPixel = inversesqrt(max(abs(axisX.x * axisY.y - axisX.y * axisY.x), 1e-6));
    // A box needs room for its shadow and for its smooth edge.
    float margin = vKind == BOX ? (aSource.x > 0.0 ? 20.0 : vPixel) : 0.0;
    vPlace = (corner * 2.0 - 1.0) * (vHalf + margin);
    vec2 pixel = aMiddleAxisX.xy + axisX * vPlace.x + axisY * vPlace.y;
    // What is cut off needs no painting. Only a turned quad must leave that to its pixels.
    if (axisX.y == 0.0 && axisY.x == 0.0 && axisX.x * axisY.y != 0.0) {
        vec2 cut = clamp(pixel, aClip.xy, aClip.zw) - pixel;
        pixel += cut;
        cut /= vec2(axisX.x, axisY.y);
        vPlace += cut;
        corner += cut / (2.0 * (vHalf + margin));
    }
    vSource = mix(aSource.xy, aSource.zw, corner);
    vTop = unpack(aCorners.x);
    vBottom = unpack(aCorners.z);
    vColour = mix(mix(vTop, unpack(aCorners.y), corner.x), mix(vBottom, unpack(aCorners.w), corner.x), corner.y);
    vClip = aClip;
    vShape = aShape;
    vShadow = aSource.x;
    vEdge = unpack(aEdgeKindPageMood.x);
    vPage = float(aEdgeKindPageMood.z);
    vMood = vec2(aEdgeKindPageMood.w & 255u, (aEdgeKindPageMood.w >> 8u) & 255u) / vec2(255.0, 127.0) - vec2(0, 128.0 / 127.0);
    gl_Position = vec4(pixel.x / uWindow.x * 2.0 - 1.0, 1.0 - pixel.y / uWindow.y * 2.0, 0.0, 1.0);
}
