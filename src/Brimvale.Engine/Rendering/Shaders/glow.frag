// The halo round bright places: BRIGHT keeps what shines, BLUR smears it along one axis, JOIN lays it over the scene.
in vec2 uv;
#define stride paint[0].xy

vec3 pair(vec2 offset)
{
    return texture(texture0, uv + offset).rgb + texture(texture0, uv - offset).rgb;
}

void main()
{
#if defined(BRIGHT)
    vec3 c = (pair(stride) + pair(stride * vec2(1.0, -1.0))) * 0.25;
    color = vec4(c * smoothstep(0.84, 1.0, max(c.r, max(c.g, c.b))), 1.0);
#elif defined(BLUR)
    color = vec4(texture(texture0, uv).rgb * 0.227 + pair(stride * 1.385) * 0.316 + pair(stride * 3.231) * 0.070, 1.0);
#else
    vec4 scene = texture(texture0, uv);
    color = vec4(1.0 - (1.0 - scene.rgb) * (1.0 - texture(texture1, uv).rgb * glowAmount), scene.a);
#endif
}
