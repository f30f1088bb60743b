namespace BV.UI;

/// <summary>A career to choose, and what the hero has reached in it.</summary>
public sealed class CareerToggle : Toggle
{
    const float Width = 280, Height = 400;

    readonly Image emblazonment;

    /// <param name="career">null: nobody has followed it yet.</param>
    public CareerToggle(CareerType type, Career? career, Action<CareerType> onChosen) : base(Fittings.Card(type.Ramp))
    {
        var looks = UISettings.Instance!.GetCharacterPrefab(type);
        Name = $"{type}";
        emblazonment = new Image(looks.emblazonment).Sized(96, 96).Pinned(Point.TopLeft, -16);
        var outline = new Image(Mounts.SquareSelector).Fill(-8);
        Mark = outline;
        this.Sized(Width, Height).With(
            new Image(looks.bigImage).Centered(Point.Top, 0, -140, 220, 220),
            new Label(looks.DisplayName ?? "", Texts.Title).Strip(Point.Bottom, 60, 90),
            outline, emblazonment);
        if (career is not null)
        {
            var experience = new GaugeBar(type.Ramp).Strip(Point.Bottom, 48, 30, margin: Gap.Usual);
            Topbar.ShowExperience(experience, career);
            Add(experience);
            emblazonment.Add(Kit.Level(career.Rank + 1)).Centered(Point.BottomRight, 0, 0, 64, 67);
        }
        Changed += on =>
        {
            if (on) onChosen(type);
        };
    }

    public void HideLevel() => emblazonment.Active = false;

    /// <summary>Makes a card for every career. The result is the active one's; null: there is no hero yet.</summary>
    public static CareerToggle? CreateCareerChoices(
        BVModels.Character? character, RectNode place, Action<CareerType> onValueChange, bool hideLevel)
    {
        var group = new ToggleGroup();
        CareerToggle? active = null;
        foreach (var type in Career.AllTypes)
        {
            var card = place.Add(new CareerToggle(type, character?.GetCareer(type), onValueChange) { Group = group });
            if (hideLevel) card.HideLevel();
            if (character?.CurrentActiveCareerType == type) active = card;
        }
        return active;
    }
}
