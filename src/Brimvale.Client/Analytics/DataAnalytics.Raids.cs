/*
 * Records a raid from the search for a match to its end, with its waves, casts and deaths.
 * HearRaids connects the events: some handlers here write records, while others, along with those
 * of raidInfo, keep the state that later records draw on. The usual path is search, match found,
 * raid start, waves, then one of three endings that meet in OnRaidEnd. The raid's id, the two
 * decks and the spell's target are remembered from earlier events, because the later ones do not
 * bring them along.
 */
using System.Buffers.Binary;

namespace KYR.Online.DAT;

public sealed partial class DataAnalytics
{
    readonly DuringRaidInfo raidInfo = new();

    /// <summary>Null: nobody has searched for the coming raid.</summary>
    float? mmSearchStart;

    long currentRaidId;
    /// <summary>
    /// Taken from the hero in OnGameInitialised; RecordCast compares a cast's deck with them to
    /// tell a combat spell from a potion.
    /// </summary>
    CharacterDeck? playerCombatDeck, playerPotionDeck;
    Character? spellTarget;

    static GameScheduler World => SingletonBVAPI.API.gameScheduler;
    static Character? MyHero => Player.Instance?.myCharacter;

    void HearRaids(CoreEventHolder events)
    {
        Hear(events.matchMakingStarted, OnMMStarted);
        Hear(events.MMFound, OnMMFound);
        Hear(events.startGame, OnRaidStart);
        Hear(events.gameInitialized, OnGameInitialised);
        Hear(events.castingSpell, OnCastingSpell);
        Hear(events.spellCasted, OnSpellCasted);
        Hear(events.spellCastCanceled, OnSpellCancelled);
        // This does not go through Hear, so it has to wrap the handler in Quietly itself.
        this.ListenToDeaths(dead => Quietly(() => OnCharacterDied(dead)));
        Hear(events.combatPhaseEnded, OnCombatPhaseEnded);
        Hear(events.raidFailed, OnRaidFailed);
        Hear(events.raidFinished, OnRaidSuccess);
        Hear(events.quitRaidCoroutine, OnQuitRaid);

        // These feed raidInfo and write no record. Without them the wave, the last attacker and
        // the wipe would be missing from the records above.
        Hear(events.combatPhaseStarted, raidInfo.OnCombatPhaseStarted);
        Hear(events.projectileAttackHits, raidInfo.OnProjectileAttackHits);
        Hear(events.allHeroesDied, raidInfo.OnAllHeroesDied);
    }

    /// <summary>
    /// Empty slots are dropped, so a card's place in the list is not its slot: a deck of A, null, B
    /// gives two cards.
    /// </summary>
    static void PushCombatDeck(DTEvent made, IEnumerable<Spell?> deck) =>
        made.raid_deck = [.. deck.OfType<Spell>().Select(spell => new RaidCard(spell.spellName, spell.GetCurrentMetaGameRank()))];

    void OnMMStarted(MatchMakingParamsDTO wanted)
    {
        mmSearchStart = Time.RealNow;
        Record(DAT_EventType.raid_search, made =>
        {
            made.friend_based = wanted.InRaidGroup ? 1 : 0;
            made.raid_name = DuringRaidInfo.GetRaidName(wanted.RaidRegionID, wanted.RaidCounterID, wanted.RaidGateID);
        });
    }

    /// <summary>
    /// The hash is read as hex, and its first 8 bytes become a signed number, lowest byte first: a
    /// hash that begins with 0100000000000000 gives 1. The same MatchId thus yields the same raid
    /// id, which may be negative.
    /// </summary>
    void OnMMFound(MatchInfo match) =>
        currentRaidId = BinaryPrimitives.ReadInt64LittleEndian(Convert.FromHexString(MD5Tools.GetMD5Hash(match.MatchId)));

    void OnRaidStart(StartGameVariables variables)
    {
        // Must come before the record, since DescribeRaid reads the raid's name, type and level
        // from raidInfo.
        raidInfo.OnRaidStart(variables);
        spellTarget = null;
        Record(DAT_EventType.raid_start, made =>
        {
            if (mmSearchStart is { } search) made.raid_qtime = (long)(Time.RealNow - search);
            DescribeRaid(made);
        });
        // Cleared after the record has used it, so that a later raid begun without a search gets
        // no queue time.
        mmSearchStart = null;
    }

    void OnCombatPhaseEnded(ICombatPhase phase) => Record(DAT_EventType.wave_end, made =>
    {
        raidInfo.DescribeWave(made);
        made.wave_duration = raidInfo.GetWaveDuration();
        made.wipe = raidInfo.GetAllHeroesDied() ? 1 : 0;
    });

    void OnRaidFailed() => OnRaidEnd("RaidFailure", DTPlayerPrefs.RaidFailureCount);
    void OnRaidSuccess() => OnRaidEnd("RaidSuccess", DTPlayerPrefs.RaidSuccessCount);
    /// <summary>
    /// Quitting has its own result but counts as a failure.
    /// </summary>
    void OnQuitRaid() => OnRaidEnd("UserQuitRaid", DTPlayerPrefs.RaidFailureCount);

    void OnRaidEnd(string result, DTPlayerPrefs.Counter count)
    {
        count.Add(1);
        Record(DAT_EventType.raid_end, made =>
        {
            made.raid_result = result;
            made.raid_duration = raidInfo.GetRaidTime();
            made.wave_index = raidInfo.WaveIndex;
            DescribeRaid(made);
        });
    }

    void DescribeRaid(DTEvent made)
    {
        made.raid_id = currentRaidId;
        raidInfo.DescribeRaid(made);
        made.friend_based = 0;
        // Without a hero there are no stats, deck or equipment to read, so friend_based stays 0
        // and the rest is left out.
        if (NoCharacterMode) return;
        var profile = BVCharacterController.Instance;
        made.friend_based = Online.RaidGroups.GetCurrentRaidGroup() is null ? 0 : 1;
        made.user_stats = UserStats.Create(profile.StaticStats.GetAttributes());
        made.user_base_stats = UserStats.Create(StaticStatsController.GetBaseAttributes());
        PushCombatDeck(made, profile.CareerController!.SpellDeckController.Deck);
        var worn = profile.EquipmentController.GetWornEquipmentInstances(BVCharacterController.CurrentCareerType);
        made.equipment_worn = worn.ConvertAll(Describe);
    }

    void OnGameInitialised()
    {
        if (World.FindCharacterByID(World.playerCharacterID) is { } hero)
        {
            playerCombatDeck = hero.combatDeck;
            playerPotionDeck = hero.itemsDeck;
        }
    }

    void OnCastingSpell(SpellCast cast)
    {
        // The comparison with true also turns away the case where MyHero is null, not just another
        // character's deck.
        if (cast.targetCharacter is not { } target || MyHero?.IsOwnerOfCharacterDeck(cast.deck) != true) return;
        // Kept for RecordCast, which hears of the cast when it is done or cancelled and gets the
        // deck and spell index but reads no target from them.
        spellTarget = target;
        EngineLog.Info($"TARGET IDX:{target.characterID} Name: {target.DisplayName}");
    }

    void OnSpellCasted(SpellInDeck cast) => RecordCast(cast, cancel: 0);
    void OnSpellCancelled(SpellInDeck cast) => RecordCast(cast, cancel: 1);

    void RecordCast(SpellInDeck cast, int cancel)
    {
        if (MyHero?.IsOwnerOfCharacterDeck(cast.deck) != true) return;
        if (cast.deck != playerCombatDeck && cast.deck != playerPotionDeck)
        {
            EngineLog.Warning("[DataAnalytics] Spell neither a potion nor combat spell");
            return;
        }
        // The check above leaves two possible decks, so what is not the combat deck is the potion
        // deck.
        Record(cast.deck == playerCombatDeck ? DAT_EventType.raid_spell : DAT_EventType.raid_potion, made =>
        {
            raidInfo.DescribeWave(made);
            made.raid_id = currentRaidId;
            made.cancel = cancel;
            made.spell_id = cast.deck.GetGPSpell(cast.spellIndex).GetSpell(SingletonBVAPI.API)?.spellName;
            // With no target remembered since the raid began, neither target field is filled.
            if (spellTarget is { IsTeamHero: false }) made.target_mob_name = spellTarget.DisplayName;
            else if (spellTarget is not null) made.target_player_id = DTEventFactory.GetPlayerID();
        });
    }

    void OnCharacterDied(Character dead) => Record(dead.IsTeamHero ? DAT_EventType.player_death : DAT_EventType.mob_death, made =>
    {
        Describe(made, dead);
        made.dead_character_id = dead.characterID;
        made.raid_tick = World.CurrentTick;
        // Null after an automatic attack or when no hit is known in this wave; the death is
        // recorded all the same.
        made.spell_id = raidInfo.GetLastSpellCastOnCharacter(dead)?.spellName;
        // The killer may be gone by now, so his name is read only while he is still Allocated.
        if (raidInfo.GetLastCharacterHittingTarget(dead) is { Allocated: true } killer) made.killer_name = killer.DisplayName;
    });

    void Describe(DTEvent made, Character dead)
    {
        if (dead.IsTeamHero)
        {
            made.dead_player_job = $"{(CareerType)dead.characterRole}";
            made.player_id = dead.DisplayName;
        }
        else made.target_id = dead.DisplayName;
        raidInfo.DescribeWave(made);
        made.raid_time = raidInfo.GetRaidTime();
    }
}
