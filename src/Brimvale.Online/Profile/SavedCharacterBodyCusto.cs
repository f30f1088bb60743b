using BV.CharacterCusto;

namespace BV;

/// <summary>A hero's looks that are kept on the device.</summary>
/// <param name="defaultValue">For an absent key. An empty text is none.</param>
public sealed class SavedCharacterBodyCusto(string key, CharacterBodyCusto? defaultValue = null)
    : SavedJson<CharacterBodyCusto>(key, defaultValue);
