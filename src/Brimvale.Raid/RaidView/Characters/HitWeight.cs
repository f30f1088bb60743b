namespace BV;

/// <summary>How heavily a hit is felt.</summary>
public static class HitWeight
{
    extension(CharacterHit hit)
    {
        /// <summary>
        /// The share of its victim's health that it takes. Beside a boss's every hit is small, so what a hero deals counts against his own
        /// health if that is less.
        /// </summary>
        public float Weight
        {
            get
            {
                int health = hit.toCharacter.maxHealth;
                if (hit.fromCharacter is { IsTeamHero: true } hero && hit.toCharacter.IsTeamEnemy)
                    health = Math.Min(health, hero.maxHealth);
                return hit.hitValue / (float)Math.Max(1, health);
            }
        }

        /// <summary>A hit on the dead does not kill them again.</summary>
        public bool Kills => hit is { healthBeforeHit: > 0, healthAfterHit: <= 0 };
    }
}
