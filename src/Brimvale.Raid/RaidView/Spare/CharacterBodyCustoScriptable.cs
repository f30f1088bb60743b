using BV.CharacterCusto;

namespace BV;

/// <summary>The look that a new player starts from.</summary>
public sealed record CharacterBodyCustoScriptable(CharacterBodyCusto characterBodyCusto);
