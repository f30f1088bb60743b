namespace Brimvale.Content.Game;

public static class Arenas
{
    public static readonly RaidArenaScriptable JungleClearing = GroundPlan.Arena("jungle-clearing");
    public static readonly RaidArenaScriptable JungleGlade = GroundPlan.Arena("jungle-glade");
    public static readonly RaidArenaScriptable JungleClearingNight = GroundPlan.Arena("jungle-clearing-night");
    public static readonly RaidArenaScriptable JungleGladeMorning = GroundPlan.Arena("jungle-glade-morning");
    public static readonly RaidArenaScriptable JungleClearingEvening = GroundPlan.Arena("jungle-clearing-evening");
    public static readonly RaidArenaScriptable JungleThrone = GroundPlan.Arena("jungle-throne");
    public static readonly RaidArenaScriptable FrostPass = GroundPlan.Arena("frost-pass");
    public static readonly RaidArenaScriptable FrostHamlet = GroundPlan.Arena("frost-hamlet");
    public static readonly RaidArenaScriptable FrostPassNight = GroundPlan.Arena("frost-pass-night");
    public static readonly RaidArenaScriptable FrostHamletMorning = GroundPlan.Arena("frost-hamlet-morning");
    public static readonly RaidArenaScriptable FrostPassEvening = GroundPlan.Arena("frost-pass-evening");
    public static readonly RaidArenaScriptable FrostHall = GroundPlan.Arena("frost-hall");
    public static readonly RaidArenaScriptable EmberMine = GroundPlan.Arena("ember-mine");
    public static readonly RaidArenaScriptable EmberGrotto = GroundPlan.Arena("ember-grotto");
    public static readonly RaidArenaScriptable EmberMineAmber = GroundPlan.Arena("ember-mine-amber");
    public static readonly RaidArenaScriptable EmberGrottoViolet = GroundPlan.Arena("ember-grotto-violet");
    public static readonly RaidArenaScriptable EmberMineTeal = GroundPlan.Arena("ember-mine-teal");
    public static readonly RaidArenaScriptable EmberForge = GroundPlan.Arena("ember-forge");
}
