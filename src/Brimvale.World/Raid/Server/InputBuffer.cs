namespace BV.Gameplay;

/// <summary>What will go out with the next tick, each kind in order of arrival.</summary>
sealed class InputBuffer
{
    /// <summary>A tap may name one for now and one for the end of a cast, and two taps may arrive together.</summary>
    const int MostTargetsOfAHero = 4;

    readonly List<CharacterTargetInput> targets = [];
    readonly List<CastingSpellInput> casts = [];
    readonly List<InteractionWithQTEInput> taps = [];
    readonly List<CharacterSimpleCommandInput> commands = [];
    readonly List<ServerEvent> events = [];

    /// <summary>Of a flood for one hero only the last ones go out, and so always the one that counts.</summary>
    public void AddCharacterTargetInput(CharacterTargetInput input)
    {
        if (targets.Count(earlier => earlier.characterID == input.characterID) == MostTargetsOfAHero)
            targets.RemoveAt(targets.FindIndex(earlier => earlier.characterID == input.characterID));
        targets.Add(input);
    }

    public void AddCastingSpellInput(CastingSpellInput input) => casts.Add(input);
    public void AddInteractionWithQTEInput(InteractionWithQTEInput input) => taps.Add(input);
    public void AddCharacterSimpleCommandInput(CharacterSimpleCommandInput input) => commands.Add(input);
    public void AddServerEvent(ServerEvent serverEvent) => events.Add(serverEvent);

    public void MoveInto(ServerTick tick)
    {
        tick.characterTargetInputs = targets.ToArray();
        tick.castingSpellsInputs = casts.ToArray();
        tick.interactionWithQTEInputs = taps.ToArray();
        tick.characterSimpleCommandInputs = commands.ToArray();
        tick.events = events.ToArray();
        Clear();
    }

    public void Clear()
    {
        targets.Clear();
        casts.Clear();
        taps.Clear();
        commands.Clear();
        events.Clear();
    }
}
