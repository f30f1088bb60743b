using Profiles;

namespace BV;

/// <summary>The one way in which chests are opened, whether they come from a slot, the shop or a reward.</summary>
public static class ChestOpener
{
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
        Events.chestContentReceived.Invoke(new(chestLevel, opened.chestOpening.origin, opened.chestContent));
    }
}

/// <param name="chestContent">Null: it could not be opened.</param>
public readonly record struct ChestOpeningWithContent(ChestOpening chestOpening, ChestContent? chestContent)
{
    public ChestOpeningWithContent(ChestOpening chestOpening, ChestContentDTO? content) : this(chestOpening, content?.ToChestContent()) { }
}
