uniform sampler2D texture0;
uniform sampler2D texture1;
uniform sampler2D texture2;
out vec4 color;

// Without a graphics card, a pixel pays for each uniform as for a dozen multiplications. So the vertices hand on what most pixels need,
// in the places that their colours and directions leave free.

// Share of sunlight that arrives: 2 x 2 texels of the shadow map, blended. Shadows fade towards the map's rim.
// place: in texels, and the depth.
float sunlit(vec3 place, float texel)
{
    vec2 cell = floor(place.xy), share = place.xy - cell, middle = cell * texel + texel;
    vec2 rim = abs(middle - 0.5);
#ifdef GL_ARB_texture_gather
    vec4 near = textureGather(texture1, middle).wzxy;
#else
    vec4 near = vec4(
        texture(texture1, middle - 0.5 * texel).r,
        texture(texture1, middle + vec2(0.5, -0.5) * texel).r,
        texture(texture1, middle + vec2(-0.5, 0.5) * texel).r,
        texture(texture1, middle + 0.5 * texel).r);
#endif
    vec4 open = step(vec4(place.z), near);
    float outside = clamp(max(rim.x, rim.y) * 16.0 - 6.9, 0.0, 1.0);
    return max(outside, mix(mix(open.x, open.y, share.x), mix(open.z, open.w, share.x), share.y));
}

vec4 finish(vec3 light, vec2 grading, float dim, float solid)
{
    return vec4(graded(light, grading) * dim, 1.0) * solid;
}
