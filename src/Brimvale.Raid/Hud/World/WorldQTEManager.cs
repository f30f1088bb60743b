namespace HUD;

/// <summary>Puts markers over areas of effect. Those of characters ride on their life bars.</summary>
public sealed partial class WorldQTEManager : HudWidget
{
    static readonly Vector3 WorldFrameQTEOffset = Vector3.UnitY;

    readonly List<UI_WorldFrameQTE> worldFrameQTEs = [];

    /// <summary>An area has one frame, however many events it gets.</summary>
    public void AddWorldFrameQTE(QTEParams requestParams, AOEEntity area)
    {
        if (worldFrameQTEs.Find(frame => frame.GetEntity() == area) is not { } frame)
        {
            worldFrameQTEs.Add(frame = UI_WorldFrameQTE.AddTo(rectTransform));
            frame.Initialize(area);
        }
        frame.ShowQTE(requestParams);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.QTECreated, OnQTERequest);
        this.Listen(Events.combatPhaseEnded, () =>
        {
            worldFrameQTEs.Clear();
            Node.DestroyChildren();
        });
    }

    protected override void LateStep()
    {
        for (int i = worldFrameQTEs.Count - 1; i >= 0; i--)
        {
            var frame = worldFrameQTEs[i];
            var place = ((AOEEntity)frame.GetEntity()!).GetWorldPosition().ToEngineWorld();
            if (UI_MainCanvas.Project(new Vector3(place.x, place.y, place.z) + WorldFrameQTEOffset) is { } point)
                frame.PutAt(point.AsVector2());
            if (frame.ShowsAnything) continue;
            frame.Node.Destroy();
            worldFrameQTEs.RemoveAt(i);
        }
    }

    void OnQTERequest(QTEParams request)
    {
        if (!request.charactersThatCanInteractWithQTE.Contains(Hero!)) return;
        foreach (var area in request.entitiesOnWhichToSpawnQTE.OfType<AOEEntity>()) AddWorldFrameQTE(request, area);
    }
}
