#version 330 core
// For processors that draw: all light was worked out at the corners. Only what stands still takes shadows and melts into the sky.
in vec4 vPaint;
#ifdef SHADED
in vec3 vShade;
in vec3 vShadow;
uniform sampler2D uShadow;
#endif
#if defined(FADING) && !defined(SKINNED)
in vec3 vPlace;
#include "mist.glsl"
#endif
#ifdef CHANGING
#include "changing.glsl"
#endif
out vec4 oColour;

void main() {
    vec4 paint = vPaint;
#ifdef SHADED
    // A hard edge from a single texel.
    ivec2 size = textureSize(uShadow, 0), at = clamp(ivec2(vShadow.xy * vec2(size)), ivec2(0), size - 1);
    paint.rgb = texelFetch(uShadow, at, 0).r < vShadow.z ? vShade : paint.rgb;
#endif
#ifdef CHANGING
    paint.rgb = changed(paint.rgb);
#endif
#if defined(FADING) && !defined(SKINNED)
    paint.rgb = misty(paint.rgb, vPlace, gl_FragCoord.xy);
#endif
    oColour = vec4(paint.rgb * paint.a, paint.a);
}
