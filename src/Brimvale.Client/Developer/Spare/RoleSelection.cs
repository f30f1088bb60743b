using KYR.Online;

namespace Brimvale.Client.Developer;

/// <summary>Three roles, of which each player of a session takes one. What it shows is what the session has told.</summary>
public sealed class RoleSelection : Column
{
    public enum ButtonStatus
    {
        Free,

        /// <summary>Somebody else has it.</summary>
        Taken,
        Mine,

        /// <summary>The player has another one.</summary>
        Inactive,
    }

    readonly Dictionary<HeroRole, CustomButton> buttonRoles;
    GameSessionService? gameSessionService;

    /// <summary>Not while a role is on its way back: he may already ask for another.</summary>
    bool isRoleSelected;

    public RoleSelection() : base(Gap.Usual)
    {
        buttonRoles = new()
        {
            [HeroRole.Tank] = new("shield", "Tank", TrySelectTank),
            [HeroRole.Healer] = new("heart", "Healer", TrySelectSoins),
            [HeroRole.DamageDealer] = new("swords", "Damage dealer", TrySelectDegats),
        };
        foreach (var (_, role) in buttonRoles) Add(role.Button);
    }

    public Color ColorSelectedRole { get; init; } = Theme.Go.Light;
    public Color ColorSelectedByOther { get; init; } = Theme.Danger.Light;
    public Color ColorDisabled { get; init; } = new(200 / 255f, 200 / 255f, 200 / 255f, 128 / 255f);

    /// <summary>The player's own, once the session has told it.</summary>
    public HeroRole SelectedRole { get; private set; } = HeroRole.UnSelected;

    public void Init(GameSessionService service)
    {
        gameSessionService = service;
        service.OnHeroRoleSelectionEvent += OnHeroRoleSelection;
        this.WhenOver(() => service.OnHeroRoleSelectionEvent -= OnHeroRoleSelection);
    }

    public void TrySelectTank() => TrySelectRole(HeroRole.Tank);
    public void TrySelectSoins() => TrySelectRole(HeroRole.Healer);
    public void TrySelectDegats() => TrySelectRole(HeroRole.DamageDealer);

    /// <summary>Does nothing for a player who has one.</summary>
    public void TrySelectRole(HeroRole role)
    {
        if (!isRoleSelected) gameSessionService?.SelectRole(role);
    }

    public void ReleaseRole()
    {
        isRoleSelected = false;
        gameSessionService?.ReleaseRole(SelectedRole);
    }

    public void OnHeroRoleSelection(HeroRoleSelectionUpdate update)
    {
        var role = (HeroRole)update.Role;
        if (!buttonRoles.TryGetValue(role, out var told)) return;
        if (update is { IsActionSelection: true, IsMine: true })
        {
            SelectedRole = role;
            isRoleSelected = true;
            Turn(ButtonStatus.Free, ButtonStatus.Inactive);
        }
        else if (!update.IsActionSelection && role == SelectedRole)
        {
            SelectedRole = HeroRole.UnSelected;
            isRoleSelected = false;
            Turn(ButtonStatus.Inactive, ButtonStatus.Free);
        }
        told.Status = !update.IsActionSelection ? ButtonStatus.Free : update.IsMine ? ButtonStatus.Mine : ButtonStatus.Taken;
        foreach (var (name, button) in buttonRoles)
        {
            EngineLog.Info($"Role '{name}' a le statut '{button.Status}'");
            Dress(button);
        }

        void Turn(ButtonStatus from, ButtonStatus to)
        {
            foreach (var button in buttonRoles.Values)
                if (button.Status == from) button.Status = to;
        }
    }

    void Dress(CustomButton button)
    {
        button.Button.Tint = button.Status switch
        {
            ButtonStatus.Taken => ColorSelectedByOther,
            ButtonStatus.Mine => ColorSelectedRole,
            ButtonStatus.Inactive => ColorDisabled,
            _ => Color.White,
        };
        button.Button.Interactable = button.Status is ButtonStatus.Free or ButtonStatus.Mine;
        button.Button.RemoveAllListeners();
        button.Button.Clicked += button.Status == ButtonStatus.Mine ? ReleaseRole : button.Select;
    }

    sealed class CustomButton(string icon, string caption, Action select)
    {
        public Action Select => select;
        public ButtonStatus Status { get; set; }

        public Button Button { get; } = new Button(Frames.Button(Theme.Paper), select) { Name = caption }.Sized(620, 140)
            .With(Kit.Tag(icon, caption, Texts.Title).Fill(Gap.Usual));
    }
}
