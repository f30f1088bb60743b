using BV.UI;
using KYR.Online;
using Veltrane.Plugins.Friends.Dto;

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
        if (CanAddFriend()) StartRoutine(Invite(myCharacter!));
        else EngineLog.Error("You should not be able to add the friend!");
    }

    protected override void OnCreate() =>
        addFriendButton = rectTransform.Add(Kit.IconButton("friends", Theme.Go, OnAddFriendClicked, size: ButtonSize.Small))
            .With(new Image(Icons.Get("plus")).Centered(Point.TopRight, -8, -8, 40, 40));

    protected override void OnEnable() => this.Listen(Events.podiumDisplayed, DisplayCanAddFriend);

    IEnumerator Invite(Character hero)
    {
        var answer = OnlineServicesInterface.Instance.Friends.InviteFriend(hero.GetDrovikID()!);
        yield return answer;
        if (answer.Result == FriendsErrorCode.FriendAcceptFlagError)
            rectTransform.Refuse($"{RichText.Neutralise(hero.DisplayName)} takes no invite from you at the moment.");
    }
}
