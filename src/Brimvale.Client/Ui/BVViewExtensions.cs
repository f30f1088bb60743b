using System.Diagnostics.CodeAnalysis;
using Brimvale.Art.Interface;
using Brimvale.Content;
using Brimvale.Engine.Ui;
using BV.Gameplay;

namespace BV;

/// <summary>The player's friends, as far as views need them.</summary>
public interface IFriendRoster
{
    bool ContainsFriendWithId(string accountId);
    void Invite(string accountId);
}

/// <summary>Turns the game's objects into what a view shows of them.</summary>
public static partial class BVViewExtensions
{
    /// <summary>Null while nobody is signed in: then nobody is a friend, and nobody can be asked to be one.</summary>
    public static IFriendRoster? Friends { get; set; }

    public static Picture? GetSpriteForRaidDeck(this Spell spell) => IconAt(spell.IconPathForRaidDeck);
    public static Picture? GetSpriteForMetaGame(this Spell spell) => IconAt(spell.IconPathForMetaGame);
    public static Picture? GetSpriteForQTE(this Spell spell) => IconAt(spell.IconPathForQTE);
    public static Picture? GetSpellEffectSprite(this Spell spell) => IconAt(spell.IconPathForSpellEffect);
    public static Picture GetCastTypeSprite(this Spell spell) => Icons.Get(spell.CastTypeIsGround() ? "target-area" : "target-single");

    public static string GetColoredDisplayName(string name, bool isFriend, bool isDev, bool isLegend)
    {
        var palette = SingletonBVAPI.API.objectMapper.Require<BVModels.ColorPalette>(Authored.Game.NameColors.colorPaletteID);
        var color = palette.GetColorByName(isDev ? "Dev" : isLegend ? "Legend" : isFriend ? "Friend" : "Default");
        return $"<color={color.ToHtmlColor()}>{RichText.Neutralise(name)}</color>";
    }

    public static string GetColoredDisplayName(this Character? character) => !character ? "" : GetColoredDisplayName(
        character.DisplayName,
        character.IsInCurrentUserFriendList(),
        isDev: character.SafeGetExtraDataInt(Character.ExtraDataKYRDevKey) == 1,
        isLegend: character.SafeGetExtraDataInt(Character.ExtraDataLegendKey) == 1);

    public static bool IsInCurrentUserFriendList(this Character? character) =>
        character?.GetDrovikID() is { Length: > 0 } id && Friends?.ContainsFriendWithId(id) == true;

    public static bool IsInvitableByCurrentUser([NotNullWhen(true)] this Character? character) =>
        Friends != null && character is { Allocated: true, isPlayer: false } && !character.IsHeroAI()
            && !string.IsNullOrEmpty(character.GetDrovikID())
        && !character.IsInCurrentUserFriendList() && character.AllowsFriendRequests();

    static Picture? IconAt(string? path) => string.IsNullOrEmpty(path) ? null : Icons.Get(path);
}
