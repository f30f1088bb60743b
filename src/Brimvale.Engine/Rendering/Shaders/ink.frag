// Lays a line under a picture's silhouette: its shape shifted to each side, and twice as far down.
in vec2 uv;
#define reach paint[0].xy
#define inkColor paint[1].rgb

float clearAt(float x, float y)
{
    return 1.0 - texture(texture0, uv + reach * vec2(x, y)).a;
}

void main()
{
    vec4 picture = texture(texture0, uv);
    float line = 1.0 - clearAt(-1.0, 0.0) * clearAt(1.0, 0.0) * clearAt(0.0, -1.0) * clearAt(0.0, 2.0);
    color = picture + vec4(inkColor, 1.0) * line * (1.0 - picture.a);
}
