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
    const float Shift = -0.075f, Near = 1.5f;
    /// <summary>The share of its health that a blow must take from the hero to be felt, and to be felt hard.</summary>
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

    void OnDamage(CharacterHit hit)
    {
        float share = hit.hitValue / (float)Math.Max(1, hit.toCharacter.maxHealth);
        bool taken = hit.toCharacter.isPlayer, dealt = !taken && hit.fromCharacter is { isPlayer: true };
        if (Time.Now < nextJolt || !(taken ? share >= FeltShare : dealt && (hit.isCritical || share >= HardShare))) return;
        nextJolt = Time.Now + SecondsBetweenJolts;
        shaker.Shake(taken && share >= HardShare ? Jolts.Thump : Jolts.Breath);
    }

    void OnDeath(Character character)
    {
        if (character.isBoss || character.isPlayer) shaker.Shake(Jolts.Thump);
    }
}
