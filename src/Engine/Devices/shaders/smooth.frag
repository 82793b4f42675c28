#version 330 core
// Brings a scene without samples to the size of the picture and softens its steps, along the edge that each pixel lies on.
out vec4 oColour;
uniform sampler2D uPicture;
uniform vec2 uPixel; // of the picture, as a share of its size
uniform vec2 uTexel; // of the scene

float bright(vec2 at) {
    return dot(texture(uPicture, at).rgb, vec3(0.299, 0.587, 0.114));
}

void main() {
    vec2 at = gl_FragCoord.xy * uPixel;
    vec4 corners = vec4(
        bright(at + vec2(-0.5, -0.5) * uTexel), bright(at + vec2(0.5, -0.5) * uTexel),
        bright(at + vec2(-0.5, 0.5) * uTexel), bright(at + vec2(0.5, 0.5) * uTexel));
    vec2 along = vec2(corners.z + corners.w - corners.x - corners.y, corners.x + corners.z - corners.y - corners.w);
    float steepest = max(abs(along.x), abs(along.y));
    vec2 way = clamp(along / (min(abs(along.x), abs(along.y)) + 0.02), -4.0, 4.0) * uTexel;
    vec4 colour = texture(uPicture, at);
    // A loop, as drivers without a card take both ways of an if.
    for (int i = steepest > 0.06 ? 0 : 4; i < 4; i++)
        colour += texture(uPicture, at + way * (float(i) / 3.0 - 0.5));
    oColour = colour / colour.a;
}
