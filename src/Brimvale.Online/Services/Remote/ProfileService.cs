using BV.CharacterCusto;

namespace KYR.Online;

public sealed class ProfilesPlugin() : ServicePlugin<ProfileService>(Routes.Profiles.Plugin, scene => new(scene));

public sealed partial class ProfileService(Scene scene)
{
    /// <summary>Null: the player has none yet.</summary>
    public Task<PlayerProfileDTO?> GetProfile() => scene.Call(Routes.Profiles.GetProfile).Answer<PlayerProfileDTO?>();

    /// <summary>On this route the career travels as its number.</summary>
    public Task<PlayerProfileDTO?> CreateProfile(string characterName, CareerType firstCareerType) =>
        scene.Call(Routes.Profiles.CreateProfile).With(characterName).With((byte)firstCareerType).Answer<PlayerProfileDTO?>();

    public Task<bool> DeleteProfile(string characterName) => scene.Call(Routes.Profiles.DeleteProfile).With(characterName).Answer<bool>();
    public Task<int> GetServerGameVersionNumber() => scene.Call(Routes.Profiles.GetGameVersionNumber).Answer<int>();
    public Task<ServerManifest?> GetServerManifest() => scene.Call(Routes.Profiles.GetServerManifest).Answer<ServerManifest?>();
    public Task<CareerDTO?> SwitchCareer(CareerType careerType) =>
        scene.Call(Routes.Profiles.SwitchCareer).With(careerType).Answer<CareerDTO?>();

    /// <summary>Null: none was saved yet.</summary>
    public Task<CharacterBodyCusto?> GetCharacterCusto() => scene.Call(Routes.Profiles.GetCharacterCusto).Answer<CharacterBodyCusto?>();

    /// <exception cref="OnlineException">The server did not accept the body.</exception>
    public async Task SaveCharacterCusto(CharacterBodyCusto custo)
    {
        // Only a marker, whose letters mean nothing: it tells a body that was never sent from one that was refused.
        scene.Log(LogLevel.Info, "---->AAAA");
        if (!await scene.Call(Routes.Profiles.SaveCharacterCusto).With(custo).Answer<bool>().ConfigureAwait(false))
            throw new OnlineException("The server did not save the hero's looks.");
    }

    // Cheats

    public Task<int> LevelAction(int levelAmount, string? secretKey) =>
        scene.Call(Routes.Profiles.LevelActions).With(levelAmount).With(secretKey).Answer<int>();
    public Task<int> AddLevel(int levelAmount, string? secretKey) => LevelAction(levelAmount, secretKey);
}
