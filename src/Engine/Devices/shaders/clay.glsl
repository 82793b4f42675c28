// Soft clay in warm light: a key from the upper left, sky from above, violet from below, a bluish rim.
uniform vec3 uEye;
uniform vec3 uSun;
uniform vec3 uKey;
uniform vec3 uFillAbove;
uniform vec3 uFillBelow;
uniform vec3 uRim;
uniform vec4 uLamps[8]; // place, radius
uniform vec3 uLampStrengths[8];

vec3 toScreen(vec3 light) {
    return pow(max(light, vec3(0)), vec3(1.0 / 2.2));
}

// How far the skin turns to the sun, whether or not something stands between them.
float turned(vec3 normal) {
    return smoothstep(-0.22, 0.62, dot(normal, uSun));
}

// What the lamps add, which is the same in the sun and in the shade.
vec3 lampsAt(vec3 place, vec3 normal, float open, uint lamps) {
    vec3 light = vec3(0);
    // Four bits name a lamp that reaches this model, counted from one.
    for (uint rest = lamps; rest != 0u; rest >>= 4) {
        int i = int(rest & 15u) - 1;
        vec3 way = (uLamps[i].xyz - place) / uLamps[i].w;
        float near = max(1.0 - dot(way, way), 0.0);
        // Half of it comes from all around: flames are no points.
        if (near > 0.0) light += uLampStrengths[i] * near * near * (0.5 + 0.5 * dot(normal, normalize(way))) * mix(0.4, 1.0, open);
    }
    return light;
}

// The skin as it shows on the screen. Colour: base and how open it lies; surface: gloss, glow, metal; lit: how much sun arrives.
vec3 clay(vec3 place, vec3 normal, vec4 colour, vec3 surface, float lit, vec3 lamplight) {
    vec3 base = colour.rgb, view = normalize(uEye - place);
    float gloss = surface.x, glow = surface.y, metal = surface.z, open = colour.a;
    float grazing = 1.0 - max(dot(normal, view), 0.0);

    vec3 fill = mix(uFillBelow, uFillAbove, normal.y * 0.5 + 0.5);
    // Where little light gets in, colour grows richer instead of grey.
    vec3 buried = mix(sqrt(base + 0.02) * vec3(0.62, 0.36, 0.58), vec3(1), open) * mix(0.45, 1.0, open);
    vec3 light = base * (uKey * lit * mix(0.75, 1.0, open) + fill * buried);
    // Warmth seeps through where light turns into shade.
    light += base * base * vec3(0.275, 0.121, 0.088) * smoothstep(0.0, 0.35, lit) * smoothstep(1.0, 0.45, lit);

    light += base * lamplight;

    float shine = pow(max(dot(normal, normalize(view + uSun)), 0.0), mix(14.0, 90.0, gloss));
    light += vec3(1.0, 0.97, 0.9) * smoothstep(0.25, 0.75, shine) * gloss * gloss * 0.55 * lit;
    float sky = smoothstep(0.15, 0.9, reflect(-view, normal).y);
    light += mix(vec3(1), base * 1.6, metal) * (metal * 0.30 + gloss * 0.06) * sky * open;
    light += uRim * grazing * grazing * grazing * smoothstep(-0.3, 0.7, normal.y) * open;

    light = mix(light, base * 1.35 + 0.03, glow);
    light = light * (1.0 + light * 0.12) / (1.0 + light * 0.30);
    return toScreen(light);
}
