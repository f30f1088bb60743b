namespace Brimvale.Content.Tests;

/// <summary>
/// The files that the build put beside this program, read and played as the game does. The real balancing is <c>./dev balance</c>.
/// </summary>
public sealed class PlayedGameTests
{
    const int LongestSeconds = 600;

    readonly GameTables tables = new(file => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "gamedata", file)));

    static PlayedGameTests()
    {
        CoreDebug.SetLogFunction(null);
        CoreDebug.SetLogWarningFunction(null);
        CoreDebug.SetLogErrorFunction(Assert.Fail);
    }

    [Fact]
    public void Every_gate_can_be_won_with_levels_to_spare_and_the_daily_raid_ends_in_defeat()
    {
        // So many, because the AI picks its targets badly, and a region's last gate is made for players who do not.
        const int levelsToSpare = 7;
        foreach (var region in Authored.Game.Regions.Append(Authored.Game.DailyRegion))
        {
            var expected = region == Authored.Game.DailyRegion ? RaidResult.Defeat : RaidResult.Victory;
            foreach (var (counter, (index, gate)) in region.Counters()
                .SelectMany(counter => counter.raidGates.Index(), (counter, gate) => (counter, gate)))
            {
                var tries = Enumerable.Range(1, 6).Select(seed =>
                    Raid(new(seed, region.raidRegionID, counter.raidMapID, index), Party(gate.requiredGlobalLevel + levelsToSpare))
                        .Play(LongestSeconds).Result);
                Assert.True(tries.Contains(expected), $"{gate.gateName} never ends in {expected}.");
            }
        }
    }

    /// <summary>Otherwise every friend who takes a team-mate's place makes the group weaker.</summary>
    [Fact]
    public void No_team_mate_is_stronger_than_a_players_hero_can_be() => Assert.All(Career.AllTypes, career =>
    {
        var (rules, catalogue) = (tables.Parameters, tables.Catalogue);
        var finest = Outfit.Of(Heroes.RowOf(career), EquipmentRarity.Legendary, Growth.LastEquipmentLevel);
        Assert.InRange(Health(rules.GetHeroAICharacterParameters((int)career, catalogue)),
            1, Health(rules.GetDefaultHeroCharacterParameters((int)career, catalogue)) + finest.Health);

        double Health(CharacterParameters hero) => catalogue.Require<CharacterBaseStats>(hero.GetCharacterBaseStatsID())
            .GetStatValueAtLevel(GPAttributeFactory.Health, Growth.LastLevel);
    });

    /// <summary>What he has already would come as shards.</summary>
    [Fact]
    public void A_newcomers_first_chest_has_something_new_to_wear_for_each_career()
    {
        var start = Authored.Game.StartingProfile;
        var owned = start.initialUnlockedEquipments.Select(own => own.equipmentScriptable);
        var news = start.initialChests[0].forcedDropEquipments.Except(owned);
        Assert.Equal(Career.AllTypes, news.Select(piece => piece.careerType).Order());
    }

    [Fact]
    public void The_knight_hardly_ever_stands_inside_anybody()
    {
        var ticks = 0;
        var inside = 0;
        foreach (var region in Authored.Game.Regions)
            foreach (var counter in region.Counters())
            {
                var raid = Raid(new(Seed: 7777, region.raidRegionID, counter.raidMapID, GateIndex: 2),
                    Party(counter.raidGates[2].requiredGlobalLevel));
                for (var world = raid.Context.gameScheduler; raid.Step();)
                {
                    if (world.phase != GameScheduler.Phase.Combat || world.Heroes[0] is not { isDead: false } knight) continue;
                    var others = world.EntityManager.Characters.Where(other => other != knight && !other.isDead);
                    ticks++;
                    inside += others.Any(other => knight.IntDistanceWithCharacter(other) == 0) ? 1 : 0;
                }
            }
        Assert.InRange(100.0 * inside / ticks, 0, 2);
    }

    /// <summary>A key that is misspelt reads as 0 without a word, so the spells' maps are made to tell what the scripts ask for.</summary>
    [Fact]
    public void Scripts_find_every_value_they_ask_for_and_ask_for_every_value_written()
    {
        var immortal = new IntegerAnimationCurve([new(0, 1_000_000), new(1, 1_000_000)]);
        foreach (var (_, stats) in tables.Catalogue.All<CharacterBaseStats>()) stats.maxHealth = immortal;
        Assert.All(Authored.Index.Assets<NewSpellScriptable>(), asset =>
        {
            var spy = new KeySpy(tables.Catalogue.Require<Spell>(asset.spellID));
            // What a script reads may depend on whom it meets, and on whether somebody taps its marker.
            foreach (var kindly in (bool[])[false, true])
                foreach (var tapping in (bool[])[false, true])
                    CastOnce(asset, kindly, tapping);

            var written = asset.spellCurveValues.Select(value => value.valueName)
                .Concat(asset.spellIntValues.Select(value => value.valueName));
            var unread = written.Except(spy.Asked);
            Assert.Equal($"{asset} lacks [] and wastes []",
                $"{asset} lacks [{string.Join(' ', spy.Lacking)}] and wastes [{string.Join(' ', unread)}]");
        });
    }

    /// <summary>What starts at once loses its first beat.</summary>
    [Theory]
    [InlineData(143, 8)]                                      // Herb Garden: so many seconds, with a heal in each
    [InlineData(128, 6)]                                      // Cold Feet: twice a second for three
    public void A_lasting_heal_beats_as_often_as_its_text_says(int spellID, int beats)
    {
        // By ticks, for the cook's snacks heal as well.
        HashSet<int> heard = [];
        CastOnce(Authored.Index.Assets<NewSpellScriptable>().Single(spell => spell.spellID == spellID), kindly: true, tapping: false,
            api => api.Events.characterTakesHeal.AddListener(hit =>
            {
                var now = api.gameScheduler.CurrentTick;
                if (hit.toCharacter.GetActiveSpells().Any(active => active.spell?.spellID == spellID
                    && active.overTimeEffects.Exists(heal => heal.CanBeTriggeredOnTick(now)))) heard.Add(now);
            }, this));
        Assert.Equal(beats, heard.Count);
    }

    /// <summary>The AI casts from the first moment, which a pupil cannot: the real lessons last longer still.</summary>
    [Theory]
    [InlineData(CareerType.Wizard, 0, 6)]
    [InlineData(CareerType.Cook, 1, 13)]
    [InlineData(CareerType.Knight, 2, 12)]
    public void A_lesson_kills_no_hero_and_its_monsters_last_until_it_is_taught(CareerType pupil, int wave, int secondsToTeach)
    {
        var tutorial = Authored.Game.Tutorial;
        var party = Party(level: 0);
        foreach (var (hero, asset) in party.Zip(tutorial.Fights[(int)pupil].Heroes))
        {
            hero.characterParameters = tables.Catalogue.Require<CharacterParameters>(asset.characterParameterID);
            hero.combatDeck = tables.Catalogue.Require<SpellArray>(asset.combatDecks[0].deckID);
            hero.itemsDeck = new([]);
            // A player has no foe to serve his soup to until he has been taught; the AI would.
            if (pupil == CareerType.Cook && hero.role == (int)pupil) hero.combatDeck = new([]);
        }
        var raid = Raid(new(Seed: 1234, tutorial.Region.raidRegionID, tutorial.Counter.raidMapID, GateIndex: 0), party);
        var events = raid.Context.Events;
        var world = raid.Context.gameScheduler;
        List<int> starts = [];
        List<(int Wave, int Seconds, bool IsHero, bool ByWizard)> deaths = [];
        events.combatPhaseStarted.AddListener(_ => starts.Add(world.CurrentTick), this);
        events.characterDied.AddListener(fallen => deaths.Add((
            starts.Count - 1, (world.CurrentTick - starts[^1]) / tables.Parameters.ticksPerSecond,
            fallen.IsTeamHero, world.Heroes[1].currentTarget == fallen)), this);

        Assert.Equal(RaidResult.Victory, raid.Play(LongestSeconds).Result);
        Assert.DoesNotContain(deaths, death => death.IsHero);
        var first = deaths.First(death => death.Wave == wave);
        Assert.InRange(first.Seconds, secondsToTeach, 3 * secondsToTeach);
        Assert.True(first.ByWizard || pupil != CareerType.Wizard, "The wizard's target must be the first to fall.");
    }

    /// <summary>In the first fight of the map, by whoever has the script. Nobody else casts there.</summary>
    void CastOnce(NewSpellScriptable asset, bool kindly, bool tapping, Action<BVAPI>? listen = null)
    {
        const int secondsToMeet = 4, longestSpellSeconds = 20;
        var api = new BVAPI(tables.Parameters, tables.Catalogue);
        var events = api.Events;
        var world = api.gameScheduler;
        var region = Authored.Game.Regions[0];
        var ticks = 0;
        List<QTEParams> markers = [];
        events.QTECreated.AddListener(markers.Add, this);
        listen?.Invoke(api);
        world.teamMates = Party(level: 0);
        world.InitializeGame(new(serverSeed: 1234, region.raidRegionID, region.Counters().First().raidMapID, 0, 0, 0, 0));
        Tick(ServerEvent.raidStarted, ServerEvent.beginRaidInstance);
        Tick(ServerEvent.skipRaidNode, ServerEvent.beginRaidNode, ServerEvent.skipRaidNode, ServerEvent.beginRaidNode);
        Run(secondsToMeet);

        var everybody = world.EntityManager.Characters;
        var isItem = SpellFactory.Knows(asset.SpellIdentifier, characterRole: 0, isCombatSpell: false);
        var caster = everybody.First(one => isItem || SpellFactory.Knows(asset.SpellIdentifier, one.characterRole, isCombatSpell: true));
        var deck = isItem ? caster.itemsDeck! : caster.combatDeck;
        var target = asset.castType == Spell.CastType.Self
            ? caster
            : everybody.FirstOrDefault(other => other != caster && other.IsAlly(caster) == kindly) ?? caster;
        deck.CheatSetDeckContent(new([new(asset.spellID, 0, 1)]));
        events.castingSpell.Invoke(new(deck, target, target.localGamePosition, 0));
        for (var second = 0; second < longestSpellSeconds; second++)
        {
            Run(seconds: 1);
            if (tapping) markers.ForEach(Tap);
        }

        void Tap(QTEParams marker) => events.characterInteractsWithQTE.Invoke(
            new(marker.QTEID, marker.entitiesOnWhichToSpawnQTE[0], marker.charactersThatCanInteractWithQTE[0]));

        void Tick(params ServerEvent[] happened) => world.ProcessServerTick(new() { currentTick = ticks++, events = happened });

        void Run(int seconds)
        {
            for (var end = ticks + seconds * tables.Parameters.ticksPerSecond; ticks < end;) Tick();
        }
    }

    TeamMate[] Party(int level) =>
        Careers.Each(career => new Recruiter(tables.Parameters, tables.Catalogue, seed: 1).Recruit(career, level));

    HeadlessRaid Raid(RaidChoice choice, TeamMate[] party) => new(tables.Parameters, tables.Catalogue, choice, party);

    sealed class KeySpy : IEqualityComparer<string>
    {
        readonly string[] written;

        public KeySpy(Spell spell)
        {
            written = [.. spell.curves.Keys, .. spell.integers.Keys];
            spell.curves = new(spell.curves, this);
            spell.integers = new(spell.integers, this);
            Asked.Clear();
        }

        public HashSet<string> Asked { get; } = [];

        public IEnumerable<string> Lacking => Asked.Except(written);

        public bool Equals(string? one, string? other) => one == other;

        public int GetHashCode(string key)
        {
            Asked.Add(key);
            return key.GetHashCode();
        }
    }
}
