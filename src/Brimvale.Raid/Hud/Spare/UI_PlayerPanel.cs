namespace HUD.Spare;

/// <summary>The strip of targets, with the bars over all heads and the boxes that have bodies aimed at by a tap.</summary>
public sealed class UI_PlayerPanel : Carousel
{
    public static UI_PlayerPanel? Instance { get => field.Exists() ? field : null; private set; }

    public void OnUILifebarDestroy(UI_CarouselLifebar lifebar) => RemoveCarouselLifebar(lifebar.myCharacter!);

    protected override void OnCreate()
    {
        if (Instance is not null)
        {
            EngineLog.Error("Two UI_EntitiesCarousel detected. Removing one of them.");
            Node.Destroy();
            return;
        }
        Instance = this;
        Add<TouchHitBoxManager>();
        Add<WorldLifebarsManager>();
        base.OnCreate();

        void Add<T>() where T : Component, new() => rectTransform.Add(new RectNode(typeof(T).Name)).Attach<T>();
    }
}
