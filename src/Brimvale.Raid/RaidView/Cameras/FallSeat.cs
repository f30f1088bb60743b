namespace BV;

/// <summary>
/// The picture of a boss's end: where the eye goes, and where he comes down. He lies across the picture with his head to the left, and
/// everybody stands beside him.
/// </summary>
/// <param name="Yaw">In degrees.</param>
public readonly record struct FallSeat(float Yaw, Vector3 Bed)
{
    /// <summary>Degrees: further it would not come in time.</summary>
    const float WidestTurn = 60, Notch = 5;
    /// <summary>Metres that he may reel to each side, and away from the eye.</summary>
    const int Aside = 3, Away = 2;
    /// <summary>Where he seems to end, in metres from his middle. His hand is nearer to the eye, and so looks further out.</summary>
    const float Hand = -4, Soles = 1.9f;
    /// <summary>Metres that the ground before somebody needs in the picture.</summary>
    const float Foreground = 4;
    /// <summary>Metres from the arena's middle: further out he would lie in the scenery.</summary>
    const float FloorRadius = 5.5f;
    /// <summary>
    /// What each flaw weighs: somebody before, under or behind him, as much again at his upper half, and twice that if it is the hero; a
    /// metre off the floor, of his way there and of the eye's distance; a quarter turn.
    /// </summary>
    const float Hiding = 3, OffTheFloor = 2, Reeling = 0.4f, Distance = 0.3f, Turning = 1.2f;

    public Vector3 TowardsEye => Vector3.Transform(-Vector3.UnitZ, FromSeat);

    Quaternion FromSeat => Rotations.Euler(0, Yaw, 0);

    /// <param name="yaw">Of the eye as he begins to fall.</param>
    public static FallSeat Find(BossFall fall, CharacterBehaviour hero, float yaw)
    {
        var (best, least) = (default(FallSeat), float.MaxValue);
        for (float turn = -WidestTurn; turn <= WidestTurn; turn += Notch)
        {
            var seat = new FallSeat(yaw + turn, fall.Ground);
            for (int aside = -Aside; aside <= Aside; aside++)
                for (int away = 0; away <= Away; away++)
                {
                    var step = new Vector3(aside, 0, away);
                    var tried = seat with { Bed = seat.Bed + Vector3.Transform(step, seat.FromSeat) };
                    float flaws = tried.Flaws(hero) + Reeling * step.Length() + Turning * MathF.Abs(turn) / 90;
                    if (flaws < least) (best, least) = (tried, flaws);
                }
        }
        return best;
    }

    float Flaws(CharacterBehaviour hero)
    {
        var (bed, toSeat) = (Bed, Quaternion.Conjugate(FromSeat));
        float eyeDistance = EyeDistance(Seen(hero), RadiusOf(hero));
        float flaws = Distance * eyeDistance + OffTheFloor * Math.Max(0, bed.ToXZ().Length() - FloorRadius);
        foreach (var view in CharacterBehaviour.characterBehaviourList)
        {
            if (!view.Stands) continue;
            var feet = Seen(view);
            float ahead = Math.Max(1, feet.Z + eyeDistance), aside = feet.X * eyeDistance / ahead;
            float radius = RadiusOf(view) * eyeDistance / ahead;
            flaws += (view == hero ? 2 : 1) * Hiding * (ShareWithin(Hand, Soles) + ShareWithin(Hand, 0));

            float ShareWithin(float from, float to) =>
                Math.Clamp((Math.Min(to, aside + radius) - Math.Max(from, aside - radius)) / (2 * radius), 0, 1);
        }
        return flaws;

        Vector3 Seen(CharacterBehaviour view) => Vector3.Transform(view.GetFeetPosition() - bed, toSeat);
    }

    /// <summary>From which he and the hero are in the picture.</summary>
    static float EyeDistance(Vector3 hero, float radius)
    {
        float halfWidth = GameCamera.Instance!.GetCamera().HalfView.X;
        var frame = new Viewfinder(new(-halfWidth, -1), new(halfWidth, 1));
        frame.Include(new(Hand, 0, 0));
        frame.Include(new(Soles, 0, 0));
        frame.Include(hero - Vector3.UnitX * radius);
        frame.Include(hero + Vector3.UnitX * radius);
        return Math.Max(-frame.Nearest, Foreground - hero.Z);
    }

    static float RadiusOf(CharacterBehaviour view) => view.myCharacter!.Radius.ToEngineWorld() + 0.1f;
}
