using Brimvale.Art.Figures;
using Brimvale.Engine.Animation;

namespace BV;

/// <summary>The parameters of every character's state machine.</summary>
public static class Parameter
{
    public const string Death = "death", Attack = "attack", SpellStart = "spellStart", SpellEnd = "spellEnd", Victory = "victory";
    public const string GetUp = "getUp", Resurrect = "resurrect", Potion = "potion", Hit = "hit";
    public const string Motion = "motion", SpellIndex = "spellIndex", Stunned = "stunned";
    /// <summary>How fast the legs must play for the feet to stay planted; 0 while the body does not get anywhere.</summary>
    public const string Stride = "stride";
    /// <summary>How fast a spell's wind-up must play to be over in time; 0 when the cast was called off.</summary>
    public const string Windup = "windup";
}

/// <summary>
/// The state machines of heroes and monsters. Their layers, from below: walking; blows and spells in the upper body; the same in the legs;
/// flinching; and what takes the whole body, such as dying.
/// </summary>
public static class CharacterAnimations
{
    public const int ActionLayer = 1, StandingLayer = 2, FlinchLayer = 3, FateLayer = 4, NoSpell = -1;
    public const string SpellStartPlaceholder = "Anim_Dummy_Spell_Start", SpellLoopPlaceholder = "Anim_Dummy_Spell_Loop";
    public const string SpellEndPlaceholder = "Anim_Dummy_Spell_End";
    public const string Nothing = "nothing", Dead = "death", GettingUp = "resurrect", Cheering = "victory";

    const float Snappy = 0.06f, Easy = 0.18f;
    /// <summary>A clip blends out from this share of its length on.</summary>
    const float NearlyOver = 0.85f;

    static readonly Transition BackToNothing = new(Nothing, Easy) { After = NearlyOver };
    static readonly Transition GiveUp = new(Nothing, Easy) { When = animator => animator.GetFloat(Parameter.Windup) == 0 };

    /// <summary>The machine of all heroes. It holds only names: careers replace every clip, and spells the three placeholders.</summary>
    public static AnimatorController Hero { get; } =
        Machine(Placeholder,
            [new(Placeholder(SpellStartPlaceholder), Placeholder(SpellLoopPlaceholder), Placeholder(SpellEndPlaceholder))]);

    /// <summary>A monster's spells stand side by side, and "spellIndex" picks one.</summary>
    public static AnimatorController Monster(FigureKind kind, IReadOnlyList<SpellClips> spells) =>
        Machine(name => kind.Clips[name], spells);

    /// <summary>From the start of a kind's attack to the moment in which it lands.</summary>
    public static int MillisecondsToStrike(FigureKind kind) => (int)(SecondsToStrike(kind.Clips["attack"]) * 1000);

    /// <summary>0: nothing lands in it.</summary>
    public static float SecondsToStrike(Clip clip) => Array.Find(clip.Events, happening => happening.Name == "strike").Time * clip.Seconds;

    static Clip Placeholder(string name) => new(name, 1, false, [new(0, PoseEase.Linear, Pose.Rest)]);

    static AnimatorController Machine(Func<string, Clip> clip, IReadOnlyList<SpellClips> spells) =>
        new(Walking(clip), Acting(clip, spells), new() { Echoes = ActionLayer, Mask = BoneMask.Legs }, Flinching(clip), Fate(clip))
        {
            Values =
            {
                [Parameter.Motion] = 0, [Parameter.SpellIndex] = NoSpell, [Parameter.Stride] = 0, [Parameter.Stunned] = 0,
                [Parameter.Windup] = 1,
            },
            Triggers =
            [
                Parameter.Death, Parameter.Attack, Parameter.SpellStart, Parameter.SpellEnd, Parameter.Victory,
                Parameter.GetUp, Parameter.Resurrect, Parameter.Potion, Parameter.Hit,
            ],
        };

    static AnimatorLayer Walking(Func<string, Clip> clip)
    {
        static int Way(Animator animator) => animator.GetFloat(Parameter.Stride) > 0 ? animator.GetInteger(Parameter.Motion) : 0;
        Transition getUp = new("get-up") { Trigger = Parameter.GetUp }, halt = new("idle", Easy) { When = animator => Way(animator) == 0 };
        return new(
            new("idle", clip("idle")) { Transitions = [getUp] },
            new("run", clip("run")) { SpeedParameter = Parameter.Stride, Transitions = [getUp, halt] },
            new("back", clip("back")) { SpeedParameter = Parameter.Stride, Transitions = [halt] },
            new("get-up", clip("get-up")) { Transitions = [halt with { After = NearlyOver }] })
        {
            FromAnyState = [new("run") { When = animator => Way(animator) > 0 }, new("back") { When = animator => Way(animator) < 0 }],
        };
    }

    static AnimatorLayer Acting(Func<string, Clip> clip, IReadOnlyList<SpellClips> spells)
    {
        Transition attack = new("attack", Snappy) { Trigger = Parameter.Attack };
        AnimatorState[] states =
        [
            new(Nothing) { Transitions = [attack] },
            new("attack", clip("attack")) { Transitions = [attack, BackToNothing] },
            new("potion", clip("potion"))
            {
                SpeedParameter = Parameter.Windup,
                Transitions = [GiveUp, BackToNothing],
                OnExit = PutBottleAway,
            },
            .. spells.SelectMany((spell, index) => Casting(spell, index, attack)),
        ];
        return new(states)
        {
            Mask = BoneMask.UpperBody,
            FromAnyState =
            [
                .. spells.SelectMany((_, index) => Beginning(index, isOnlyOne: spells.Count == 1)),
                // A spell that was over before it could be picked is shown as a plain blow.
                attack with { Trigger = Parameter.SpellStart },
                new("potion", Snappy) { Trigger = Parameter.Potion },
                new(Nothing) { When = animator => animator.StateOf(FateLayer) != Nothing },
            ],
        };
    }

    /// <summary>Out of a blow the arms come back gently, for it is still seen to land.</summary>
    static Transition[] Beginning(int index, bool isOnlyOne)
    {
        bool IsMeant(Animator animator) => isOnlyOne || animator.GetInteger(Parameter.SpellIndex) == index;
        Transition begin = new($"start {index}", Snappy) { Trigger = Parameter.SpellStart, When = IsMeant };
        return [begin with { Fade = Easy, When = animator => IsMeant(animator) && animator.StateOf(ActionLayer) != Nothing }, begin];
    }

    static AnimatorState[] Casting(SpellClips spell, int index, Transition attack)
    {
        // Even a spell that takes no time shows most of its wind-up.
        Transition release = new($"end {index}", Snappy) { Trigger = Parameter.SpellEnd }, early = release with { After = 0.5f };
        static void ForgetAttack(Animator animator, float time) => animator.ResetTrigger(Parameter.Attack);
        return
        [
            new($"start {index}", spell.Start)
            {
                SpeedParameter = Parameter.Windup,
                Transitions = [GiveUp, early, new($"loop {index}", Snappy) { After = 1 }],
                OnStep = ForgetAttack,
            },
            new($"loop {index}", spell.Loop) { Transitions = [GiveUp, release], OnStep = ForgetAttack },
            new($"end {index}", spell.End) { Transitions = [attack with { After = 0.5f }, BackToNothing] },
        ];
    }

    static AnimatorLayer Flinching(Func<string, Clip> clip) => new(new(Nothing), new("hit", clip("hit")) { Transitions = [BackToNothing] })
    {
        Mask = BoneMask.UpperBody,
        WeightFade = Snappy,
        FromAnyState = [new("hit", Snappy) { Trigger = Parameter.Hit }],
    };

    static AnimatorLayer Fate(Func<string, Clip> clip) => new(
        new(Nothing) { Transitions = [new("stun") { When = animator => animator.GetBool(Parameter.Stunned) }] },
        new("stun", clip("stun")) { Transitions = [new(Nothing, Easy) { When = animator => !animator.GetBool(Parameter.Stunned) }] },
        new(Dead, clip("death")) { Transitions = [new(GettingUp) { Trigger = Parameter.Resurrect }] },
        new(GettingUp, clip("resurrect")) { Transitions = [BackToNothing] },
        new(Cheering, clip("victory")))
    {
        FromAnyState =
        [
            new(Cheering, Easy) { Trigger = Parameter.Victory },
            new(Dead, Snappy) { Trigger = Parameter.Death, When = animator => animator.StateOf(FateLayer) != Dead },
        ],
    };

    /// <summary>The clip does this itself, unless it is cut short.</summary>
    static void PutBottleAway(Animator animator) => animator.Node.GetAbove<CharacterAppearance>()?.ResetRightHandToCurrentWeapon();
}
