using BV.CharacterCusto;
using BV.Gameplay;
using BVModels;
using Veltrane;

namespace KYR.Online;

public sealed class ProfilesPlugin() : ServicePlugin<ProfileService>("brimvale.profiles", scene => new(scene));

public sealed class ProfileService(Scene scene)
{
    /// <summary>Null: the player has none yet.</summary>
    public Task<PlayerProfileDTO?> GetProfile() => scene.Call("profiles.getprofile").Answer<PlayerProfileDTO?>();

    /// <summary>On this route the career travels as its number.</summary>
    public Task<PlayerProfileDTO?> CreateProfile(string characterName, CareerType firstCareerType) =>
        scene.Call("profiles.createprofile").With(characterName).With((byte)firstCareerType).Answer<PlayerProfileDTO?>();

    public Task<bool> DeleteProfile(string characterName) => scene.Call("profiles.deleteprofile").With(characterName).Answer<bool>();
    public Task<UserDataDTO?> GetOrCreateUserData(string userId) =>
        scene.Call("profiles.getorcreateuserdata").With(userId).Answer<UserDataDTO?>();
    public Task<int> GetServerProfileVersionNumber() => scene.Call("profiles.getprofileversionnumber").Answer<int>();
    public Task<int> GetServerGameVersionNumber() => scene.Call("profiles.getgameversionnumber").Answer<int>();
    public Task<ServerManifest?> GetServerManifest() => scene.Call("profiles.getservermanifest").Answer<ServerManifest?>();
    public Task<CareerDTO?> SwitchCareer(CareerType careerType) =>
        scene.Call("profiles.switchcareer").With(careerType).Answer<CareerDTO?>();
    public Task<bool> UpdateDeckJob(List<Spell> l) =>
        scene.Call("profiles.updatedeck").With(l.ConvertAll(spell => spell.spellID)).Answer<bool>();
    public Task<FarmingSettings?> GetFarmingSettings() => scene.Call("profiles.getfarmingsettings").Answer<FarmingSettings?>();

    /// <summary>Null: none was saved yet.</summary>
    public Task<CharacterBodyCusto?> GetCharacterCusto() => scene.Call("profiles.getcharactercusto").Answer<CharacterBodyCusto?>();

    /// <exception cref="OnlineException">The server did not accept the body.</exception>
    public async Task SaveCharacterCusto(CharacterBodyCusto custo)
    {
        if (!await scene.Call("profiles.savecharactercusto").With(custo).Answer<bool>().ConfigureAwait(false))
            throw new OnlineException("The server did not save the hero's looks.");
    }

    // Cheats

    public Task<int> LevelAction(int levelAmount, string? secretKey) =>
        scene.Call("profiles.levelactions").With(levelAmount).With(secretKey).Answer<int>();
    public Task<int> AddLevel(int levelAmount, string? secretKey) => LevelAction(levelAmount, secretKey);
    public Task<int> RemoveLevel(int levelAmount, string? secretKey) => LevelAction(-levelAmount, secretKey);
    public Task<int> XpAction(int xpAmount, string? secretKey) =>
        scene.Call("profiles.xpactions").With(xpAmount).With(secretKey).Answer<int>();
    public Task<int> AddXp(int xpAmount, string? secretKey) => XpAction(xpAmount, secretKey);
    public Task<int> RemoveXp(int xpAmount, string? secretKey) => XpAction(-xpAmount, secretKey);

    public Task<UserResourceInfo?> DoKeyOperation(int amount, string? secretKey) =>
        scene.Call("profiles.keyoperation").With(amount).With(secretKey).Answer<UserResourceInfo?>();
}
