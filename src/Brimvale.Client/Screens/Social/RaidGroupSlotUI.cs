using KYR.Online;
using Veltrane.Plugins.Friends.Dto;

namespace BV.UI;

/// <summary>The place of one career in a raid group: its member, or a way to join.</summary>
public sealed class RaidGroupSlotUI : RectNode
{
    /// <summary>So that a double click on "Join" does not quit at once.</summary>
    const float QuitDelay = 0.5f;
    const float JoinDelay = 1;

    readonly CareerType careerType;
    readonly Image filledSlot, emptySlot = new(Fittings.Card(Theme.Night));
    readonly Image gilding = new(Fittings.Gilding), crowns = Widgets.Icon("crown", 84);
    readonly Label playerNameText = new("", Texts.Heading), levelText = new("", Texts.Label);
    readonly Label waitingText = new("", Texts.Number) { Wrap = true };
    readonly Button kickButton, quitButton, addFriendButton, joinButton;
    readonly RectNode inRaidIndicator;
    bool wasAlreadyFilled;
    float quitFrom, joinFrom;

    public RaidGroupSlotUI(RaidGroupUI parentGroup, CareerType career, Graphic figure, Graphic shadow)
    {
        careerType = career;
        kickButton = Kit.Button("Kick", Theme.Danger, () => parentGroup.PlayerLeave(this), size: ButtonSize.Small);
        quitButton = Kit.Button("Quit", Theme.Danger, () => parentGroup.PlayerLeave(this), size: ButtonSize.Small);
        addFriendButton = Kit.IconButton("add-friend", Theme.Plain, OnAddFriendClicked, size: ButtonSize.Small);
        joinButton = Kit.Button("Join", Theme.Play, () =>
        {
            joinFrom = Time.RealNow + JoinDelay;
            parentGroup.JoinClicked();
        });
        inRaidIndicator = new Image(Frames.Ribbon(Theme.Danger)).With(new Label("In raid", Texts.Label));
        crowns.Rotation = -14;
        shadow.Tint = Color.Black.WithAlpha(0.55f);

        filledSlot = new Image(Fittings.Card(career.Ramp)).With(
            gilding,
            new RectNode { Clips = true }.Fill(12, -40, 12, 60).With(figure.Sized(440, 480)),
            new Image(Fittings.Board(career.Ramp)).Strip(Point.Bottom, 80, -4, -6).With(playerNameText.Fill(34, 0, 34, 6)),
            new Image(Mounts.LevelBadge).Centered(Point.TopLeft, 30, -30, 68, 72).With(levelText.Fill(0, 0, 0, 4)),
            crowns.Centered(Point.TopRight, -46, -26, 84, 84),
            inRaidIndicator.Centered(Point.Center, 0, 0, 250, 52),
            new Row(6).Strip(Point.Bottom, Widgets.TouchSize, 82, Gap.Tight).With(addFriendButton, kickButton, quitButton));
        emptySlot.With(
            new RectNode { Clips = true }.Fill(12, 28, 12, 12).With(shadow.Sized(440, 480)),
            waitingText.Strip(Point.Bottom, 100, 30, 30),
            joinButton.Strip(Point.Bottom, (int)ButtonSize.Usual, 30, Gap.Usual));
        this.With(filledSlot, emptySlot);
    }

    public RaidMember RaidMember { get; private set; }

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    public void SetFilled(RaidMember member)
    {
        RaidMember = member;
        filledSlot.Active = true;
        emptySlot.Active = false;
        playerNameText.Text = member.GetColoredDisplayName();
        levelText.Text = $"{member.CareerLevel + 1}";
        inRaidIndicator.Active = (member.Flags & (int)RaidGroupFlags.Started) != 0;

        var me = Online.GetUserId();
        var leader = Online.RaidGroups.GetRaidGroupById(member.raidGroupID)?.UserId;
        var isMe = member.UserID == me;
        var isLeader = member.UserID == leader;
        gilding.Active = isMe;
        crowns.Active = isLeader;
        addFriendButton.Dimmed(false).Active = member.IsInvitableByCurrentUser() && member.IsInCurrentUserGroup();
        kickButton.Active = leader == me && !isMe;
        quitButton.Active = isMe && !isLeader;
        if (isMe && !wasAlreadyFilled) quitFrom = Time.RealNow + QuitDelay;
        wasAlreadyFilled = isMe;
    }

    public void SetEmpty(bool interactable)
    {
        filledSlot.Active = false;
        emptySlot.Active = true;
        wasAlreadyFilled = false;
        joinButton.Active = interactable;
        waitingText.Active = !interactable;
        waitingText.Text = $"Waiting for a {careerType}...";
    }

    protected override void Step(float realSeconds)
    {
        quitButton.Dimmed(Time.RealNow < quitFrom);
        joinButton.Dimmed(Time.RealNow < joinFrom);
    }

    void OnAddFriendClicked()
    {
        var invited = RaidMember;
        addFriendButton.Dimmed();
        SocialWish.Ask(() => Online.Friends.InviteFriend(invited.UserID!).Watched(), answer =>
        {
            if (answer is { IsSuccessful: true, Result: FriendsErrorCode.Success })
                NotificationManager.SafeQueueNotification(new()
                {
                    icon = "add-friend", text = "Invite Sent!", notificationTypeName = "Info", displayDuration = 2,
                });
            else FrameFriends.TellWhyNot(invited.UserID!, answer.IsSuccessful ? answer.Result : FriendsErrorCode.Undef);
            if (this.Exists() && RaidMember == invited) SetFilled(invited);
        });
    }
}
