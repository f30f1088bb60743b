using System.Diagnostics.CodeAnalysis;
using Brimvale.Content;
using Brimvale.Engine.Ui;
using Veltrane.Plugins.Friends.Dto;

namespace BV;

/// <summary>What views ask of the game's objects, as far as the answer is no picture.</summary>
public static partial class BVViewExtensions
{
    /// <summary>Null while nobody is signed in: then nobody is a friend, and nobody can be asked to be one.</summary>
    static Friends? Friends =>
        OnlineServicesInterface.Exists && !OnlineServicesInterface.OfflineMode && Online.Initialised ? Online.Friends : null;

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

    /// <summary>By what the cache knows of his marks; a later call may know more. Without an id the name has no colour.</summary>
    public static string GetColoredDisplayName(string name, string? drovikID)
    {
        if (string.IsNullOrEmpty(drovikID)) return RichText.Neutralise(name);
        var marks = Online.UserData.GetCachedUserDataWithUserId(drovikID);
        return GetColoredDisplayName(name, isFriend: Friends?.ContainsFriendWithId(drovikID) == true,
            isDev: marks?.SafeGetInt(Gameplay.Character.ExtraDataKYRDevKey) == 1,
            isLegend: marks?.SafeGetInt(Gameplay.Character.ExtraDataLegendKey) == 1);
    }

    public static string GetColoredDisplayName(this Friend? friend) =>
        friend is null ? "" : GetColoredDisplayName(friend.Name ?? "", friend.GetDrovikID());

    public static bool IsInCurrentUserFriendList(this Gameplay.Character? character) =>
        character?.GetDrovikID() is { Length: > 0 } id && Friends?.ContainsFriendWithId(id) == true;

    public static bool IsInvitableByCurrentUser([NotNullWhen(true)] this Gameplay.Character? character) =>
        Friends is not null && character is { Allocated: true, isPlayer: false } && !character.IsHeroAI()
        && !string.IsNullOrEmpty(character.GetDrovikID()) && !character.IsInCurrentUserFriendList() && character.AllowsFriendRequests();

    extension(RaidMember member)
    {
        public string GetColoredDisplayName() => member.Name is { Length: > 0 } name ? GetColoredDisplayName(name, member.UserID) : "";

        public bool IsInCurrentUserFriendList() => member.UserID is { Length: > 0 } id && Friends?.ContainsFriendWithId(id) == true;
        public bool IsInCurrentUserInviteList() => member.UserID is { Length: > 0 } id && Friends?.ContainsFriendInviteWithId(id) == true;
        public bool IsInCurrentUserGroup() => member.UserID is { Length: > 0 } && Online.RaidGroups.IsCurrentRaidGroup(member.raidGroupID);

        public bool HasRecentlyBeenInvitedByCurrentUser() =>
            member.UserID is { Length: > 0 } id && Friends?.HasRecentlyInvitedFriendWithId(id) == true;

        public bool IsInvitableByCurrentUser() => member.UserID is { Length: > 0 } id && id != Online.GetUserId()
            && !member.IsInCurrentUserFriendList() && !member.IsInCurrentUserInviteList() && !member.HasRecentlyBeenInvitedByCurrentUser()
            && Friends?.GetCachedAcceptInviteFlag(id) == true;
    }
}
