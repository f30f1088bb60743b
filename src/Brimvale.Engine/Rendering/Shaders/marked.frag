// A marked figure's contour, or its silhouette: a deep shade of that colour, for the effects around it are all bright.
#define mark paint[4]
#ifndef CONTOUR
in vec3 normal;
in vec3 toEye;
#endif

void main()
{
#ifdef CONTOUR
    color = vec4(mark.rgb, 1.0) * mark.a;
#else
    float edge = smoothstep(0.25, 0.8, 1.0 - max(dot(normalize(normal), toEye), 0.0));
    color = vec4(mark.rgb * mark.rgb * mix(0.3, 0.5, edge), 1.0) * 0.7 * mark.a;
#endif
}
