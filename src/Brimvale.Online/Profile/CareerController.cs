namespace BV;

/// <summary>The active career, with its deck.</summary>
public sealed class CareerController(Career career)
{
    public Career Career { get; private set; } = career;
    public SpellDeckController SpellDeckController { get; private set; } = new(career.Type, career.SpellsDeck);

    public void ChangeActive(Career career)
    {
        Career = career;
        SpellDeckController = new(career.Type, career.SpellsDeck);
    }
}
