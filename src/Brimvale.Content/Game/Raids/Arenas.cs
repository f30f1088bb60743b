namespace Brimvale.Content.Game;

public static class Arenas
{
    public static readonly RaidArenaScriptable JungleClearing = GroundPlan.Arena("jungle-clearing");
    public static readonly RaidArenaScriptable JungleGlade = GroundPlan.Arena("jungle-glade");
    public static readonly RaidArenaScriptable JungleThrone = GroundPlan.Arena("jungle-throne");
    public static readonly RaidArenaScriptable FrostPass = GroundPlan.Arena("frost-pass");
    public static readonly RaidArenaScriptable FrostHamlet = GroundPlan.Arena("frost-hamlet");
    public static readonly RaidArenaScriptable FrostHall = GroundPlan.Arena("frost-hall");
    public static readonly RaidArenaScriptable EmberMine = GroundPlan.Arena("ember-mine");
    public static readonly RaidArenaScriptable EmberGrotto = GroundPlan.Arena("ember-grotto");
    public static readonly RaidArenaScriptable EmberForge = GroundPlan.Arena("ember-forge");
}
