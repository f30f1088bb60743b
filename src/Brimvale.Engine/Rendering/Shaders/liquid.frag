// Water, lava and mist: two patterns slide over each other, and where both are bright there is a crest.
in vec4 albedo;
in vec3 shade;
in vec3 distant;
in vec4 current;

void main()
{
    float swell = texture(texture0, current.xy).a;
    float ripple = texture(texture0, current.zw + swell * 0.03).a;
    float crest = 1.0 - abs(swell * 0.8 + ripple * 0.9 - 0.75);
    color = finish(mix(albedo.rgb * (0.7 + 0.3 * swell), shade, crest * crest * crest * crest) + distant);
}
