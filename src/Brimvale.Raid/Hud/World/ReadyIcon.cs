namespace HUD;

/// <summary>Tells the others in the camp that its character is ready.</summary>
public sealed class ReadyIcon(Character character) : HudWidget
{
    bool isReady;

    public void SetReadyInPreparation(bool ready)
    {
        if (ready == isReady || InOnBoarding) return;
        isReady = ready;
        rectTransform.ScaleTo(ready ? 1 : 0, 0.3f).Eased(ready ? Ease.OutBack : Ease.InBack);
    }

    protected override void OnCreate()
    {
        rectTransform.Scale = default;
        rectTransform.Add(new Image(Icons.Get("check")));
    }

    protected override void OnEnable()
    {
        this.Listen(Events.characterReadyInPreparation, OnReady);
        this.Listen(Events.playerWantsToBeReadyInPreparation, OnReady);
        this.Listen(Events.preparationPhaseEnded, () => SetReadyInPreparation(false));
    }

    void OnReady(Character ready)
    {
        if (ready == character && IsPreparing) SetReadyInPreparation(true);
    }
}
