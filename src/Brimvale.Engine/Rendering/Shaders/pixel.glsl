uniform sampler2D texture0;
uniform sampler2D texture1;
out vec4 color;

// Share of sunlight that arrives at a place in the shadow map: 2 x 2 texels, blended. Shadows fade towards the map's rim.
float sunlit(vec3 s)
{
    float outside = clamp(max(abs(s.x - 0.5), abs(s.y - 0.5)) * 16.0 - 6.9, 0.0, 1.0);
    vec2 cell = s.xy / shadowTexel - 0.5;
    vec2 f = fract(cell);
#ifdef GL_ARB_texture_gather
    vec4 near = textureGather(texture1, (floor(cell) + 1.0) * shadowTexel).wzxy;
#else
    vec2 base = (floor(cell) + 0.5) * shadowTexel;
    vec4 near = vec4(
        texture(texture1, base).r,
        texture(texture1, base + vec2(shadowTexel, 0.0)).r,
        texture(texture1, base + vec2(0.0, shadowTexel)).r,
        texture(texture1, base + vec2(shadowTexel)).r);
#endif
    vec4 open = step(vec4(s.z), near);
    return max(outside, mix(mix(open.x, open.y, f.x), mix(open.z, open.w, f.x), f.y));
}

// From linear light to the finished pixel. Done here rather than in a pass of its own, so that slow machines get it too.
vec4 finish(vec3 light)
{
    vec3 c = sqrt(clamp(light, 0.0, 1.0));
    c = mix(c, c * c * (3.0 - 2.0 * c), contrast);
    c = mix(vec3(dot(c, vec3(0.3, 0.6, 0.1))), c, saturation);
    vec2 corner = gl_FragCoord.xy * pixelStep - 1.0;
    return vec4(c * (1.0 - vignette * smoothstep(0.6, 2.0, dot(corner, corner))), 1.0) * opacity;
}
