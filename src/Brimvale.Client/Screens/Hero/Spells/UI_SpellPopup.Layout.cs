using Brimvale.Content;
using KYR.Online;

namespace BV.UI;

public sealed partial class UI_SpellPopup
{
    static readonly string[] CastTypes = ["Target", "Yourself", "Zone"], TargetTypes = ["Enemies", "Allies", "Everyone"];

    readonly PopupFrame frame;

    public void Fill()
    {
        frame.Body.DestroyChildren();
        frame.Body.With(Head(), Kit.Paragraph(Description(), Texts.PaperBody), Statistics());
        if (NextCost is { } cost)
        {
            frame.Body.Add(Costs(cost));
            RefreshJobXPEarned(spell.GetCareer() ?? default, cost.careerExperienceGained);
        }
        else if (!spell.IsUnlocked()) frame.Body.Add(StillToLearn());
        AddButtons();
    }

    Row Head()
    {
        var rank = spell.GetCurrentMetaGameRank();
        var career = spell.GetCareer() ?? default;
        var medal = Authored.Game.Medals[(int)career];
        var medals = BVCharacterController.Hero.Inventory.SafeGetResourceAmount(medal.resourceID);
        return Kit.Showcase(
            spell.IconPathForMetaGame ?? "", career.Ramp, stars: 0,
            Kit.Tag($"hero-{ArchetypeParameters.ArtNameOf(career)}", $"{career}", Texts.Number),
            new Label(spell.HasAvailableUpgrade() ? $"Level {rank + 1}" : $"<color=green>Level {rank + 1} (max)", Texts.Display),
            Kit.Tag("drop", $"{spell.GetManaCostAtRank(rank)}", Texts.LargeNumber),
            Kit.Tag(medal.name, Counter.Grouped(medals), Texts.LargeNumber));
    }

    Row StillToLearn() => Kit.Caption(
        Widgets.Icon("lock", Side.Small), "Still to learn", $"A {spell.GetCareer()} learns it at level {spell.RequiredRankToUnlock + 1}.")
        .On(Fittings.Chip, Theme.Paper.Light);

    string Description()
    {
        var rank = spell.GetCurrentMetaGameRank();
        return spell.GetMetaGameDescription(rank, spell.IsUpgradable() ? rank + 1 : SpellDescriptions.NoComparison);
    }

    Grid Statistics()
    {
        var coolDown = spell.GetCoolDownDurationAtRank(spell.GetCurrentMetaGameRank());
        // What is cast on oneself asks for no target, and "Everyone" would promise too much.
        var onSelf = spell.CastTypeIsSelf();
        var target = Stat(Icons.Get("swords"), "Works on", TargetTypes.ElementAtOrDefault((int)spell.targetType) ?? "");
        target.Active = !onSelf;
        return Kit.Columns(onSelf ? 3 : 2, Widgets.TouchSize, Gap.Tight).With(
            Stat(spell.GetCastTypeSprite(), "Cast on", CastTypes.ElementAtOrDefault((int)spell.castType) ?? ""),
            target,
            Stat(Icons.Get("clock"), "Cast time", Seconds(spell.GetCastDurationAtCurrentRankInMetaGame())),
            Stat(Icons.Get("refresh"), "Cool-down", Seconds(coolDown)));

        static string Seconds(int milliseconds) => $"{milliseconds / 1000m:0.###}s";

        static StatPanel Stat(Picture icon, string name, string value)
        {
            var panel = new StatPanel();
            panel.Refresh(icon, name, value, 0, "");
            return panel;
        }
    }

    /// <summary>A gold price of 1 is paid, but not worth a tile.</summary>
    static Row Costs(SpellUpgradeCost cost)
    {
        var inventory = BVCharacterController.Hero.Inventory;
        var tiles = new List<RectNode>();
        if (cost.requiredSoftCurrency > 1)
            tiles.Add(UI_SpellUpgradeResource.OfSoftCurrency(inventory.SoftCurrency, cost.requiredSoftCurrency));
        foreach (var due in cost.requiredResources ?? [])
        {
            if (due.ToResource() is { } resource)
                tiles.Add(UI_SpellUpgradeResource.Of(resource, inventory.SafeGetResourceAmount(due.resourceID), due.amount));
        }
        var row = new Row(Gap.Usual) { Padding = new(Gap.Usual, Gap.Usual, Gap.Usual, Gap.Group) }.On(Frames.Field);
        foreach (var (i, tile) in tiles.Index())
        {
            if (i > 0) row.Add(Widgets.Icon("plus", 56));
            row.Add(tile);
        }
        return row;
    }

    /// <summary>What the upgrade teaches the career, unless it has nothing left to learn.</summary>
    void RefreshJobXPEarned(CareerType career, int jobXP)
    {
        var highest = OnlineServicesInterface.Instance.GameAssetsService.GetPlayerLevels().GetCareerLevelMax();
        if (jobXP == 0 || BVCharacterController.Hero.GetCareerRank(career) >= highest) return;
        var classIcon = new Image(UISettings.Instance!.GetCharacterPrefab(career).smallImage).Sized(56, 56);
        var color = UIColorSets.Instance!.GetJobXPColorOfCareer(career);
        frame.Body.Add(new Row(Gap.Tight)).With(classIcon, new Label($"+{jobXP} xp".InColor(color), Texts.PaperNumber));
    }

    void AddButtons()
    {
        var equip = EquipButton();
        if (NextCost is null) frame.ClearButtons().AddButtons(equip);
        else frame.ClearButtons().AddButtons(
            equip, Kit.Button("Upgrade", Theme.Go, Upgrade, "upgrade", ButtonSize.Large).Dimmed(!spell.IsUpgradable()));
    }

    Button EquipButton()
    {
        var career = spell.GetCareer();
        return spell.IsInDeck() ? Closed("Equipped")
            : !spell.IsUnlocked() ? Closed("Locked")
            : career != BVCharacterController.CurrentCareerType ? Closed($"{career} Spell")
            : Kit.Button("Equip", Theme.Plain, Equip, size: ButtonSize.Large);

        static Button Closed(string caption) => Kit.Button(caption, Theme.Plain, size: ButtonSize.Large).Dimmed();
    }
}
