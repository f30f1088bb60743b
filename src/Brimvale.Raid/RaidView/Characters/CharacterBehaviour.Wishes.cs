namespace BV;

// The player's hero begins at the click. The simulation begins his cast only some ticks later, or never.
public sealed partial class CharacterBehaviour
{
    /// <summary>
    /// Until the cast begins, its wind-up slows down towards this share of itself, so that it is still under way then, however late that
    /// is. Nobody has left the ground by then.
    /// </summary>
    const float WishedShare = 0.5f;
    /// <summary>The share of what is left of that which passes in a second, and the slowest pace.</summary>
    const float WishRate = 3, SlowestWish = 0.01f;
    /// <summary>Who drinks from the click on must drink more slowly to be done in time.</summary>
    const float WishedDraught = 0.8f;

    /// <summary>null: the simulation has answered.</summary>
    SpellCast? wish;
    bool wishIsShown;

    void OnPlayerCastChanged(Character character, SpellCast cast)
    {
        if (!character.IsOwnerOfCharacterDeck(cast.deck)) return;
        var stage = Player.Instance!.Cast.Stage;
        if (stage == CastStage.Wished && !IsWished(cast))
        {
            wish = cast;
            wishIsShown = false;
            ShowWish(character);
        }
        else if (stage == CastStage.Dropped && wish is not null)
        {
            wish = null;
            animator?.SetFloat(Parameter.Windup, 0);
        }
    }

    bool IsWished(SpellCast cast) => wish is { } wished && (wished.deck, wished.spellIndex) == (cast.deck, cast.spellIndex);

    void ShowWish(Character character)
    {
        if (wish is not { } cast) return;
        if (!wishIsShown)
        {
            // A swing that lands before the cast can begin is not cut short.
            int soonest = SingletonBVAPI.API.gameParameters.standardActionDelay;
            if (character.CanAutoAttack() && character.delayUntilNextAutoAttack < soonest) return;
            Gather(character, cast);
            wishIsShown = true;
        }
        float pace = cast.deck.GetSpell(cast.spellIndex) is { } spell && ClipsOf(spell.spellID) is { } clips
            ? clips.Start.Seconds * Math.Max(SlowestWish, WishRate * (WindupLeft - (1 - WishedShare)))
            : WishedDraught;
        animator?.SetFloat(Parameter.Windup, pace);
    }

    /// <summary>The cast begins. Gives whether the body is at it already.</summary>
    bool FulfilWish(SpellCast cast)
    {
        bool isAtIt = IsWished(cast) && wishIsShown && animator?.StateOf(CharacterAnimations.ActionLayer) != CharacterAnimations.Nothing;
        wish = null;
        return isAtIt;
    }
}
