// The sky behind everything: light behind the hero, soft rays, darker towards the rim. Also what floors melt into.
uniform vec3 uBackdropCentre;
uniform vec3 uBackdropEdge;
uniform vec3 uBackdrop; // rays, width over height, height in pixels
uniform float uBackdropX; // where its middle is, as a share of the width

vec3 backdrop(vec2 pixel) {
    vec2 at = pixel / uBackdrop.z - vec2(uBackdrop.y * uBackdropX, 0.58);
    float far = length(at / vec2(max(uBackdrop.y, 0.7), 1.15));
#ifdef PLAIN
    return mix(uBackdropCentre, uBackdropEdge, smoothstep(0.0, 0.75, far));
#else
    float ray = 0.5 + 0.5 * sin(atan(at.y, at.x) * 14.0);
    vec3 colour = mix(uBackdropCentre, uBackdropEdge, smoothstep(0.0, 0.75, far));
    colour += ray * uBackdrop.x * smoothstep(0.75, 0.1, far) * smoothstep(0.05, 0.3, far);
    // A grain below what the eye can see keeps the long gradient free of steps.
    return colour + (fract(52.9829189 * fract(dot(pixel, vec2(0.06711056, 0.00583715)))) - 0.5) / 255.0;
#endif
}
