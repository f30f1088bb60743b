namespace Brimvale.Server.Players;

public sealed partial class PlayerRules
{
    /// <summary>Without a profile: what a new one would hold, and nothing is kept.</summary>
    public GeneratorStateStoreDTO GetGenerators() => new()
    {
        StateList =
        [
            .. data.Metagame.GeneratorSettingsList.Select(settings =>
                state.Profile is null ? NewGenerator(settings) : Generator(settings.TokenGeneratorType)!),
        ],
    };

    /// <summary>A cheat: every generator begins a new period with so many keys.</summary>
    public GeneratorStateStoreDTO SetKeys(Func<GeneratorSettings, int> keys)
    {
        Profile.Generators.StateList = data.Metagame.GeneratorSettingsList.ConvertAll(settings => NewGenerator(settings, keys(settings)));
        return GetGenerators();
    }

    /// <summary>A generator starts with the first look at it, and is brought up to now.</summary>
    GeneratorStateDTO? Generator(TokenGeneratorType type)
    {
        if (data.Metagame.FindByType(type) is not { } settings) return null;
        if (!Profile.Generators.TryGetInstance(type, out var generator))
            Profile.Generators.StateList.Add(generator = NewGenerator(settings));
        return GeneratorUpdater.StateUpdate(new(generator, settings), utcNow).state;
    }

    GeneratorStateDTO NewGenerator(GeneratorSettings settings, int? keys = null) => new()
    {
        TokenGeneratorType = settings.TokenGeneratorType,
        Accumulator = keys ?? settings.GenerationSettings.StartupQuantity,
        LastTimeGenerating = Now(settings.GenerationSettings.DateTimeIntervalType),
    };
}
