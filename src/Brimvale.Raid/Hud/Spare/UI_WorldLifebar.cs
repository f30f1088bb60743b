/*
 * Adds mana, buff and debuff icons and rising numbers to the life bar that floats over one
 * character. AddTo builds the canvas and attaches the bar, after which Initialize must name the
 * character, since the code for the numbers uses seat and myCharacter without a test. From then on
 * LateStep moves the bar and refreshes the mana, while events bring hits, heals, changed spells
 * and the preparation phase.
 */
using static BV.Gameplay.CharacterBaseStats;

namespace HUD.Spare;

/// <summary>
/// The second layout's life bar over a character's head. Whom the hero can do nothing for or against has a smaller one.
/// </summary>
public sealed class UI_WorldLifebar : UI_Lifebar
{
    const float Width = 150, Height = 32, NormalSize = 1, BigSize = 1.35f, ReducedSize = 0.8f, EffectSide = 56;

    static readonly Color CriticalHeal = new(0.6f, 1, 0);

    readonly UI_BuffDebuffIcon[] buffIcons = [new(false), new(false), new(false)], debuffIcons = [new(true), new(true), new(true)];
    readonly RectNode manaBarGroup = new Image(Frames.Track).Centered(Point.Bottom, 0, -12, Width - 16, 18).Hidden();
    Image manaBar = null!;
    BarSeat? seat;

    public static UI_WorldLifebar AddTo(RectNode parent) =>
        parent.Add(new Canvas { Order = 0 }.Centered(Point.BottomLeft, 0, 0, Width, Height)).Attach<UI_WorldLifebar>();

    public override void Initialize(Character character)
    {
        seat = new((Canvas)Node, character);
        base.Initialize(character);
        // The hero's own bar is tested first and a boss second, so a boss stays at 1.35 even when
        // the hero can only aim at allies. Without a hero the comparison with null is false, and
        // the normal size remains.
        SetLifebarSize(IsPlayerLifeBar() ? NormalSize : character.isBoss ? BigSize : IsBeyondHelpAndHarm() ? ReducedSize : NormalSize);
        rectTransform.Add(new RectNode("Ready").Centered(Point.Right, 20, 4, 64, 64)).Attach(new ReadyIcon(character));
        // A bar made in the middle of the preparation phase has missed the event that would show
        // its mana.
        if (IsPreparing) ShowManaBar();
        Follow();

        bool IsBeyondHelpAndHarm() => Hero?.targetType == (character.IsTeamHero ? TargetType.Enemies : TargetType.Allies);
    }

    /// <summary>The texts keep theirs.</summary>
    public void SetLifebarSize(float factor) => rectTransform.SizeDelta = new Vector2(Width, Height) * factor;

    public void ShowManaBar() => manaBarGroup.Active = true;
    public void HideManaBar() => manaBarGroup.Active = false;
    public void FillManaBar(float fillLerp) => manaBar.FillAmount = fillLerp;

    public void SetCanvasSortingOrder(int order) => seat?.SetCanvasSortingOrder(order);

    /// <param name="offset">From the end of the health that is left.</param>
    public void InstantiatePVPanel(int hitValue, Color PVTextColor, float offset)
    {
        // The cast to float prevents a division of whole numbers: 300 of 1200 health gives 0.25, a
        // point a quarter along the bar.
        float end = rectTransform.Rect.At(new((float)myCharacter!.health / myCharacter.maxHealth, 0.5f)).X;
        RisingNumber.Of<UI_PVPanel>(rectTransform).Initialize(
            seat!.NumbersStart + new Vector2(end, offset), hitValue, myCharacter.displayedCharacterLevel, IsPlayerLifeBar(), PVTextColor);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        manaBar = manaBarGroup.AddBar(Theme.Mana);
        rectTransform.With(manaBarGroup);

        // The newest are next to the middle.
        for (int slot = 0; slot < buffIcons.Length; slot++)
        {
            // With a side of 56 and a gap of 2 the slots lie 29, 87 and 145 from the middle, buffs
            // on the negative side and debuffs on the positive.
            float x = (slot + 0.5f) * (EffectSide + 2), y = EffectSide / 2 + 44;
            rectTransform.Add(new RectNode("Buff").Centered(Point.Top, -x, y, EffectSide, EffectSide)).Attach(buffIcons[slot]);
            rectTransform.Add(new RectNode("Debuff").Centered(Point.Top, x, y, EffectSide, EffectSide)).Attach(debuffIcons[slot]);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.characterTakesActiveSpell, UpdateBuffDebuffIcons);
        this.Listen(Events.characterLosesActiveSpell, UpdateBuffDebuffIcons);
        this.Listen(Events.preparationPhaseStarted, ShowManaBar);
        this.Listen(Events.preparationPhaseEnded, HideManaBar);
    }

    protected override void LateStep()
    {
        base.LateStep();
        Follow();
        if (manaBarGroup.Active) FillManaBar((float)myCharacter!.mana / myCharacter.maxMana);
    }

    protected override void OnCharacterTakesDamage(CharacterHit hit)
    {
        base.OnCharacterTakesDamage(hit);
        if (!ConcernsPlayer(hit)) return;
        // Lost health and lost shield get separate numbers. Their offsets are 20 and 0 on
        // another's bar, -40 and -60 on the hero's own, so the two do not start at the same place.
        var (color, offset) = IsPlayerLifeBar() ? (Theme.Bad, -40) : (hit.isCritical ? Theme.Sun : Color.White, 20);
        InstantiatePVPanel(hit.healthBeforeHit - hit.healthAfterHit, color, offset);
        if (hit.shieldBeforeHit > 0) InstantiatePVPanel(hit.shieldBeforeHit - hit.shieldAfterHit, Theme.Mana.Light, offset - 20);
    }

    protected override void OnCharacterTakesHeal(CharacterHit hit)
    {
        base.OnCharacterTakesHeal(hit);
        if (ConcernsPlayer(hit)) InstantiatePVPanel(hit.hitValue, hit.isCritical ? CriticalHeal : Theme.Good, 30);
    }

    void Follow()
    {
        if (seat is null) return;
        const float Name = 40, Badge = 30;
        var bar = rectTransform.Rect;
        // A faded bar passes an empty rectangle; otherwise it is widened by 30 for the badge and
        // heightened by 40 for the name.
        seat.Follow(
            gauge.Opacity > 0 ? Rect.Between(bar.Min - new Vector2(Badge, 0), bar.Max + new Vector2(0, Name)) : default, isLead: isFocus);
        rectTransform.Opacity = seat.InFront ? 1 : 0;
    }

    /// <summary>A spell that does both good and harm is on both sides. What an automatic attack left has no icon.</summary>
    void UpdateBuffDebuffIcons(CharacterActiveSpell changed)
    {
        if (changed.character != myCharacter) return;
        int buffs = 0, debuffs = 0;
        var spells = myCharacter.GetActiveSpells();
        // Runs from the end of the list and fills the slots from 0, so of five buffs the last
        // three are shown and the first two left out.
        for (int i = spells.Count - 1; i >= 0; i--)
        {
            if (Holds(spells[i], harmful: false) && buffs < buffIcons.Length) buffIcons[buffs++].SetActiveSpell(spells[i]);
            if (Holds(spells[i], harmful: true) && debuffs < debuffIcons.Length) debuffIcons[debuffs++].SetActiveSpell(spells[i]);
        }

        static bool Holds(ActiveSpell active, bool harmful) => active.spell is not null
            && (active.temporaryEffects.Exists(effect => effect.effectType.Hurts() == harmful)
                || active.overTimeEffects.Exists(effect => effect.GetEffectType().Hurts() == harmful));
    }
}
