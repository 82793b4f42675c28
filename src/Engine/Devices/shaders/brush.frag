#version 330 core
// Flat quads: light adds, paint covers, and anything between, all in one blend (colours leave here premultiplied).
in vec2 vPlace;
in vec4 vColour;
flat in float vExtra;
flat in int vShape;
flat in float vGlow;
out vec4 oColour;
#ifdef PICTURED
uniform sampler2D uPicture;
#endif

float edge(float distance) {
    return clamp(0.5 - distance / max(fwidth(distance), 1e-5), 0.0, 1.0);
}

void main() {
    vec4 colour = vColour;
    float far = length(vPlace);
    if (vShape == 0) { float near = max(1.0 - far, 0.0); colour.a *= near * near * (3.0 - 2.0 * near); }
    else if (vShape == 2) colour.a *= smoothstep(0.5, 0.85, far) * smoothstep(1.0, 0.85, far);
    else if (vShape == 3) { vec2 arm = sqrt(abs(vPlace)); colour.a *= smoothstep(1.0, 0.8, arm.x + arm.y); }
    else if (vShape == 4) colour.a *= smoothstep(1.0, 0.72, far);
    else if (vShape == 1 || vShape == 5) { vec2 at = abs(vPlace * vec2(vExtra, 1)); at.x = max(at.x - vExtra + 1.0, 0.0); colour.a *= edge(length(at) - 0.97); }
    else if (vShape == 9) {
        // Clay as in clay.glsl, without its costs: a key from the upper left, shade that turns to violet, a small shine.
        float lit = dot(vPlace, vec2(-0.43, 0.60)) - 0.67 * far * far;
        colour.rgb = colour.rgb * mix(vec3(0.62, 0.44, 0.66), vec3(1.06), clamp(lit * 0.8 + 1.0, 0.0, 1.0)) + clamp(lit * 5.0 - 0.4, 0.0, 0.4);
        colour.a *= clamp((1.0 - far) * 7.0, 0.0, 1.0);
    }
#ifdef PICTURED
    else if (vShape == 6) {
        vec4 texel = texture(uPicture, vPlace * vec2(0.5, -0.5) + 0.5);
        oColour = vec4(texel.rgb * colour.rgb, texel.a * (1.0 - vGlow)) * colour.a;
        return;
    }
    else if (vShape == 7) { float d = texture(uPicture, vPlace).r, w = max(fwidth(d) * 0.7, 0.001); colour.a *= smoothstep(0.5 - vExtra - w, 0.5 - vExtra + w, d); }
#endif
    else {
        float at = fract(vPlace.x + abs(vPlace.y) * 0.35), soft = max(fwidth(vPlace.x), 0.01);
        colour.a *= clamp((0.25 - abs(at - 0.55)) / soft + 0.5, 0.0, 1.0) * smoothstep(1.0, 0.85, abs(vPlace.y));
    }
    oColour = vec4(colour.rgb * colour.a, colour.a * (1.0 - vGlow));
}
