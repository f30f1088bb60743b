/*
 * Exposes a temporary effect's type, statistic and state through plain getters.
 */
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public sealed partial class TemporaryEffect
{
    public EffectType GetEffectType() => effectType;
    public StatisticList GetStatistic() => statistic;
    public StateList GetState() => state;
}
