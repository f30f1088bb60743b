/*
 * Reads the projectile handler from Built at each access, keeping no reference here.
 */
namespace BV.Gameplay;

public sealed partial class GameScheduler
{
    public ProjectileHandler projectileHandler => Built.Projectiles;
}
