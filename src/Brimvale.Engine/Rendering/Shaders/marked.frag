// A marked figure's contour, or its silhouette: a pane of tinted glass that is thickest at the edges, so that the form still reads.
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
    color = vec4(mix(mark.rgb * 0.9, mark.rgb * 0.45 + 0.55, edge), 1.0) * mix(0.62, 0.95, edge) * mark.a;
#endif
}
