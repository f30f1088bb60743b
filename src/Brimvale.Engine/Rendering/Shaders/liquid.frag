// Water, lava and mist: two patterns slide over each other, and where both are bright there is a crest.
in vec4 albedo;
in vec4 shade;
in vec4 distant;
in vec4 current;

void main()
{
    float swell = texture(texture0, current.xy).a;
    float ripple = texture(texture0, current.zw + swell * 0.03).a;
    float crest = 1.0 - abs(swell * 0.8 + ripple * 0.9 - 0.75);
    vec2 place = gl_FragCoord.xy * pixelStep - 1.0;
    color = finish(mix(albedo.rgb * (0.7 + 0.3 * swell), shade.rgb, crest * crest * crest * crest) + distant.rgb,
        vec2(shade.w, distant.w), dimmed(place, vignette), albedo.a);
}
