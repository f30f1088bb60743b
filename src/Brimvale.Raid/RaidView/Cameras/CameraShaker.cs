namespace KYR;

/// <summary>Shakes its node round the place where the first shake found it. Shakes that overlap add up.</summary>
public class CameraShaker : KYRMono
{
    public ShakeParameters? defaultShake;

    Vector3? restPosition;
    Vector3 currentShake;

    public int shakeCount { get; set => Enabled = (field = value) > 0; }

    public void Shake(ShakeParameters? parameters)
    {
        if ((parameters ?? defaultShake) is not { } shake) return;
        restPosition ??= Place.Position;
        StartRoutine(Run(shake));
    }

    public void StopShake()
    {
        if (restPosition is { } rest) Place.Position = rest;
        restPosition = null;
        currentShake = Vector3.Zero;
        shakeCount = 0;
        StopAllRoutines();
    }

    protected virtual IWait WaitForDelay(int timeInMili) => Wait.Seconds(timeInMili / 1000f);

    protected virtual void InitEvents(EventHolder events)
    {
        events.cameraShake.AddListener(Shake);
        events.cameraStopShake.AddListener(StopShake);
    }

    protected override void OnCreate()
    {
        using (var registering = GameEventSystem.Context(this)) InitEvents(registering);
        shakeCount = 0;
    }

    protected override void OnDestroy() => GameEventSystem.UnregisterFromAllEvents(this);

    protected override void OnDisable() => StopShake();

    protected override void Step()
    {
        if (restPosition is { } rest)
        {
            Place.Position = rest + currentShake;
            currentShake = Vector3.Zero;
        }
    }

    IEnumerator Run(ShakeParameters shake)
    {
        shakeCount++;
        var amplitude = new Vector3(shake.horizontalRange.Value, shake.verticalRange.Value, 0);
        while (true)
        {
            for (float t = 0; t < 1; t += Time.Delta * 1000 / shake.duration)
            {
                currentShake += amplitude * new Vector3(shake.horizontalMove.Evaluate(t), shake.verticalMove.Evaluate(t), 0);
                yield return null;
            }
            if (shake.delayBeforeRepeat < 1) break;
            yield return WaitForDelay(shake.delayBeforeRepeat);
        }
        shakeCount--;
    }
}
