namespace BV;

/// <summary>Lines the heroes up for their picture at the end of a raid, and keeps the camera from then on.</summary>
public sealed class Podium : KYRMono
{
    const int BlinkMilliseconds = 400;

    /// <summary>Milliseconds.</summary>
    public int delayBeforePodium = 3000;
    /// <summary>By role.</summary>
    public required SceneNode[] heroPositions;
    public required SceneNode cameraPosition;
    public float cameraFOV = 70;
    /// <summary>Blinks over the moment in which everybody is moved; null: a plain cut.</summary>
    public RaidViewBlackOverlay? blackOverlay;

    public void DisplayPodium() => StartRoutine(Display());

    IEnumerator Display()
    {
        RaidMusic.Apply(GameMixers.Alive);
        if (Math.Max(delayBeforePodium, BossFall.MillisecondsLeft) is > 0 and var delay)
        {
            var due = new WaitForMilliseconds(delay);
            var blink = Math.Min(BlinkMilliseconds, delay);
            yield return new WaitForMilliseconds(delay - blink);
            blackOverlay?.FadeIn(blink / 1000f, null);
            MusicManager.Instance?.Stop(fadeOut: true);
            if (due.KeepWaiting) yield return due;
            blackOverlay?.ForceToBlack();
            blackOverlay?.FadeOut(blink / 1000f, null);
        }
        LineUp();
        TakeCamera();
        SingletonBVAPI.Events.podiumDisplayed.Invoke();
    }

    void LineUp()
    {
        var heroes = Array.ConvertAll(SingletonBVAPI.API.gameScheduler.Heroes, CharacterBehaviour.FindCharacterBehaviourFromCharacter);
        foreach (var (hero, place) in heroes.Zip(heroPositions))
            if (hero is not null)
            {
                hero.Place.Position = place.Position;
                hero.Place.Forward = place.Forward;
            }
        foreach (var other in CharacterBehaviour.characterBehaviourList.Except(heroes).ToArray()) other!.Node.Destroy();
    }

    void TakeCamera()
    {
        GameSchedulerView.Instance?.GetCombatCamera()?.SetActive(false);
        if (GameCamera.Instance is not { } camera) return;
        camera.SetOwner(this);
        camera.SetParent(this, Node, worldPositionStays: false);
        camera.SetWorldPosition(this, cameraPosition.Position);
        camera.SetForward(this, cameraPosition.Forward);
        camera.SetFOV(this, cameraFOV);
    }
}
