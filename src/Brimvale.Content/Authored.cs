using Brimvale.Content.Game;

namespace Brimvale.Content;

/// <summary>
/// The client's door to what the designers wrote: looks, pictures and texts that the game-data files do not carry.
/// A newer server's data may hold identifiers that this build does not know; look-ups then answer null.
/// </summary>
public static class Authored
{
    public static GameDefinition Game { get; } = BrimvaleGame.Define();

    public static AssetIndex Index { get; } = new(Game);

    static readonly ILookup<int, ScriptableGameData> ByIdentifier = Index.Assets<ScriptableGameData>().ToLookup(asset => asset.Identifier);

    static readonly ILookup<int, MonsterLook> Looks =
        Index.Values<MonsterLook>().ToLookup(look => look.Value.behaviourID, look => look.Value);

    /// <summary>
    /// The asset behind a record. Its <c>name</c> is the name of its art: a spell's effect, a piece's look, a chest's model.
    /// </summary>
    public static T? Find<T>(int identifier) where T : ScriptableGameData => ByIdentifier[identifier].FirstOrDefault() as T;

    public static MonsterLook? LookOfMonster(int behaviourID) => Looks[behaviourID].FirstOrDefault();

    public static ChestTypeScriptable? ChestOfModel(int metaGameChestID) =>
        Index.Assets<ChestTypeScriptable>().FirstOrDefault(chest => chest.metaGameChestID == metaGameChestID);
}
