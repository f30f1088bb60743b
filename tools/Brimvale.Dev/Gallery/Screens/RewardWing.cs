/*
 * Shows chests, the opening of a chest step by step, and the level-up screens. An opening has two
 * halves that must come in order: Ask raises the request for a chest, and Answer raises the event
 * that carries its content, with a pause between them. Presses on the button named "Room" then
 * move the show along, so the number of taps decides which moment is pictured. The level-up
 * exhibits set a level or rank on the hero, raise the matching event and tap in the same way.
 */
using Brimvale.Art.Dioramas;
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;
using Equipment_ChestOpening = BV.UI.Equipment_ChestOpening;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>Chests and their loot. The loot is made up: a real chest's would differ each time.</summary>
public sealed class RewardWing : Wing
{
    /// <summary>
    /// The last entry gives an empty list for a rank that brings spells, so RaiseCareer passes over
    /// it and stops at the first rank that brings resources and no spell.
    /// </summary>
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("figures-chests", _ => new Canvas().With(
            new Image(Picture.Solid) { Tint = Theme.Night.Base }.FillWindow(),
            Kit.Columns(2, 440, 0).With([.. ChestScene.Kinds.SelectMany(kind => new[] { Chest(kind, 0), Chest(kind, 1) })])))
            { Size = (1080, 2200) },
        MenuWing.Menu("chest-slots", NamedPlayer.New, () => MenuWing.Press("Chests")),
        MenuWing.Menu("chest-popup", NamedPlayer.ChestsFull, () =>
        {
            // The slot's button is looked for only after the chest page has been chosen.
            MenuWing.Press("Chests");
            MenuWing.Press("Chest 2");
        }),
        Opening("waiting", best: null, taps: 0) with { Seconds = 1 },
        Opening("closed", EquipmentRarity.Uncommon, taps: 0) with { Seconds = 0.1f },
        Opening("currency", EquipmentRarity.Common, taps: 1) with { Seconds = 1.6f },
        Opening("resource", EquipmentRarity.Uncommon, taps: 4),
        Opening("", EquipmentRarity.Rare, taps: 5) with { Aim = new FrameAim(16) },
        MenuWing.Menu("chest-opening-details", NamedPlayer.New, () =>
        {
            Open(EquipmentRarity.Rare, taps: 5);
            // The pause lets the fifth tap play out before the first button below the opening
            // screen is clicked.
            Stepping.Pass(1.4f);
            Find.First<Equipment_ChestOpening>()!.GetBelow<Button>()!.Click();
        }),
        Opening("legendary", EquipmentRarity.Legendary, taps: 5),
        Opening("shards", EquipmentRarity.Epic, taps: 6),
        Opening("all", EquipmentRarity.Rare, taps: 7),
        MenuWing.Menu("chest-opening-largest", NamedPlayer.New, () => OpenLargest(taps: int.MaxValue)),
        MenuWing.Menu("chest-opening-largest-strip", NamedPlayer.New, () => OpenLargest(taps: 36)),
        MenuWing.Menu("chest-opening-motion", NamedPlayer.New, () => Find.First<GameStart>()!.StartRoutine(OpenAtLeisure()))
            with { Seconds = 0.1f },
        LevelUp("level-up", taps: 0, RaiseLevel),
        LevelUp("level-up-monster", taps: 1, RaiseLevel),
        LevelUp("level-up-career", taps: 0, () => RaiseCareer(GameParametersScriptable.GetUnlockedSpellsAtRank)),
        LevelUp("level-up-spell", taps: 1, () => RaiseCareer(GameParametersScriptable.GetUnlockedSpellsAtRank)),
        // After the three spells of the ranks before.
        LevelUp("level-up-resource", taps: 4, () => RaiseCareer(static (career, rank) =>
            GameParametersScriptable.GetUnlockedSpellsAtRank(career, rank).Count > 0 ? [] : Packaged.Tables.Parameters.careerResourcesData!
                .GetUnlockedResourcesAtRank(career, rank, Packaged.Tables.Resources))),
    ];

    /// <summary>
    /// Each tap comes after a pause of 2, so the screen before it has had its time. Nothing is
    /// waited for after the last tap; that is left to the exhibit's own duration.
    /// </summary>
    static Exhibit LevelUp(string name, int taps, Action rise) => MenuWing.Menu(name, NamedPlayer.New, () =>
    {
        rise();
        for (; taps > 0; taps--)
        {
            Stepping.Pass(2);
            MenuWing.Press("Room");
        }
    });

    /// <summary>To the first level that brings a monster.</summary>
    static void RaiseLevel()
    {
        var news = GameParametersScriptable.Instance!;
        // Takes the lowest level from 1 to 50 with a monster. If levels 1 and 2 brought none and 3
        // brought one, the hero would be set to 3. Without any in that range, First throws.
        var level = Enumerable.Range(1, 50).First(level => news.SafeGetMonstersUnlockedAtRank(level).Length > 0);
        BVCharacterController.Hero.GlobalLevel = level;
        // Setting the level is not enough: the event announces it, and must come after the new
        // value is in place.
        SingletonBVAPI.Events.playerGlobalLevelChanged.Invoke();
    }

    /// <summary>To the first rank that brings something of that kind.</summary>
    static void RaiseCareer<T>(Func<CareerType, int, List<T>> news)
    {
        // The career is whichever one the hero has active, and its type goes both to the search
        // and to the event.
        var career = BVCharacterController.Hero.ActiveCareer!;
        // The lowest rank from 1 to 50 for which the given function returns a list that is not
        // empty; First throws if there is none.
        career.Rank = Enumerable.Range(1, 50).First(rank => news(career.Type, rank).Count > 0);
        SingletonBVAPI.Events.careerLevelChanged.Invoke(career.Type);
    }

    /// <summary>
    /// Builds a new scene at each call, so the shut chest (0) and the open one (1) of a kind can
    /// stand side by side in the two columns without sharing their openness.
    /// </summary>
    static CameraView Chest(string kind, float openness)
    {
        var scene = ChestScene.Build(kind);
        scene.Openness = openness;
        return scene.View();
    }

    /// <param name="taps">With time to look between them, and after the last.</param>
    static Exhibit Opening(string state, EquipmentRarity? best, int taps)
    {
        // An empty state gives the plain name, without a trailing dash.
        var name = state == "" ? "chest-opening" : $"chest-opening-{state}";
        return MenuWing.Menu(name, NamedPlayer.New, () => Open(best, taps)) with { Seconds = 1.4f };
    }

    /// <summary>
    /// Without a best rarity a common chest is asked for and no answer follows, which leaves the
    /// screen waiting. Otherwise the rarity picks both the chest and the best piece in it.
    /// </summary>
    static void Open(EquipmentRarity? best, int taps)
    {
        Ask(best ?? EquipmentRarity.Common);
        Stepping.Pass(1);
        if (best is { } rarity) Answer(Loot(rarity));
        for (var tap = 0; tap < taps; tap++)
        {
            // Pauses stand only between taps. Five taps make four pauses, 5.6 in all; the time
            // after the last tap comes from the Seconds that Opening sets.
            if (tap > 0) Stepping.Pass(1.4f);
            MenuWing.Press("Room");
        }
    }

    /// <summary>More than two dozen pieces, in haste.</summary>
    static void OpenLargest(int taps)
    {
        Ask(EquipmentRarity.Legendary);
        Stepping.Pass(1);
        // This content is generated by the game's own rules and not by Loot. The fixed seed 1
        // makes the random draws repeat from run to run.
        var chest = new ChestInstance { chestDataID = Packaged.Tables.Parameters.cheatChestID };
        Answer(chest.GenerateChestContent(Packaged.Tables, new Random(1))!);
        // Ends when the taps are used up or when a "Continue" button exists, whichever comes
        // first. With int.MaxValue only the button ends it in practice; with 36 it stops after at
        // most 10.8 of waiting, which can catch the show midway.
        for (; taps > 0 && !Find.All<Button>().Exists(button => button.Name == "Continue"); taps--)
        {
            MenuWing.Press("Room");
            Stepping.Pass(0.3f);
        }
    }

    /// <summary>For a sheet of its motion.</summary>
    static System.Collections.IEnumerator OpenAtLeisure()
    {
        // A coroutine started by the exhibit, so the game runs on between its steps and the motion
        // can be pictured. The other openings pass their time before the picture is taken.
        Ask(EquipmentRarity.Epic);
        yield return Wait.Seconds(0.3f);
        Answer(Loot(EquipmentRarity.Epic));
        yield return Wait.Seconds(1);
        for (var tap = 0; tap < 8; tap++)
        {
            MenuWing.Press("Room");
            // The first and fifth taps get 1.8 and the other six get 1, which makes 9.6 for all
            // eight. Only then is "Continue" pressed, so it has to exist by that time.
            yield return Wait.Seconds(tap is 0 or 4 ? 1.8f : 1);
        }
        MenuWing.Press("Continue");
    }

    /// <summary>There are as many kinds of chests as rarities, so each rarity is shown with its own.</summary>
    static void Ask(EquipmentRarity rarity)
    {
        // The rarity's number is compared with the chest's prefab ID. If no chest carries that
        // number, First throws, so the match between the two sets must hold.
        var chest = Packaged.Tables.Catalogue.All<ChestData>().First(chest => chest.Record.metaGameChestPrefabID == (int)rarity);
        SingletonBVAPI.Events.chestOpeningRequest.Invoke(new(chest.ID, "gallery"));
    }

    /// <summary>
    /// Carries the same "gallery" text as the request in Ask. Keep the two alike.
    /// </summary>
    static void Answer(ChestContent content) => SingletonBVAPI.Events.chestContentReceived.Invoke(new(0, "gallery", content));

    /// <summary>Gold, crystal, two resources, a piece that is new, and one that the player wears already.</summary>
    static ChestContent Loot(EquipmentRarity best)
    {
        // The first piece worn by the cook serves as the one already owned, so he must wear at
        // least one. The amounts below follow 12 - 9 * i, which gives 12 of the first resource and
        // 3 of the second.
        var worn = BVCharacterController.Instance.EquipmentController.GetWornEquipments(CareerType.Cook)[0];
        return new()
        {
            droppedSoftCurrency = 350, droppedHardCurrency = 5,
            droppedResources = [.. Packaged.Tables.Resources.Keys.Take(2).Select((id, i) => new ResourceAmountData(id, 12 - 9 * i))],
            droppedEquipments =
            [
                new(Packaged.Tables.Catalogue.All<EquipmentData>().First(piece => piece.Record.EquipmentRarity == best).ID),
                new(worn.EquipmentId),
            ],
        };
    }
}
