using KYR.Online;

namespace HUD;

/// <summary>The badge on the podium that asks another player to be a friend.</summary>
public sealed class UI_WorldLifeBarFriend : HudWidget
{
    Button addFriendButton = null!;
    Character? myCharacter;

    public void Initiatlize(Character character)
    {
        myCharacter = character;
        Display(false);
    }

    public void Display(bool display) => addFriendButton.Active = display;

    public bool CanAddFriend() => myCharacter.IsInvitableByCurrentUser();

    public void DisplayCanAddFriend() => Display(CanAddFriend());

    public void OnAddFriendClicked()
    {
        Display(false);
        if (CanAddFriend()) _ = OnlineServicesInterface.Instance.Friends.InviteFriend(myCharacter!.GetDrovikID()!);
        else EngineLog.Error("You should not be able to add the friend!");
    }

    protected override void OnCreate() =>
        addFriendButton = rectTransform.Add(Kit.IconButton("friends", Theme.Go, OnAddFriendClicked, size: ButtonSize.Small))
            .With(new Image(Icons.Get("plus")).Centered(Point.TopRight, -8, -8, 40, 40));

    protected override void OnEnable() => this.Listen(Events.podiumDisplayed, DisplayCanAddFriend);
}
