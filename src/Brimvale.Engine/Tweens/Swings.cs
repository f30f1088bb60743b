namespace Brimvale.Engine.Tweens;

/// <summary>The ways of shakes and punches: offsets over the progress from 0 to 1 that begin and end at nothing.</summary>
static class Swings
{
    /// <summary>Swings a second.</summary>
    public const int Vibrato = 10;

    const float Randomness = MathF.PI / 2;

    /// <summary>Each swing goes roughly against the one before.</summary>
    public static Func<float, Vector3> Shake(float seconds, float strength, int vibrato, bool fadesOut, bool flat)
    {
        float angle = Random.Shared.NextSingle() * MathF.Tau;
        return Through(seconds, vibrato, (_, left) =>
        {
            angle += MathF.PI + Spread() * Randomness;
            var direction = Vector3.Normalize(new(MathF.Cos(angle), MathF.Sin(angle), flat ? 0 : Spread()));
            return direction * strength * (fadesOut ? left : 1);
        });

        static float Spread() => Random.Shared.NextSingle() * 2 - 1;
    }

    /// <param name="elasticity">How far it swings back past its place, 0 to 1.</param>
    public static Func<float, Vector3> Punch(Vector3 push, float seconds, int vibrato, float elasticity) =>
        Through(seconds, vibrato, (swing, left) => push * left * (swing % 2 == 0 ? 1 : -elasticity));

    /// <param name="turningPoint">From the number of a swing and the share of the swings that are left.</param>
    static Func<float, Vector3> Through(float seconds, int vibrato, Func<int, float, Vector3> turningPoint)
    {
        int legs = Math.Max(2, (int)MathF.Ceiling(vibrato * seconds - 0.01f));
        var points = new Vector3[legs + 1];
        for (int swing = 0; swing < legs - 1; swing++) points[swing + 1] = turningPoint(swing, 1 - (float)swing / legs);
        return t =>
        {
            int leg = Math.Clamp((int)(t * legs), 0, legs - 1);
            return Vector3.Lerp(points[leg], points[leg + 1], Ease.OutQuad.Apply(t * legs - leg));
        };
    }
}
