// The sky begins in the colour of the haze, so that the far ground melts into it.
in vec2 uv;

void main()
{
    vec3 ray = normalize(viewForward + viewRight * (uv.x * 2.0 - 1.0) + viewUp * (uv.y * 2.0 - 1.0));
    float up = max(ray.y, 0.0);
    vec3 c = mix(haze(-ray), zenithColor, smoothstep(0.0, 0.42, up));
    float cloud = texture(texture0, ray.xz / (up + 0.22) * 0.16 + time * 0.003).a;
    c = mix(c, cloudColor.rgb, (1.0 - cloud) * cloudColor.a * smoothstep(0.02, 0.2, up));
    color = finish(c + sunLight * 0.5 * pow(max(dot(ray, sunDirection), 0.0), 24.0),
        vec2(contrast, saturation), dimmed(uv * 2.0 - 1.0, vignette), opacity);
}
