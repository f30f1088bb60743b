using Brimvale.Engine.Ui;

namespace Brimvale.Harness;

/// <summary>What a player can tap at this moment, and what he would. It only looks.</summary>
public static class Reach
{
    /// <summary>The kit names a button by its caption.</summary>
    public static IEnumerable<RectNode> Named(string name) => Find.All<RectNode>().Where(node => node.Name == name && node.IsInteractable);

    /// <summary>Nothing covers its middle, where a tap goes.</summary>
    public static bool IsBare(RectNode node) => UiSystem.Current.NodeAt(node.ScreenRect.Center)?.IsInside(node) == true;

    /// <summary>Those that may have to be scrolled before the node is in view, the innermost first.</summary>
    public static IEnumerable<ScrollView> ViewsAround(RectNode node)
    {
        for (var above = node.ParentRect; above is not null; above = above.ParentRect)
            if (above is ScrollView view and not Pager) yield return view;
    }

    /// <summary>In a raid, by a hasty player: he is ready at once, aims at the last monster and presses whatever is lit.</summary>
    public static IEnumerable<RectNode> WantedInRaid()
    {
        if (Named("Ready").FirstOrDefault(IsBare) is { } ready) yield return ready;
        if (!RunningGame.IsFighting || RunningGame.World.RaidFinished) yield break;
        // By its portrait: on the ground a friend may stand before it.
        var foe = RunningGame.World.CurrentCombatArea?.characters.LastOrDefault(foe => !foe.isDead);
        if (foe is not null && foe != RunningGame.World.Heroes[RunningGame.World.playerCharacterID].currentTarget
            && Find.First<HUD.UI_PlayerPanel>()?.FrameOf(foe) is { } portrait) yield return portrait;
        if (Find.All<HUD.UI_Spell>().Find(spell => spell.SpellCanBeUsed()) is { } lit) yield return lit.rectTransform;
    }
}
