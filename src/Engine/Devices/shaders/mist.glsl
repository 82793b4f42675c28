// The floor far from the focus melts into the sky.
#include "backdrop.glsl"
uniform vec4 uFade; // centre x, z, start, end

vec3 misty(vec3 colour, vec3 place, vec2 pixel) {
    // It lies on the floor like mist: what is tall rises out of it.
    float mist = smoothstep(uFade.z, uFade.w, distance(place.xz, uFade.xy)) * smoothstep(0.9, 0.0, place.y);
    return mix(colour, backdrop(pixel), mist);
}
