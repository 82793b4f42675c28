// Eats holes into a model that keep their place on it. Returns how near the fragment is to the burning edge, or discards it.
float dissolve(vec3 place, float amount) {
    vec3 p = place * 7.0;
    float noise = 0.5 + 0.25 * (sin(p.x + 1.7 * sin(p.y * 1.3)) * sin(p.z + 1.3 * sin(p.x * 1.1)) + sin(p.y * 2.1 + p.z * 1.7) * cos(p.x * 2.3));
    float left = noise * 1.1 - amount * 1.2 + 0.05;
    if (left < 0.0) discard;
    return smoothstep(0.09, 0.02, left);
}
