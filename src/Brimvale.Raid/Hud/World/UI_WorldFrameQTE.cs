namespace HUD;

/// <summary>Holds the markers of one character or area of effect, side by side.</summary>
public sealed partial class UI_WorldFrameQTE : HudWidget
{
    readonly List<UI_QTEButton> activeQTEList = [];
    readonly Row layoutGroup = new(8);
    readonly Floater floater = new(FloaterRank.Marker);
    IPhysicalPresenceEntity? myEntity;

    public static UI_WorldFrameQTE AddTo(RectNode parent) =>
        parent.Add(new Canvas("Markers") { Order = RaidHud.MarkerOrder }.Sized(0, 0)).Attach<UI_WorldFrameQTE>();

    public void Initialize(IPhysicalPresenceEntity entity)
    {
        myEntity = entity;
        DestroyAllQTEs();
    }

    /// <summary>Markers that are fading count too.</summary>
    internal bool ShowsAnything => layoutGroup.Children.Count > 0;

    /// <summary>In units from the window's lower left corner.</summary>
    internal void PutAt(Vector2 place)
    {
        const float Caption = 22;
        var room = new Vector2(layoutGroup.Children.Count * (UI_QTEButton.Side + layoutGroup.Spacing), UI_QTEButton.Side + 2 * Caption);
        floater.Wish = place;
        floater.Footprint = new(-room / 2, room);
    }

    public IPhysicalPresenceEntity? GetEntity() => myEntity;
    public bool ContainsQTEID(int qteid) => activeQTEList.Exists(button => button.QTEID == qteid);

    /// <summary>An event that the frame shows already is not shown twice.</summary>
    public void ShowQTE(QTEParams requestParams)
    {
        if (ContainsQTEID(requestParams.QTEID)) return;
        var button = layoutGroup.Add(new Button().Sized(UI_QTEButton.Side, UI_QTEButton.Side));
        var marker = button.Attach(new UI_QTEButton(requestParams));
        button.Clicked += () => OnQTEButtonClicked(marker);
        activeQTEList.Add(marker);
    }

    public void DestroyQTE(int qteid)
    {
        if (activeQTEList.FindLast(button => button.QTEID == qteid) is { } marker) Dismiss(marker, toScale: 0.3f);
    }

    public void DestroyAllQTEs()
    {
        activeQTEList.Clear();
        layoutGroup.DestroyChildren();
    }

    protected override void OnCreate()
    {
        rectTransform.Add(layoutGroup);
        Node.Attach(floater);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.tickUpdate, TickUpdate);
        this.Listen(Events.QTECreated, request =>
        {
            if (request.entitiesOnWhichToSpawnQTE.Contains(myEntity!) && request.charactersThatCanInteractWithQTE.Contains(Hero!))
                ShowQTE(request);
        });
        this.Listen(Events.QTEDestroyed, request => DestroyQTE(request.QTEID));
        this.Listen(Events.characterDied, character => { if (character.GetEntityID() == myEntity?.GetEntityID()) DestroyAllQTEs(); });
    }

    protected override void OnDisable() => DestroyAllQTEs();

    void TickUpdate(int currentTick)
    {
        for (int i = activeQTEList.Count - 1; i >= 0; i--)
            if (activeQTEList[i].EndTick <= currentTick + Rules.standardActionTickDelay) Dismiss(activeQTEList[i], toScale: 0.3f);
    }

    void OnQTEButtonClicked(UI_QTEButton marker)
    {
        if (Hero is not { isDead: false } hero) return;
        marker.Learn();
        Dismiss(marker, toScale: 1.6f);
        Events.playerWantsToInteractWithQTE.Invoke(new QTEInteractionParams(marker.QTEID, myEntity!, hero));
    }

    /// <summary>It is out of play at once, and out of sight a moment later.</summary>
    void Dismiss(UI_QTEButton marker, float toScale)
    {
        const float Duration = 0.15f;
        activeQTEList.Remove(marker);
        marker.rectTransform.Touchable = false;
        marker.rectTransform.Interactable = false;
        marker.rectTransform.ScaleTo(toScale, Duration);
        marker.rectTransform.FadeTo(0, Duration).Then(marker.Node.Destroy);
    }
}
