using Name = BV.Gameplay.GPAttributeFactory;

namespace BV;

/// <summary>Charms in words: what each does in a fight.</summary>
public static class CharmTexts
{
    extension(CharmInstance charm)
    {
        /// <summary>The amount as players read it.</summary>
        public string GetShownValue() =>
            BVViewExtensions.FormatAttributeValue(charm.charmData.AttributeName, Rational.Floor(charm.charmValue), addMinValues: false);

        /// <summary>As a change: blows come sooner by what is taken off their delay.</summary>
        public string GetSignedValue() =>
            (charm.charmData.AttributeName == Name.AutoAttackSpeed ? "-" : "+") + charm.GetShownValue();

        /// <summary>A sentence without the amount.</summary>
        public string GetMeaning() => charm.charmData.AttributeName switch
        {
            Name.Health or Name.HealthPercent => "More health, to stay on your feet for longer.",
            Name.Armor or Name.ArmorPercent => "Softens every blow that you take.",
            Name.Power or Name.PowerPercent => "Makes your spells hurt and heal more.",
            Name.Mana or Name.ManaPercent => "More mana, to cast more spells in a row.",
            Name.ManaRegeneration or Name.ManaRegenerationPercent => "Your mana returns faster.",
            Name.AutoAttackDamage => "Damage of each blow that you strike between your spells.",
            Name.CriticalChance => "How often your blows and spells are critical.",
            Name.CriticalDamage => "Makes your critical blows and spells stronger.",
            Name.AdditionalHealPercent => "Everything that heals you heals you more.",
            Name.LifeStealPercent => "This share of the damage that you deal heals you.",
            Name.CoolDownReduction => "Your spells are ready again sooner.",
            Name.CastTimeReduction => "You cast your spells faster.",
            _ => charm.charmData.CharmName,
        };
    }
}
