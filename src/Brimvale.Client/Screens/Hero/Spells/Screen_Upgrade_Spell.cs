using Brimvale.Art.Sounds;

namespace BV.UI;

/// <summary>A spell's new level: its card rises from the old one to the new, and says what that changes. A tap skips ahead.</summary>
public sealed partial class Screen_Upgrade_Spell : MenuScreen
{
    const float CardScale = 2.5f, CardHeight = 270, LevelRisesAfter = 0.65f, LineComesAfter = 1.15f;

    /// <summary>The second half of a double click on "Upgrade" skips nothing.</summary>
    const float DeafSeconds = 0.4f;

    readonly UI_Spell card;
    readonly RewardRoom room;
    readonly Image spellUpgradedLine;
    readonly Label spellUpgradedText = new("", Texts.Title);
    readonly Column changes = new Column { Padding = new(Gap.Group) }.Centered(Point.Center, 0, -450, 920, 240).On(Frames.Plate).Hidden();
    readonly Button okButton;
    readonly int newLevel;
    readonly Ramp color;
    bool levelUpgraded, skipped;
    float deafUntil;

    /// <param name="spell">It has its new rank already.</param>
    public Screen_Upgrade_Spell(Spell spell)
    {
        var rank = spell.GetCurrentMetaGameRank();
        newLevel = rank + 1;
        color = (spell.GetCareer() ?? default).Ramp;
        card = new UI_Spell { Touchable = false, Detail = CardScale };
        card.InitSpell(new UI_Spell.SpellData(spell) with { spellLevel = rank, locked = false, isUpgradable = false });
        changes.Add(Kit.Paragraph(spell.GetMetaGameDescriptionOfNewRank(), Texts.Body));
        okButton = Kit.Button("Ok", Theme.Go, CloseScreen, size: ButtonSize.Large)
            .Centered(Point.Bottom, 0, 190, 520, (int)ButtonSize.Large).Hidden();
        spellUpgradedLine = new Image(Frames.Ribbon(Theme.Danger)).Centered(Point.Center, 0, -200, 980, 124).Hidden();
        myCanvas.With(
            room = new RewardRoom(CardHeight, SkipUpgrade),
            card.Centered(Point.Center, 0, CardHeight, Side.Usual, Kit.SpellHeight),
            new Label(spell.spellName, Texts.Display).Centered(Point.Center, 0, 720, 1000, 120),
            spellUpgradedLine.With(spellUpgradedText.Fill(90, 0, 90, 8)), changes, okButton);
    }

    protected override Button WayOut => okButton;

    public override void InitScreen()
    {
        deafUntil = Time.RealNow + DeafSeconds;
        room.SetMood(color);
        card.Scale = new(CardScale * 0.6f);
        card.ScaleTo(CardScale, 0.4f).Eased(Ease.OutBack);
        StartRoutine(Play());
    }

    public void SkipUpgrade()
    {
        if (skipped || Time.RealNow < deafUntil) return;
        skipped = true;
        StopAllRoutines();
        IncreaseSpellLevel();
        ShowLine();
    }

    IEnumerator Play()
    {
        yield return Wait.Seconds(LevelRisesAfter);
        IncreaseSpellLevel();
        yield return Wait.Seconds(LineComesAfter - LevelRisesAfter);
        ShowLine();
        skipped = true;
    }

    void IncreaseSpellLevel()
    {
        if (levelUpgraded) return;
        levelUpgraded = true;
        card.SetLevel(newLevel);
        card.Scale = new(CardScale);
        card.PunchScale(0.5f, 0.4f, elasticity: 0);
        room.Flash(color.Light, 0.6f);
        GameAudio.Play(LootSounds.LevelUp);
    }

    void ShowLine()
    {
        spellUpgradedText.Text = $"Spell Upgraded to level {newLevel}!";
        foreach (var part in (RectNode[])[spellUpgradedLine, changes, okButton])
        {
            part.Active = true;
            part.Scale = new(0.6f);
            part.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        }
    }
}
