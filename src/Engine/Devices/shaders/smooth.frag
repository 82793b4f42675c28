#version 330 core
// Softens the steps of a scene without samples, along the edge that each pixel lies on.
out vec4 oColour;
uniform sampler2D uPicture;
uniform vec2 uPixel; // as a share of the picture's size

// Green is most of what an eye calls bright, and single texels cost a processor far less than blended ones.
float bright(ivec2 texel) {
    return texelFetch(uPicture, texel, 0).g;
}

void main() {
    vec2 at = gl_FragCoord.xy * uPixel;
    ivec2 texel = clamp(ivec2(gl_FragCoord.xy), ivec2(1), textureSize(uPicture, 0) - 2);
    vec2 along = vec2(
        bright(texel + ivec2(0, 1)) - bright(texel - ivec2(0, 1)),
        bright(texel - ivec2(1, 0)) - bright(texel + ivec2(1, 0)));
    vec2 way = clamp(along / (min(abs(along.x), abs(along.y)) + 0.02), -4.0, 4.0) * uPixel * 0.3;
    oColour = vec4((texture(uPicture, at + way).rgb + texture(uPicture, at - way).rgb) * 0.5, 1);
}
