using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;
using HUD;

namespace BV;

/// <summary>
/// The figure below a character's view. The view goes exactly where it is told; the body makes that look alive: it turns smoothly and
/// the way it runs, paces its legs to the ground it covers, is knocked about by blows, and comes and goes without popping.
/// </summary>
public sealed class CharacterBody(Figure figure, Animator animator, float scale) : Component
{
    public const float FadeSeconds = 0.45f;
    /// <summary>Metres a second: above this the character was put somewhere else.</summary>
    public const float GreatestSpeed = 30;

    const float AppearSeconds = 0.3f, MakeWaySeconds = 0.15f;
    const float Crouch = 0.15f, LeapHeight = 1.1f, LeapHeightInPortrait = 0.5f;
    /// <summary>Metres a second: below this the body stands.</summary>
    const float LeastSpeed = 0.2f;
    const float SpeedRate = 14, TurnRate = 13, CatchUpRate = 16, FastestStride = 2.6f;
    /// <summary>The share of its health that a blow must take to weigh 1, and what the heaviest weigh.</summary>
    const float FullBlow = 0.15f, GreatestWeight = 2;
    /// <summary>Nobody's is higher while he stands, as a share of his height.</summary>
    const float HeartsHeight = 0.6f;
    /// <summary>How far behind its feet the middle of a fallen body lies, likewise.</summary>
    const float FallsBack = 0.3f;
    const float RecoilSeconds = 0.28f, RecoilMetres = 0.24f, RecoilSquash = 0.13f, LeastWeight = 0.25f, LeastFlinch = 0.35f;

    /// <summary>On or above the ground, recoil aside.</summary>
    Vector3 feet;
    /// <summary>What is left of the way to a place that the view reached in one jump.</summary>
    Vector3 lag;
    Vector3 lastPosition, velocity, push;
    Quaternion facing;
    float recoilAge = RecoilSeconds, recoilWeight, appearAge = AppearSeconds, liesUntil;
    /// <summary>Two reasons to be seen through: it makes way, and it is gone.</summary>
    float solidity = 1, presence = 1;
    /// <summary>null: on the ground.</summary>
    (Vector3 From, Vector3 To, float Start, float Seconds)? leap;
    bool placed, alone;
    MeshRenderer[]? parts;

    public Figure Figure => figure;

    /// <summary>Where it stands or leaps, recoil aside. A jump may be the clip's doing alone.</summary>
    public Vector3 Feet => feet with { Y = Math.Max(feet.Y, figure.At(Socket.Heart).Y - HeartsHeight * scale * figure.Kind.Height) };

    /// <summary>The ground on which its middle will lie if it falls now.</summary>
    public Vector3 Bed => View.Position - View.Forward * (FallsBack * scale * figure.Kind.Height);

    /// <summary>How solid it is to be, in a moment. Below 1 one sees what it hides. Who has vanished is 0.</summary>
    public float Solidity { get => presence > 0 ? field : 0; set; } = 1;

    SceneNode View => (SceneNode)Node.Parent!;

    /// <summary>Springs up from nothing.</summary>
    public void Appear()
    {
        appearAge = 0;
        if (presence < 1) SetPresence(1);
    }

    /// <summary>Gone at once, until it appears again. Its parts stay enabled, for they also tell what it wears.</summary>
    public void Vanish() => SetPresence(0);

    /// <returns>False: a heavier blow has just hit, and this one is not felt.</returns>
    public bool Recoil(Vector3 direction, float hitWeight, bool full)
    {
        float blows = Math.Max(hitWeight / FullBlow, full ? 1 : LeastWeight);
        float weight = Math.Min(Math.Min(blows, MathF.Sqrt(blows)), GreatestWeight);
        // A critical scratch must not take back the savage blow of a moment ago, but it still flashes.
        if (weight < recoilWeight * (1 - recoilAge / RecoilSeconds)) return full;
        push = direction;
        recoilWeight = weight;
        recoilAge = 0;
        if (weight < LeastFlinch) return true;
        // Only the heaviest may hide what its victim is about to do.
        bool busy = animator.StateOf(CharacterAnimations.ActionLayer) != CharacterAnimations.Nothing;
        animator.SetLayerWeight(CharacterAnimations.FlinchLayer, Math.Min(1, busy ? weight * LeastFlinch : weight));
        animator.SetTrigger(Parameter.Hit);
        return true;
    }

    /// <summary>A routine: fades from wherever it is to nothing.</summary>
    public IEnumerator Fade()
    {
        while (presence > 0)
        {
            SetPresence(presence - Time.Delta / FadeSeconds);
            yield return null;
        }
    }

    /// <summary>Even if the fight ends meanwhile: a fall is not to be cut short.</summary>
    public void LieFor(float seconds) => liesUntil = Time.Now + seconds;

    /// <summary>Leaves a view that is about to be destroyed. The fallen fade where they lie; who has won stays to gloat.</summary>
    public void OutliveView(bool victorious)
    {
        alone = true;
        Solidity = 1;
        // Nobody is left to take the target's line away.
        foreach (var part in Node.AllBelow<MeshRenderer>()) part.Overrides.Contour = Color.Clear;
        Node.SetParent(View.Parent, keepWorldPlace: true);
        animator.SetFloat(Parameter.Stride, 0);
        this.Listen(SingletonBVAPI.Events.podiumDisplayed, Node.Destroy);
        if (victorious) animator.SetTrigger(Parameter.Victory);
        else StartRoutine(FadeAndGo());
    }

    /// <summary>A routine: its last steps, which end there and looking that way, whatever becomes of its view.</summary>
    public IEnumerator Stagger(Vector3 to, Vector3 ahead, float seconds)
    {
        alone = true;
        var (from, start, goal, squashed) = (Place.Position, Place.Rotation, Rotations.Look(ahead), Place.LocalScale);
        for (float age = 0; age < seconds;)
        {
            age += Time.Delta;
            float share = Ease.InOutSine.Apply(Math.Min(1, age / seconds));
            Place.Position = Vector3.Lerp(from, to, share);
            Place.Rotation = Quaternion.Slerp(start, goal, share);
            Place.LocalScale = Vector3.Lerp(squashed, new(scale), share);
            yield return null;
        }
    }

    /// <summary>Sets off now for a place to which the simulation will put the character in one step, that many seconds from now.</summary>
    public void LeapTo(Vector3 landing, float seconds) => leap = (Place.Position, landing, Time.Now, seconds);

    protected override void LateStep()
    {
        if (solidity != Solidity)
        {
            float step = Time.Delta / MakeWaySeconds;
            solidity = Math.Clamp(Solidity, solidity - step, solidity + 2 * step);
            ShowOpacity();
        }
        if (alone || Time.Delta == 0) return;
        Walk();
        recoilAge = Math.Min(RecoilSeconds, recoilAge + Time.Delta);
        appearAge = Math.Min(AppearSeconds, appearAge + Time.Delta);
        float left = 1 - recoilAge / RecoilSeconds, kick = recoilWeight * left * left;
        float squash = 1 - RecoilSquash * kick * MathF.Cos((1 - left) * MathF.Tau);
        // The big are harder to shift.
        Place.Position = feet + push * (RecoilMetres * kick / Math.Max(1, figure.Kind.Radius * 2));
        Place.LocalScale = new Vector3(1 / MathF.Sqrt(squash), squash, 1 / MathF.Sqrt(squash)) * scale
            * Overshoot(appearAge / AppearSeconds);
    }

    void SetPresence(float share)
    {
        presence = share;
        ShowOpacity();
    }

    void ShowOpacity()
    {
        foreach (var part in parts ??= [.. Node.AllBelow<MeshRenderer>()]) part.Overrides.Opacity = solidity * presence;
    }

    static float Overshoot(float share) => Math.Max(0.01f, Ease.OutBack.Apply(share));

    /// <summary>The first of the time goes to the crouch before the jump.</summary>
    static Vector3 InFlight(Vector3 from, Vector3 to, float share)
    {
        share = Math.Clamp((share - Crouch) / (1 - Crouch), 0, 1);
        float height = WindowShape.IsWide ? LeapHeight : LeapHeightInPortrait;
        return Vector3.Lerp(from, to, share) + Vector3.UnitY * (height * 4 * share * (1 - share));
    }

    static float Approach(float rate) => 1 - MathF.Exp(-rate * Time.Delta);

    void Walk()
    {
        var step = (View.Position - lastPosition) / Time.Delta;
        bool jumped = !placed || step.Length() > GreatestSpeed;
        // Only a fight's jumps happen in plain sight; the others are made behind the black or inside a beam.
        bool seen = placed && SingletonBVAPI.IsReady && SingletonBVAPI.API.gameScheduler.phase == GameScheduler.Phase.Combat;
        // A landing close by looks like a step, and a leap that was called off has none: the cast is over all the same.
        bool landed = leap is not null
            && View.Get<CharacterBehaviour>() is not { myCharacter.combatState: Character.CombatState.CastingSpell };
        if (jumped || landed)
        {
            lag = seen ? feet - View.Position : Vector3.Zero;
            leap = null;
        }
        lag *= 1 - Approach(CatchUpRate);
        feet = leap is var (from, to, start, seconds) ? InFlight(from, to, (Time.Now - start) / seconds) : View.Position + lag;
        lastPosition = View.Position;
        placed = true;
        velocity = jumped ? Vector3.Zero : Vector3.Lerp(velocity, step, Approach(SpeedRate));

        int motion = animator.GetInteger(Parameter.Motion);
        float speed = velocity.Length();
        bool walks = motion != 0 && speed > LeastSpeed;
        float planted = figure.Kind.Clips[motion < 0 ? "back" : "run"].GroundSpeed * scale;
        animator.SetFloat(Parameter.Stride, walks ? Math.Min(speed / planted, FastestStride) : 0);

        var goal = walks ? Rotations.Look(velocity.ToXZ() * motion) : View.Rotation;
        Place.Rotation = facing = jumped && !seen ? goal : Quaternion.Slerp(facing, goal, Approach(TurnRate));
    }

    IEnumerator FadeAndGo()
    {
        while (Time.Now < liesUntil) yield return null;
        yield return Fade();
        Node.Destroy();
    }
}
