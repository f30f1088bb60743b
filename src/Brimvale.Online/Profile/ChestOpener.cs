using Profiles;

namespace BV;

/// <summary>The one way in which chests are opened, whether they come from a slot, the shop or a reward.</summary>
public static class ChestOpener
{
    /// <summary>
    /// A friend who starts the group's raid takes the player out of his chest, and so does a lost connection: the next menu shows it again.
    /// </summary>
    public static readonly SavedLoot UnseenLoot = new("UnseenLoot");

    static CoreEventHolder Events => SingletonBVAPI.Events;

    /// <summary>Asks the server for what is in it. The rest follows by itself.</summary>
    public static void RequestInventoryChestOpening(int index) => Events.inventoryChestOpeningRequest.Invoke(index);

    /// <summary>Asks for the screen that shows it.</summary>
    public static void RequestChestOpening(ChestOpening chestOpening) => Events.chestOpeningRequest.Invoke(chestOpening);

    /// <summary>For one whose content is known already.</summary>
    public static IEnumerator RequestChestOpeningWithContent(ChestOpeningWithContent chestOpeningWithContent)
    {
        RequestChestOpening(chestOpeningWithContent.chestOpening);
        yield return ShowContent(chestOpeningWithContent, chestLevel: 0);
    }

    /// <summary>Not before the screen listens, or the loot would be granted and never shown.</summary>
    internal static IEnumerator ShowContent(ChestOpeningWithContent opened, int chestLevel)
    {
        yield return OnlineHooks.WaitForChestScreen();
        var hero = BVCharacterController.Instance;
        var known = hero.FreshlyUnlockedEquipments.Count;
        Events.chestContentReceived.Invoke(new(chestLevel, opened.chestOpening.origin, opened.chestContent));
        if (opened.chestContent is { } content)
            UnseenLoot.Add(new(opened.chestOpening, content, [.. hero.FreshlyUnlockedEquipments.Skip(known)]));
    }
}

/// <summary>It is the hero's already, but his player has not seen all of it.</summary>
/// <param name="NewPieces">Of its equipment, what the hero did not have before.</param>
public sealed record UnseenLoot(ChestOpening Chest, ChestContent Content, List<int> NewPieces);

/// <summary>Oldest first.</summary>
public sealed class SavedLoot(string key) : SavedCollection<List<UnseenLoot>>(key, defaultValue: null)
{
    /// <summary>Where no screen shows any, the oldest are forgotten.</summary>
    const int Most = 10;

    public void Add(UnseenLoot loot) => Change(all =>
    {
        all.Add(loot);
        all.RemoveRange(0, Math.Max(0, all.Count - Most));
    });

    public void Remove(ChestContent? seen) => Change(all => all.RemoveAll(loot => loot.Content == seen));
}

/// <param name="chestContent">Null: it could not be opened.</param>
public readonly record struct ChestOpeningWithContent(ChestOpening chestOpening, ChestContent? chestContent)
{
    public ChestOpeningWithContent(ChestOpening chestOpening, ChestContentDTO? content) : this(chestOpening, content?.ToChestContent()) { }
}
