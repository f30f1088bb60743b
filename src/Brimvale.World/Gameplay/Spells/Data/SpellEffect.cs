namespace BV.Gameplay;

/// <summary>The vocabulary of effects. The numbers are stored in the game's data.</summary>
public sealed partial class SpellEffect
{
    public enum EffectType { Damage = 1, Heal = 2, Buff = 4, Debuff = 8, Dot = 16, Hot = 32, Taunt = 64 }

    public enum StateList
    {
        None, Unused01, Unused02, Unused03, Stun, Fear, Root, Unused04, DeprecatedShield, Silence, Unused05, DamageImmune,
    }
}
