using Brimvale.Art.Dioramas;
using Brimvale.Art.Sounds;
using Brimvale.Content;
using Brimvale.Engine.Sound.Sketches;
using KYR.Online;

namespace BV.UI;

/// <summary>
/// Opens one chest. It waits for the content, and then each tap shows the next piece: gold, crystal, resources, equipment. A last tap
/// gathers them all.
/// </summary>
public sealed partial class Screen_ChestOpening : MenuScreen
{
    /// <summary>Longer than the profile waits for the server: what that grants late is still shown.</summary>
    const float TimeoutDelay = BVCharacterController.AnswerIsLost / 1000f + 5;
    const float WaitingShownAfter = 1.2f;

    readonly Queue<Func<Loot_ChestOpening>> loot = [];
    readonly string kind;
    MetaGame_Chest? chest;
    ChestContent? chestContent;
    Loot_ChestOpening? newLoot;
    bool ready, opened, finished;
    float waited;

    /// <param name="kind">The name of the chest's icon.</param>
    Screen_ChestOpening(string kind)
    {
        this.kind = kind;
        room = new(LootHeight, TapScreen);
        buttonBack = Kit.Button("Continue", Theme.Go, CloseScreen, size: ButtonSize.Large);
        Build();
        room.SetMood(Theme.Night);
    }

    protected override Button WayOut => buttonBack;

    /// <summary>The best rarity in the chest; 0 until its content is known.</summary>
    int Best { get; set; }

    float Splendour => 0.55f + 0.15f * Best;

    /// <summary>Shows the chest that is asked for.</summary>
    public static IEnumerator Open(ChestOpening request)
    {
        yield return For(request).Show();
    }

    /// <summary>Shows, one after the other, the chests that closed before the player had seen all that was in them.</summary>
    public static IEnumerator OpenAgain()
    {
        foreach (var loot in ChestOpener.UnseenLoot.Value.ToList())
        {
            // If the game's data no longer knows a piece, this must not fail at every start.
            ChestOpener.UnseenLoot.Remove(loot.Content);
            BVCharacterController.Instance.ClearFreshlyUnlockedEquipments();
            loot.NewPieces.ForEach(BVCharacterController.Instance.AddToFreshlyUnlockedEquipments);
            var screen = For(loot.Chest);
            screen.Take(loot.Content);
            ChestOpener.UnseenLoot.Add(loot);
            yield return screen.Show();
        }
    }

    /// <summary>Has the chest sculpted in the background, for one who may open it soon.</summary>
    public static void Prepare(ChestData chest) => ChestScene.Sculpt(KindOf(chest));

    public override void InitScreen()
    {
        this.Listen(SingletonBVAPI.Events.chestContentReceived, OnChestContentReceived);
        StartRoutine(BringChest());
    }

    public override void CloseScreen()
    {
        BVCharacterController.Instance.ClearFreshlyUnlockedEquipments();
        base.CloseScreen();
    }

    protected override void Step()
    {
        if (!finished) ShowLight();
        var closed = ready && !opened;
        tapToOpen.Active = closed && chestContent is not null && chest?.IsRattling == false;
        waiting.Active = closed && chestContent is null && waited > WaitingShownAfter;
        if (chestContent is null && !IsClosed && (waited += Time.Delta) > TimeoutDelay) Fail();
    }

    static Screen_ChestOpening For(ChestOpening request) =>
        new(OnlineServicesInterface.Instance.GameAssetsService.GetChestData(request.chestId) is { } chest ? KindOf(chest) : "");

    static string KindOf(ChestData chest) => Authored.ChestOfModel(chest.metaGameChestPrefabID)?.name ?? "";

    IEnumerator BringChest()
    {
        yield return ChestScene.Sculpt(kind);
        var scene = ChestScene.Build(kind);
        chest = chestImage.Add(scene.View())
            .Attach(new MetaGame_Chest(scene, () => Best) { ChestReady = () => ready = true, PlayFX = OnOpened });
    }

    void OnChestContentReceived(ChestContentData chestContentData)
    {
        if (chestContent is not null) return;
        if (chestContentData.chestContent is { } content) Take(content);
        else Fail();
    }

    void Take(ChestContent content)
    {
        chestContent = content;
        if (content.droppedSoftCurrency > 0) loot.Enqueue(() => Resource_ChestOpening.Gold(content.droppedSoftCurrency));
        if (content.droppedHardCurrency > 0) loot.Enqueue(() => Resource_ChestOpening.Crystal(content.droppedHardCurrency));
        foreach (var held in content.droppedResources ?? [])
        {
            if (held.ToResource() is not { } resource) continue;
            // Every good chest has a glorious one, so these count for less than a piece of that colour.
            Best = Math.Max(Best, (int)resource.Rarity);
            loot.Enqueue(() => new Resource_ChestOpening(
                resource, held.amount, BVCharacterController.Hero.Inventory.SafeGetResourceAmount(held.resourceID)));
        }
        foreach (var piece in content.droppedEquipments ?? [])
        {
            Best = Math.Max(Best, (int)piece.GetEquipmentRarity());
            loot.Enqueue(() => Show(piece));
        }
    }

    /// <summary>Of two copies of a new piece, the second is shards already.</summary>
    static Loot_ChestOpening Show(EquipmentInstance piece)
    {
        if (piece.IsEquipmentFreshlyUnlocked())
        {
            EngineLog.Info("*New equipment*");
            BVCharacterController.Instance.RemoveFromFreshlyUnlockedEquipments(piece.EquipmentDataID);
            return new Equipment_ChestOpening(piece);
        }
        EngineLog.Info("*Already acquired*");
        return new Equipment_ChestOpening_ToShards(
            piece, piece.GetParentEquipmentSetData().GetEquipmentShard()?.GetSprite(),
            piece.GetEquipmentData().GetShardsConversionAmountForLevel(piece.GetEquipmentRank(), piece.GetEquipmentLevel()));
    }

    void TapScreen()
    {
        if (!ready || chestContent is null || finished) return;
        if (newLoot is { isDisplayed: false }) newLoot.SkipAnim();
        else if (opened && loot.Count == 0) FinishScreen();
        else
        {
            chest!.TapScreen();
            if (opened) CreateLoot();
        }
    }

    void OnOpened()
    {
        opened = true;
        GameAudio.Play(SoundOf(Best));
        room.Flash(Theme.Sun, 0.25f + 0.15f * Best);
        sparkles.FadeTo(0.4f + 0.15f * Best, 0.6f);
        if (Best >= (int)EquipmentRarity.Epic) myCanvas.Shake(0.4f, 6 * Best);
        var coins = chestImage.Add(new UI_ItemBurst { Speed = 1500, IconSide = 64, Spread = 0.5f });
        coins.SetBurst(Icons.Get("coin"), 8 + 8 * Best);
        CreateLoot();
    }

    void CreateLoot()
    {
        LootToLayout();
        tapToGetLoot.Active = true;
        if (!loot.TryDequeue(out var next)) return;
        newLoot = next();
        myCanvas.Add(newLoot.Centered(Point.Center, 0, LootHeight, Side.Usual, Side.Usual));
        room.SetMood(newLoot.Color);
        newLoot.Spawn();
    }

    void LootToLayout()
    {
        // Up to this width, tiles in one row are larger than in two.
        const int WidestRow = 13;
        lootLayout.overflow = lootLayout.columns < WidestRow
            ? CustomGridLayoutGroup.Overflow.IncreaseColumns
            : CustomGridLayoutGroup.Overflow.AdjustColumnsAndRows;
        newLoot?.GoToLayout(lootLayout);
        newLoot = null;
    }

    void FinishScreen()
    {
        finished = true;
        ChestOpener.UnseenLoot.Remove(chestContent);
        LootToLayout();
        tapToGetLoot.Active = false;
        room.SetMood(Theme.Rarity[Best]);
        GatherLoot();
    }

    /// <summary>The chest is still in its slot, or what was in it is in the bag after the next start.</summary>
    void Fail()
    {
        CloseScreen();
        Popup_PromptMessage.Tell("chest-wood", "It is stuck!", "The chest could not be opened. Nothing is lost: please try again later.");
    }

    static SoundPlan SoundOf(int rarity) => (EquipmentRarity)rarity switch
    {
        EquipmentRarity.Legendary => LootSounds.LegendaryChest,
        EquipmentRarity.Epic => LootSounds.EpicChest,
        EquipmentRarity.Rare => LootSounds.RareChest,
        _ => LootSounds.CommonChest,
    };
}
