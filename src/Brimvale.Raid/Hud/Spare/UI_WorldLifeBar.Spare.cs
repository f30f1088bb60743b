/*
 * Tells whose bar this is, or null without a character.
 */
namespace HUD;

public sealed partial class UI_WorldLifeBar
{
    public Character? GetCharacter() => myCharacter;
}
