namespace Brimvale.Harness.Fights;

/// <summary>The ticks of a fight without inputs, casts, attacks or hits, and what they allocated.</summary>
public readonly record struct QuietTicks(int Count, long AllocatedBytes)
{
    public static QuietTicks Measure(RaidRecording recording, BVAPI context)
    {
        var world = context.gameScheduler;
        var events = context.Events;
        var acted = false;
        using (context.eventSystem.Context(recording))
        {
            events.characterChangedTarget.AddListener(_ => acted = true);
            events.finishedCastingSpell.AddListener(_ => acted = true);
            events.characterInteractsWithQTE.AddListener(_ => acted = true);
            events.characterSendsProjectileAttack.AddListener(_ => acted = true);
            events.projectileAttackHits.AddListener(_ => acted = true);
            events.characterTakesDamage.AddListener(_ => acted = true);
            events.characterTakesHeal.AddListener(_ => acted = true);
        }

        recording.Begin(context);
        var quiet = new QuietTicks();
        foreach (var tick in recording.AllTicks())
        {
            acted = false;
            var before = GC.GetAllocatedBytesForCurrentThread();
            world.ProcessServerTick(tick);
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            acted |= world.CharacterList.Exists(character => character.IsCastingSpell());
            if (tick.IsEmpty && !acted && world.phase == GameScheduler.Phase.Combat)
                quiet = new(quiet.Count + 1, quiet.AllocatedBytes + allocated);
        }
        return quiet;
    }
}
