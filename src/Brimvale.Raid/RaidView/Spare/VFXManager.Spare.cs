using static BV.SpellVFXScriptable;

namespace BV;

public sealed partial class VFXManager
{
    public static Vector3 CharacterFeetPosition(Character? character) => ViewOf(character)?.GetFeetPosition() ?? default;
    public static Vector3 CharacterHeadPosition(Character? character) => ViewOf(character)?.GetHeadPosition() ?? default;
}
