using System.Diagnostics.CodeAnalysis;
using Brimvale.Content;
using Brimvale.Engine.Ui;

namespace BV;

/// <summary>The player's friends, as far as views need them.</summary>
public interface IFriendRoster
{
    bool ContainsFriendWithId(string accountId);
    void Invite(string accountId);
}

/// <summary>What views ask of the game's objects, as far as the answer is no picture.</summary>
public static partial class BVViewExtensions
{
    static BVViewExtensions() => FrameLoop.Resetting += () => Friends = null;

    /// <summary>Null while nobody is signed in: then nobody is a friend, and nobody can be asked to be one.</summary>
    public static IFriendRoster? Friends { get; set; }

    public static string GetColoredDisplayName(string name, bool isFriend, bool isDev, bool isLegend)
    {
        var palette = SingletonBVAPI.API.objectMapper.Require<BVModels.ColorPalette>(Authored.Game.NameColors.colorPaletteID);
        var color = palette.GetColorByName(isDev ? "Dev" : isLegend ? "Legend" : isFriend ? "Friend" : "Default");
        return $"<color={color.ToHtmlColor()}>{RichText.Neutralise(name)}</color>";
    }

    public static string GetColoredDisplayName(this Gameplay.Character? character) => !character ? "" : GetColoredDisplayName(
        character.DisplayName,
        character.IsInCurrentUserFriendList(),
        isDev: character.SafeGetExtraDataInt(Gameplay.Character.ExtraDataKYRDevKey) == 1,
        isLegend: character.SafeGetExtraDataInt(Gameplay.Character.ExtraDataLegendKey) == 1);

    public static bool IsInCurrentUserFriendList(this Gameplay.Character? character) =>
        character?.GetDrovikID() is { Length: > 0 } id && Friends?.ContainsFriendWithId(id) == true;

    public static bool IsInvitableByCurrentUser([NotNullWhen(true)] this Gameplay.Character? character) =>
        Friends != null && character is { Allocated: true, isPlayer: false } && !character.IsHeroAI()
        && !string.IsNullOrEmpty(character.GetDrovikID()) && !character.IsInCurrentUserFriendList() && character.AllowsFriendRequests();
}
