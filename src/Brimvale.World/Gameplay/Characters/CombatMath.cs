namespace BV.Gameplay;

/// <summary>The few roundings that all rules of a fight share. Each truncates toward zero.</summary>
static class CombatMath
{
    public static int Times(this int value, Rational factor) => Rational.Floor(new Rational(value) * factor);
    public static int Percent(this int value, int percent) => value * percent / 100;
    public static int ReducedBy(this int duration, Rational reduction) => Math.Max(0, duration - duration.Times(reduction));

    /// <summary>The zero vector stays what it is.</summary>
    public static Vector3i WithLength(this Vector3i vector, int length) => vector * length / Math.Max(1, vector.intMagnitude);

    // A fraction that the parameters leave out is 0/0, on which all arithmetic fails: it counts as the value that changes least.
    extension(GameParameters rules)
    {
        public Rational LeastCriticalMultiplier => Given(rules.minCriticalDamage, Rational.one);

        public int ArmorForHalfDamage(int attackerLevel)
        {
            var constant = Given(rules.damageReductionConstant, Rational.zero);
            var perLevel = Given(rules.damageReductionLevelRatio, Rational.zero);
            return Math.Max(1, Rational.Floor(constant + attackerLevel * perLevel));
        }
    }

    static Rational Given(Rational value, Rational otherwise) => value.GetDenominator() == 0 ? otherwise : value;
}
