// A marked figure's contour.
#define mark paint[4]

void main()
{
    color = vec4(mark.rgb, 1.0) * mark.a;
}
