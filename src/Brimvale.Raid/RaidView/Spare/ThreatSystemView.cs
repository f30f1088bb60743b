namespace BV;

public readonly record struct TargetView(string targetName, int targetThreat, Rational targetAggroThreatPercentage);

/// <summary>For a debugger's eyes: put on a character's view, it shows whom that character holds what against.</summary>
public sealed class ThreatSystemView : Component
{
    public Character? myCharacter { get; private set; }
    public IThreatSystem? myThreatSystem { get; private set; }

    public string? myCharacterName => myCharacter?.characterName;
    public string? aggroThreatPercentage => myCharacter?.GetAggroThreatPercentage().ToString();
    public bool isTaunted => myThreatSystem?.IsTaunted(SingletonBVAPI.API.gameScheduler.CurrentTick) == true;
    public TargetView CurrentTopTarget => allTargets.FirstOrDefault();

    public List<TargetView> allTargets =>
        myThreatSystem?.GetThreatTargets().ConvertAll(one =>
            new TargetView(one.GetCharacter().characterName, one.GetThreat(), one.GetAggroThreatPercentage())) ?? [];

    protected override void OnEnable()
    {
        var view = Node.Get<CharacterBehaviour>();
        if (view is null) EngineLog.Error("No Character Behaviour found on this game object, unable to start ThreatSystemView.");
        myCharacter = view?.myCharacter;
        myThreatSystem = myCharacter ? myCharacter.GetThreatSystem() : null;
    }
}
