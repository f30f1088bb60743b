using Brimvale.Art.Effects;
using Brimvale.Art.Sounds;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Particles;

namespace BV;

/// <summary>
/// The end of a boss: the last blow, the thud, and his going up in stars. It has a node of its own, because his view goes with the
/// fight, before he has reached the ground. While it lasts the cameras hold on him and the podium waits.
/// </summary>
public sealed class BossFall(Character boss, CharacterBody body, Animator animator) : KYRMono
{
    /// <summary>From the last blow until he is gone.</summary>
    public const float Seconds = 3.4f;

    /// <summary>Seconds for which the eye stays on the empty place.</summary>
    const float LastLook = 0.9f;
    /// <summary>While his court fights on, the eye waits only for the thud.</summary>
    const float ShortHold = 2;
    /// <summary>What is broken and what rises reaches further than he is thick.</summary>
    const float Spread = 2.2f;
    /// <summary>His clip has him on his feet for so long.</summary>
    const float ReelSeconds = 1.1f;

    readonly float start = Time.Now;

    /// <summary>The one that the cameras hold on; null: none. Of two, the later.</summary>
    public static BossFall? Current { get => field.Exists() && field.SecondsLeft > 0 ? field : null; private set; }

    public static int MillisecondsLeft => Current is { } fall ? (int)(fall.SecondsLeft * 1000) : 0;

    /// <summary>His followers may still die before he has come down.</summary>
    public bool EndsTheFight { get; private set; }

    /// <summary>He has met the ground.</summary>
    public bool IsDown { get; private set; }

    /// <summary>The ground under the middle of him, which moves as he falls.</summary>
    public Vector3 Ground => field = body.Exists() ? body.Figure.At(Socket.Heart) with { Y = 0 } : field;

    /// <summary>Wide enough for him to lie in.</summary>
    public Vector3 Bounds => new(boss.Height.ToEngineWorld() * 0.95f);

    float SecondsLeft => start + (EndsTheFight ? Seconds + LastLook : ShortHold) - Time.Now;

    /// <summary>He reels there before he comes down, and turns so that he lies with his face towards the eye.</summary>
    public void Reel(Vector3 to, Vector3 towardsEye) => body.StartRoutine(body.Stagger(to, towardsEye, ReelSeconds));

    protected override void OnEnable()
    {
        Current = this;
        JudgeTheFight();
        this.ListenToDeaths(_ => JudgeTheFight());
        animator.EventReached += OnClipEvent;
        StartRoutine(Fall());
    }

    void JudgeTheFight() => EndsTheFight |=
        SecondsLeft > 0 && !boss.api.gameScheduler.EntityManager.Characters.Any(other => other.IsTeamEnemy && !other.isDead);

    IEnumerator Fall()
    {
        VFXManager.Fitted(MonsterEffects.Felled, boss).Play(Ground);
        yield return Wait.Seconds(Seconds - CharacterBody.FadeSeconds);
        PlayUnderHim(MonsterEffects.Vanquished);
        GameAudio.Play(FightSounds.Confetti);
        yield return Wait.Seconds(CharacterBody.FadeSeconds + LastLook);
        Node.Destroy();
    }

    void OnClipEvent(ClipEvent happening)
    {
        if (happening.Name != "thud") return;
        IsDown = true;
        PlayUnderHim(MonsterEffects.Thud);
        GameEventSystem.Events.cameraShake.Invoke(Jolts.Quake);
        GameAudio.Play(FightSounds.BossFalls);
    }

    void PlayUnderHim(Effect effect)
    {
        var vfx = VFXPool.Take(effect).Around(boss);
        vfx.particleSystem.Reach *= Spread;
        vfx.Play(Ground);
    }
}
