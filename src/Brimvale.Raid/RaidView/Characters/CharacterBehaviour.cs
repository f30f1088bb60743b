using Brimvale.Engine.Animation;

namespace BV;

/// <summary>
/// What is seen of one character. The simulation knows nothing of it: it reads the character every frame and hears its events.
/// Its node stands where the character does, or a little aside; easing and recoil are left to the <see cref="CharacterBody"/> below it.
/// </summary>
public sealed partial class CharacterBehaviour(CharacterBody body) : KYRMono
{
    static readonly List<CharacterBehaviour> Views = [];

    /// <summary>Tells a monster's template from the others.</summary>
    public int behaviourID;
    /// <summary>The names of the portraits; a hero's are taken by role when the view is bound.</summary>
    public string characterIcon = "";
    public string? characterIconGlow;
    public string[] heroCharacterIcons = [], heroCharacterIconsGlow = [];
    /// <summary>The size of the box that can be tapped, in metres.</summary>
    public Vector3 UITargetBounds = new(1, 2, 1);
    /// <summary>From the top of the head to the life bar.</summary>
    public Vector3 UIWorldLifeBarOffset;

    /// <summary>Switched on when the raid starts.</summary>
    public SimpleParent? headGroup;
    public SceneNode? scalp, swordVFXAnchor, staffVFXAnchor, panVFXAnchor, enemyWeaponVFXAnchor;

    /// <summary>The views that exist, oldest first.</summary>
    public static IReadOnlyList<CharacterBehaviour> characterBehaviourList => Views;

    /// <summary>null: not bound yet, or shown outside a raid.</summary>
    public Character? myCharacter { get; private set; }
    public CharacterBody Body => body;

    /// <summary>It takes part in the raid, and has not fallen.</summary>
    public bool Stands => myCharacter is { Allocated: true, isDead: false };

    /// <summary>The picture is about these two: the player's hero, and whom he aims at.</summary>
    public bool Leads => Player.Instance is { } player && (myCharacter == player.myCharacter || myCharacter == player.currentTarget);

    float Height => myCharacter?.Height.ToEngineWorld() ?? body.Figure.Kind.Height;

    /// <summary>The newest view of a character that still exists.</summary>
    public static CharacterBehaviour? FindCharacterBehaviourFromCharacter(Character? character)
    {
        for (int i = Views.Count - 1; i >= 0 && character; i--)
            if (Views[i].myCharacter == character && Views[i].Exists()) return Views[i];
        return null;
    }

    public void Initialize(Character character)
    {
        myCharacter = character;
        ListenTo(character);
        if (character.IsTeamHero)
        {
            characterIcon = heroCharacterIcons[character.characterRole];
            if (characterIconGlow is not null) characterIconGlow = heroCharacterIconsGlow[character.characterRole];
        }
        TakeFirstPlace(character);
    }

    public Vector3 GetFeetPosition() => this.Exists() ? Place.Position : Vector3.Zero;
    public Vector3 GetHeadPosition() => this.Exists() ? Place.Position + Vector3.UnitY * Height : Vector3.UnitY;
    public Vector3 GetMiddlePosition() => (GetFeetPosition() + GetHeadPosition()) / 2;

    /// <summary>What surrounds a character goes along when it leaps or is thrown.</summary>
    public SceneNode? GetMiddleTransform() => this.Exists() ? body.Figure.NodeAt(Socket.Heart) : null;

    public SceneNode? GetScalpTransform() => OrOwnNode(scalp);

    public SceneNode? GetWeaponVFXAnchor() =>
        OrOwnNode(myCharacter?.characterRole switch
        {
            0 => swordVFXAnchor,
            1 => staffVFXAnchor,
            2 => panVFXAnchor,
            _ => enemyWeaponVFXAnchor,
        });

    protected override void OnCreate() => Views.Add(this);

    protected override void OnDestroy() => Views.Remove(this);

    SceneNode? OrOwnNode(SceneNode? anchor) => !this.Exists() ? null : anchor.Exists() ? anchor : Place;
}
