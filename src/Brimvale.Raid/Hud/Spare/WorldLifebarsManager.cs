/*
 * Sorts the life bars over the characters' heads by what they mean to the hero. Step sets the
 * order anew in each frame, so a change of target or hero needs no event of its own.
 */
using static BV.Gameplay.CharacterBaseStats;

namespace HUD.Spare;

/// <summary>The hero's bar lies on top, then the target's, then those of everybody else whom the hero can aim at.</summary>
public sealed class WorldLifebarsManager : WorldBars<UI_WorldLifebar>
{
    const int PlayerOrder = -1, FocusOrder = -2, FirstImportantOrder = -100, FirstOtherOrder = -200;

    public void SetLifebarsSortingOrder()
    {
        for (int i = 0; i < Bars.Count; i++)
        {
            var bar = Bars[i];
            // The index keeps bars of one group apart: the fourth gets -97 if important and -197
            // if not. With fewer than 99 bars none of them reaches the target's -2.
            bar.SetCanvasSortingOrder(bar.IsPlayerLifeBar() ? PlayerOrder : bar.isFocus ? FocusOrder
                : i + (IsImportantTarget(bar.lifebarTeam) ? FirstImportantOrder : FirstOtherOrder));
        }
    }

    public static bool IsImportantTarget(Character.Team team) => Hero?.targetType switch
    {
        TargetType.Enemies => team == Character.Team.Enemy,
        TargetType.Allies => team == Character.Team.Hero,
        _ => false,
    };

    public void OnWorldLifebarDestroyed(UI_WorldLifebar worldLifebar) => Remove(bar => bar == worldLifebar);

    protected override UI_WorldLifebar CreateBar(Character character) => UI_WorldLifebar.AddTo(rectTransform);

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.podiumDisplayed, () =>
        {
            foreach (var bar in Bars) bar.SetFocus(true);
        });
    }

    protected override void Step() => SetLifebarsSortingOrder();
}
