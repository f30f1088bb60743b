using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>
/// The last touches between whoever moves the game camera and the picture: the fight sits in the part of the frame that the HUD
/// leaves free, and heavy blows jolt the view.
/// </summary>
/// <param name="shaker">Stands by itself at the origin, so that a shake never holds the moving camera back.</param>
public sealed class RaidLens(Camera camera, CameraShaker shaker) : Component
{
    /// <summary>The camera aims at feet, and bodies rise from there: the aim goes below the middle of the frame.</summary>
    public const float Shift = -0.075f;
    const float Near = 1.5f;
    /// <summary>The least weight of a hit on the player's hero that is felt, and of one that is felt hard.</summary>
    const float FeltShare = 0.06f, HardShare = 0.18f;
    const float SecondsBetweenJolts = 0.25f;

    float nextJolt;

    protected override void OnEnable()
    {
        this.Listen(SingletonBVAPI.Events.characterTakesDamage, OnDamage);
        this.ListenToDeaths(OnDeath);
        camera.LensShift = new(0, Shift);
        camera.Near = Near;
    }

    protected override void LateStep() => Place.LocalPosition = shaker.Place.Position;

    static ShakeParameters? JoltOf(CharacterHit hit) =>
        hit.toCharacter.isPlayer ? hit.Weight >= HardShare ? Jolts.Thump : hit.Weight >= FeltShare ? Jolts.Breath : null
        : hit.fromCharacter is not { isPlayer: true } ? null
        : hit.Kills ? Jolts.Knock
        : hit.isCritical || hit.Weight >= HardShare ? Jolts.Breath
        : null;

    void OnDamage(CharacterHit hit)
    {
        if (Time.Now < nextJolt || JoltOf(hit) is not { } jolt) return;
        nextJolt = Time.Now + SecondsBetweenJolts;
        shaker.Shake(jolt);
    }

    void OnDeath(Character character)
    {
        if (character.isBoss || character.isPlayer) shaker.Shake(Jolts.Thump);
    }
}
