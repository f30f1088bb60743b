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
    public static IEnumerator RequestChestOpeningWithContent(ChestOpening chestOpening, ChestContentDTO chestContentDTO)
    {
        RequestChestOpening(chestOpening);
        yield return ShowContent(chestOpening, chestContentDTO, chestLevel: 0);
    }

    /// <summary>Not before the screen listens, or the loot would be granted and never shown.</summary>
    /// <param name="content">Null: it could not be opened.</param>
    internal static IEnumerator ShowContent(ChestOpening opening, ChestContentDTO? content, int chestLevel)
    {
        yield return OnlineHooks.WaitForChestScreen();
        Events.chestContentReceived.Invoke(new(chestLevel, opening.origin, content?.ToChestContent()));
    }
}
