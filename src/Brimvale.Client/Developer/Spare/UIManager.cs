namespace Brimvale.Client.Developer;

/// <summary>Switches a scene for developers between its login and the choice of a role.</summary>
public sealed class UIManager(Node LoginScenery, Node RoleSecletionScenery) : Component
{
    public enum Scenery { Login, RoleSelection }

    public void DisplayLogin() => SwitchScenery(Scenery.Login);
    public void DisplayRoleSelection() => SwitchScenery(Scenery.RoleSelection);
    public void HideAllScenery() => LoginScenery.Active = RoleSecletionScenery.Active = false;

    public void SwitchScenery(Scenery scenery)
    {
        LoginScenery.Active = scenery != Scenery.RoleSelection;
        RoleSecletionScenery.Active = scenery == Scenery.RoleSelection;
    }

    protected override void OnStart() => DisplayLogin();
}
