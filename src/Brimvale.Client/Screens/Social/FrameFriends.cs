using KYR.Online;
using Veltrane.Plugins.Friends.Dto;

namespace BV.UI;

/// <summary>The player's own id, the invitations that wait for his answer, and his friends.</summary>
public sealed class FrameFriends : RectNode
{
    const string RemovedByFriend = "RBF";
    /// <summary>Enough of it to tell friends of one name apart.</summary>
    const int ShownIdLength = 6;

    readonly ItemList invites = new("friends"), friends = new("friends");
    readonly RectNode inviteList;
    readonly UserIdButton userIdButton = new();
    readonly RectNode friendsHeading = Kit.Section("Friends", Theme.Plain);
    PopupBaseWindow? popup;
    bool isOutdated, hasInvited;

    public FrameFriends()
    {
        var addFriendButton = Kit.Button("Add", Theme.Go, AddFriendPopup, icon: "add-friend");
        inviteList = new Column(Gap.Usual).With(Kit.Section("Invitations", Theme.Play), invites);
        this.With(new Column(Gap.Group).With(
            new Row(Gap.Usual).With(userIdButton.Stretched(), addFriendButton), inviteList,
            new Column(Gap.Usual).With(friendsHeading, friends)).Scrolling());
        Online.Friends.RegisterListChangedCallback(OnListChanged);
        this.WhenOver(() => Online.Friends.UnregisterListChangedCallback(OnListChanged));
        var events = SingletonBVAPI.Events;
        this.Listen(events.receivedFriendRequest, () => Note("FrameFriend.OnFriendAdded"));
        this.Listen(events.friendListFriendRemoved, () => Note("FrameFriend.OnFriendRemoved"));
        this.Listen(events.friendListUpdated, () => Note("FrameFriend.OnFriendUpdated"));
    }

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    static bool HasNoRoom => Online.Friends.GetFriendsList().Count >= Friend.MostOfOne;

    public void SetIsActive(bool active)
    {
        Active = active;
        if (active) Refresh();
    }

    public void Refresh()
    {
        isOutdated = false;
        userIdButton.Refresh();
        var invitations = Online.Friends.GetInviteList();
        inviteList.Active = friendsHeading.Active = invitations.Count > 0;
        invites.Show(invitations, CreateInviteUI, empty: "");
        friends.Show(Online.Friends.GetFriendsList(), CreateFriendUI, empty:
            OwnServer.IsPlayedOn ? OwnServer.Solitude
            // Nobody tells him of a refusal.
            : hasInvited ? "Whoever accepts your invitation stands here."
            : "No friends here yet. Give them your Drovik ID, or add theirs.");
    }

    /// <summary>The notices of a frame make one new list.</summary>
    protected override void Step(float realSeconds)
    {
        if (isOutdated) Refresh();
    }

    void OnListChanged() => isOutdated = true;

    /// <summary>What happens to a hidden list is no news.</summary>
    void Note(string happening)
    {
        if (Active) EngineLog.Info(happening.InRed());
    }

    RectNode CreateFriendUI(Friend friend)
    {
        var isRemoved = friend.KYRDetails?.Contains(RemovedByFriend, StringComparison.Ordinal) == true;
        var isOnline = friend.Status == FriendStatus.Online;
        var name = friend.GetColoredDisplayName() + (isRemoved ? " Remove By Friend" : "");
        var state = isOnline ? friend.ShownDetails : "Offline";
        var hasNamesake = Online.Friends.GetFriendsList().Exists(other => other != friend && other.Name == friend.Name);
        return Person(name, hasNamesake ? $"{state} (ID {friend.UserId![..ShownIdLength]}...)" : state, isOnline && !isRemoved,
            Kit.IconButton("close", Theme.Danger, () => RemoveFriend(friend.UserId!, friend.ShownName), size: ButtonSize.Small));
    }

    RectNode CreateInviteUI(Friend inviting) => Person(inviting.GetColoredDisplayName(), "would like to be your friend.", isOnline: true,
        Kit.IconButton("close", Theme.Danger, () => Answer(inviting.UserId!, accept: false), size: ButtonSize.Small),
        Kit.IconButton("check", Theme.Go, () => Answer(inviting.UserId!, accept: true), size: ButtonSize.Small));

    /// <summary>On a dark board, because names have colours of their own.</summary>
    static Row Person(string name, string state, bool isOnline, params ReadOnlySpan<RectNode> buttons) =>
        new Row(Gap.Usual) { Padding = new(Gap.Group, 20, Gap.Group, 26) }.On(Fittings.Board(Theme.Night)).With(
            new Image(Mounts.Gem(isOnline ? Theme.Go : Theme.Off)).Sized(62, 69),
            new Column { MinSize = new(220, 0) }.Stretched().With(
                new Label(name, Texts.Heading, Align.Left) { Opacity = isOnline ? 1 : 0.55f },
                new Label(state, Texts.Label.Colored(Theme.Muted), Align.Left) { Wrap = true }))
            .With(buttons);

    void Answer(string invitingUserId, bool accept)
    {
        if (accept && HasNoRoom)
            TellWhyNot(invitingUserId, FriendsErrorCode.FriendAcceptFlagError);
        else
            Wish(
                () => Online.Friends.AnswerFriendInvitation(invitingUserId, accept),
                accept ? $"AcceptInviteCoroutine: {invitingUserId} success" : $"Invite {invitingUserId} declined",
                accept ? $"AcceptInviteCoroutine: {invitingUserId} failure" : "Invite couldn't be declined");
    }

    void RemoveFriend(string friendUserId, string shownName)
    {
        if (popup.Exists()) return;
        popup = Popup_PromptMessage.Ask(
            "friends", "Are you sure?",
            $"<b>{shownName}</b>\nAre you sure you want to remove this player from your friend list?",
            onOk: () => Wish(
                () => Online.Friends.RemoveFriend(friendUserId), "Friend successfully removed", "Friend couldn't be removed"),
            dangerous: true);
    }

    void Wish(Func<Task<bool>> wish, string done, string failed) => SocialWish.Ask(wish, answer =>
    {
        if (answer is { IsSuccessful: true, Result: true }) EngineLog.Info(done);
        else EngineLog.Warning(failed);
        if (this.Exists()) Refresh();
    });

    void AddFriendPopup()
    {
        if (popup.Exists() || PopupManager.PopWindow<Popup_AddFriend>() is not { } asking) return;
        popup = asking;
        asking.Initialize(() => Invite(asking));
    }

    void Invite(Popup_AddFriend asking)
    {
        // Whoever types or reads an id out loud does not see its spaces and capitals. Some paste the page's whole line.
        var friendId = string.Concat(asking.FriendIdInputField.Text.Where(letter => !char.IsWhiteSpace(letter))).ToLowerInvariant()
            .Replace("drovikid:", "");
        if (friendId == "")
        {
            TellWhyNot(friendId, FriendsErrorCode.FriendArgMustNotBeNull, then: asking.FriendIdInputField.BeginEditing);
            return;
        }
        asking.okButton.Dimmed();
        SocialWish.Ask(() => Online.Friends.InviteFriend(friendId).Watched(), answer =>
        {
            if (asking.Exists()) asking.Close();
            var code = answer.IsSuccessful ? answer.Result : FriendsErrorCode.Undef;
            if (code != FriendsErrorCode.Success) TellWhyNot(friendId, code);
            // Perhaps only since this moment: two invites that cross make friends.
            else if (Online.Friends.ContainsFriendWithId(friendId))
                Popup_PromptMessage.Tell("friends", "Friends already!", "You are friends already. No invite is needed.");
            else
            {
                hasInvited = true;
                Popup_PromptMessage.Tell(
                    "add-friend", "Invite Sent!",
                    "An invite has been sent! Your friend will be added to your list once he accepts the invite.");
            }
            if (this.Exists()) Refresh();
        });
    }

    public static void TellWhyNot(string friendId, FriendsErrorCode why, Action? then = null)
    {
        var notFound = $"We couldn't find this <color=green>DrovikID</color> ({RichText.Neutralise(friendId)}).";
        Popup_PromptMessage.Tell("unknown", "Sorry!", why switch
        {
            FriendsErrorCode.FriendArgMustNotBeNull => "Enter your friend's <color=green>DrovikID</color> first.",
            FriendsErrorCode.YouCannotInviteYourselfAsFriend =>
                "This <color=green>DrovikID</color> is your own. Your friend needs it, and you need his.",
            FriendsErrorCode.FriendDoesNotExist => OwnServer.IsPlayedOn ? $"{notFound}\n\n{OwnServer.Solitude}" : notFound,
            FriendsErrorCode.FriendAcceptFlagError when HasNoRoom =>
                $"You have {Friend.MostOfOne} friends, and there is no room for another.",
            FriendsErrorCode.FriendAcceptFlagError => "This player takes no invite from you at the moment. He can invite you.",
            _ => $"{notFound} Please try again.",
        }, then);
    }
}
