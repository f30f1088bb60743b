namespace BV.Gameplay;

/// <summary>What will go out with the next tick, each kind in order of arrival.</summary>
internal sealed class InputBuffer
{
    private readonly List<CharacterTargetInput> _targets = [];
    private readonly List<CastingSpellInput> _casts = [];
    private readonly List<InteractionWithQTEInput> _taps = [];
    private readonly List<CharacterSimpleCommandInput> _commands = [];
    private readonly List<ServerEvent> _events = [];

    public void AddCharacterTargetInput(CharacterTargetInput input) => _targets.Add(input);
    public void AddCastingSpellInput(CastingSpellInput input) => _casts.Add(input);
    public void AddInteractionWithQTEInput(InteractionWithQTEInput input) => _taps.Add(input);
    public void AddCharacterSimpleCommandInput(CharacterSimpleCommandInput input) => _commands.Add(input);
    public void AddServerEvent(ServerEvent serverEvent) => _events.Add(serverEvent);

    public void MoveInto(ServerTick tick)
    {
        tick.characterTargetInputs = _targets.ToArray();
        tick.castingSpellsInputs = _casts.ToArray();
        tick.interactionWithQTEInputs = _taps.ToArray();
        tick.characterSimpleCommandInputs = _commands.ToArray();
        tick.events = _events.ToArray();
        Clear();
    }

    public void Clear()
    {
        _targets.Clear();
        _casts.Clear();
        _taps.Clear();
        _commands.Clear();
        _events.Clear();
    }
}
