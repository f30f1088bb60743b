namespace HUD;

/// <summary>Keeps a life bar over its character's head, and the character's markers over the bar.</summary>
sealed class BarSeat
{
    const float MarkersLift = 130;
    const int MarkersAbove = 200;

    readonly Character character;
    readonly CharacterBehaviour? view;
    readonly Canvas canvas;
    readonly Floater floater;
    readonly UI_WorldFrameQTE worldFrameQTE;
    bool inWindow = true, clearOfPanels = true;

    public BarSeat(Canvas bar, Character character)
    {
        canvas = bar;
        this.character = character;
        view = CharacterBehaviour.FindCharacterBehaviourFromCharacter(character);
        floater = bar.Attach(new Floater(FloaterRank.Bar));
        worldFrameQTE = UI_WorldFrameQTE.AddTo(bar);
        worldFrameQTE.Initialize(character);
    }

    public bool InFront { get; private set; } = true;

    /// <summary>
    /// Monsters that have won lose their views while they live. Who makes way takes his bar along, and so does who is behind the panels.
    /// </summary>
    public bool InSight => view.Exists() && InFront && inWindow && ((view.Body.Solidity == 1 && clearOfPanels) || HasMarkers);

    /// <summary>Such a character's bar has to show, or its markers would not.</summary>
    public bool HasMarkers => worldFrameQTE.ShowsAnything;

    /// <summary>The bar's middle, in units from the window's lower left corner.</summary>
    public Vector2 Place => floater.Wish + floater.Detour;

    /// <summary>Over a giant there is no room to rise, and his numbers start from his belly.</summary>
    public Vector2 NumbersStart => character.isBoss && view.Exists() && UI_MainCanvas.Project(view.GetMiddlePosition()) is { } belly
        ? belly.AsVector2()
        : Place;

    /// <param name="footprint">The room that the bar takes round its middle; empty while it shows nothing.</param>
    public void Follow(Rect footprint, bool isLead)
    {
        if (!view.Exists()) return;
        var leap = view.Body.Feet - view.GetFeetPosition();
        if (UI_MainCanvas.Project(view.GetHeadPosition() + view.UIWorldLifeBarOffset + leap) is not { } point) return;
        InFront = point.Z > 0;
        inWindow = point.X > 0 && point.X < UI_MainCanvas.screenSize.X;
        clearOfPanels = UI_MainCanvas.Project(view.GetMiddlePosition() + leap) is { } middle
            && UI_PlayerPanel.LeavesFree(middle.AsVector2());
        floater.Rank = isLead ? FloaterRank.Lead : FloaterRank.Bar;
        floater.Wish = point.AsVector2();
        floater.Footprint = footprint;
        worldFrameQTE.PutAt(floater.Wish + Vector2.UnitY * MarkersLift);
        // Unseen, behind the camera, they must not catch a tap that is meant for the fight.
        worldFrameQTE.rectTransform.Touchable = canvas.Opacity > 0;
    }

    public void SetCanvasSortingOrder(int order)
    {
        canvas.Order = order;
        ((Canvas)worldFrameQTE.Node).Order = order + MarkersAbove;
    }
}
