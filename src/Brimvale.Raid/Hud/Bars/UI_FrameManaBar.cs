namespace HUD;

/// <summary>The small mana gauge of an ally's frame.</summary>
public sealed class UI_FrameManaBar : HudWidget
{
    Image manaFillGauge = null!;

    public Character? myCharacter { get; private set; }

    public void Initialize(Character character) => myCharacter = character;

    public void FillGauge() => manaFillGauge.FillAmount = myCharacter is { } character ? (float)character.mana / character.maxMana : 0;

    protected override void OnCreate() => manaFillGauge = rectTransform.Add(new Image(Frames.Track)).AddBar(Theme.Mana);

    protected override void OnEnable() => this.Listen(Events.playerChangedRoleInRaid, () => myCharacter = Hero);

    protected override void LateStep() => FillGauge();
}
