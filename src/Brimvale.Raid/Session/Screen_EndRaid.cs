using Brimvale.Art.Sounds;

namespace BV.UI;

/// <summary>How a raid went, over its scene: it counts up what the player has won, and its last button leads him home.</summary>
public sealed partial class Screen_EndRaid : BaseScreen
{
    const float SkipSpeed = 5, DeafSeconds = 1, CalmSeconds = 0.6f, LongestDeafSeconds = 4;

    int globalXP, jobXP;
    bool skipped, handsAreCalm;

    public static Screen_EndRaid Create() =>
        new Canvas(nameof(Screen_EndRaid)) { SortingLayer = CanvasLayer.AboveScreen }.Attach<Screen_EndRaid>();

    /// <param name="chestData">Null: this gate has none for his career.</param>
    /// <param name="allChestsAreFull">As they were before the raid: he won it, but cannot keep it.</param>
    public void InitScreenVictory(
        int globalXPEarned, int jobXPEarned, CareerType careerType, ChestData? chestData, bool allChestsAreFull)
    {
        globalXP = globalXPEarned;
        jobXP = jobXPEarned;
        SetupScreen("Raid complete!", victory: true);
        AddValues(
            Value(Icons.Get("star"), "Global XP:", globalXPBump),
            Value(UISettings.Instance!.GetCareerRankSprite(careerType), "Job XP:", jobXPBump));
        AddExperience(careerType);
        if (chestData is not null)
            AddChest(chestData, isLost: allChestsAreFull);
        StartRoutine(Reveal(PlayGlobalXPAnim, PlayJobXPAnim));
    }

    public void InitEndlessVictory(int currentWave, int personnalBest, int dailyBest)
    {
        SetupScreen($"Wave {currentWave} reached", victory: true);
        AddValues(Value(null, "All time best:", Score(personnalBest)), Value(null, "Daily best:", Score(dailyBest)));
        AddWave(currentWave);
        StartRoutine(Reveal());
    }

    public void InitScreenDefeat()
    {
        SetupScreen("Raid failed...", victory: false);
        StartRoutine(Reveal());
    }

    public void SkipScreen()
    {
        skipped = true;
        skipButton.Active = false;
    }

    public override void CloseScreen()
    {
        nextButton.Interactable = false;
        base.CloseScreen();
        Node.Destroy();
    }

    void PlayGlobalXPAnim()
    {
        globalXPBump.SetValues(0, globalXP);
        globalProgress?.Show(globalXP);
    }

    void PlayJobXPAnim()
    {
        jobXPBump.SetValues(0, jobXP);
        jobProgress?.Show(jobXP);
    }

    /// <summary>One thing after the other, and at last the way on.</summary>
    IEnumerator Reveal(params Action[] counts)
    {
        yield return Pause(0.5f);
        foreach (var (index, value) in values.Index())
        {
            Appear(value);
            if (index < counts.Length)
            {
                GameAudio.Play(LootSounds.Coin);
                counts[index]();
            }
            yield return Pause(counts is [] ? 0.3f : 0.8f);
        }
        if (prize is not null)
        {
            Appear(prize);
            GameAudio.Play(LootSounds.Rattle);
            yield return Pause(0.6f);
        }
        ShowNextButton();
    }

    void ShowNextButton()
    {
        if (skipped && globalXP + jobXP > 0)
        {
            globalXPBump.EndAnim();
            jobXPBump.EndAnim();
        }
        skipButton.Active = false;
        nextButton.Active = true;
        Appear(nextButton);
        StartRoutine(OpenNextButton());
    }

    /// <summary>The second half of a double click on "Skip" does not go home.</summary>
    IEnumerator OpenNextButton()
    {
        nextButton.Interactable = false;
        yield return Wait.Seconds(ItemList.DeafSeconds);
        while (!handsAreCalm) yield return null;
        nextButton.Interactable = true;
    }

    /// <summary>
    /// The buttons lie where the spells were, and whoever still clicks there without a pause means a spell. In the end he means the button.
    /// </summary>
    IEnumerator WaitForCalmHands()
    {
        skipButton.Interactable = false;
        var calm = 0f;
        for (var passed = 0f; passed < DeafSeconds || calm < CalmSeconds && passed < LongestDeafSeconds; passed += Time.Delta)
        {
            calm = Input.PointerPressed ? 0 : calm + Time.Delta;
            yield return null;
        }
        skipButton.Interactable = handsAreCalm = true;
    }

    IEnumerator Pause(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += Time.Delta * (skipped ? SkipSpeed : 1)) yield return null;
    }
}
