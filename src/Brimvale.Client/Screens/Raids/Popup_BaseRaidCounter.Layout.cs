namespace BV.UI;

public sealed partial class Popup_BaseRaidCounter
{
    /// <param name="image">Shown behind the chosen one.</param>
    sealed record DifficultyButton(Button button, Image image, Label text);

    readonly List<DifficultyButton> difficultyButtons = [];
    readonly Row difficultiesPanel = new(Gap.Usual);
    readonly GateRewards rewards = new();

    void Build() => frame.Body.With(Head(330), difficultiesPanel, GateTexts(), rewards);

    void RefreshDifficulties()
    {
        difficultiesPanel.DestroyChildren();
        difficultyButtons.Clear();
        difficultiesPanel.Active = nbUnlockedGates > 1;
        for (int i = 0; i < nbUnlockedGates; i++)
        {
            var index = i;
            var gate = currentRaidCounter.raidGates[i];
            var light = new Image(Frames.Button(Theme.Play));
            var level = new Label($"{gate.requiredGlobalLevel + 1}", Texts.Title);
            var button = new Button(Frames.Button(Theme.Plain), () => OnDifficultyButtonClicked(index)) { Name = $"Gate {i + 1}" };
            difficultyButtons.Add(new(button, light, level));
            difficultiesPanel.Add(button.Sized(1, 116).Stretched()).With(
                light, new Row(Gap.Tight).Fill(0, 0, 0, 12).With(new Image(gate.GetSprite()).Sized(84, 84), level));
        }
        SelectCurrentGateButton();
    }

    void SelectCurrentGateButton()
    {
        foreach (var (index, gate) in difficultyButtons.Index()) gate.image.Active = index == GateIndex;
    }
}
