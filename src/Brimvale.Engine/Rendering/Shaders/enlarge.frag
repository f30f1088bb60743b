// Brings a scene that was drawn smaller up to size. Between two pixels the step is steeper than a plain blend: lines stay crisp.
in vec2 uv;
#define size paint[0].xy

void main()
{
    vec2 place = uv * size - 0.5, share = fract(place);
    share = share * share * (3.0 - 2.0 * share);
    color = texture(texture0, (floor(place) + share + 0.5) / size);
}
