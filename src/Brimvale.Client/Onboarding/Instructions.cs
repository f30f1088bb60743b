/*
 * Holds the words of the three fights, grouped by the career that speaks. The lessons of
 * OnBoardingManager pass them on to be displayed. Those with an answer go to
 * DisplayWelcomeInstructions, which waits until the popup is closed; those without go to
 * DisplayUIOverlayInstructions, which waits for a click on a control.
 */
using static BVModels.CareerType;

namespace Brimvale.Client.Onboarding;

/// <summary>What a hero tells the player.</summary>
/// <param name="Answer">On the green button; null where something else is to be clicked.</param>
public sealed record Instruction(CareerType Speaker, string Title, string Text, string? Answer = null);

/// <summary>All that is said during the three fights.</summary>
static class Instructions
{
    /// <summary>
    /// The spells named here must be those in slots 0 and 1 of the wizard's decks, because the
    /// lesson points at a slot and not at a name.
    /// </summary>
    public static readonly Instruction
        WizardWelcome = new(
            Wizard, "You are the wizard!", "You throw fire from the back row, where nobody steps on your robe.", "Show me!"),
        WizardAutoMove = new(Wizard, "No hurry", "Your hero runs and swings by himself. You do the clever part.", "Clever it is!"),
        WizardFirstSpell = new(Wizard, "Time for a spell", "Click Fireball. That goblin looks cold."),
        WizardSecondSpell = new(Wizard, "One down!", "For the big one, click Meteor. It is slow, but so is he.");

    /// <summary>
    /// The first two texts rely on the lesson, which takes half the knight's health and later a
    /// quarter of the wizard's just before they appear.
    /// </summary>
    public static readonly Instruction
        CookWelcome = new(Cook, "Now you are the cook!", "Nobody falls on a full stomach. You keep your friends fed.", "Soup's on!"),
        CookFirstSpell = new(Cook, "The knight is hurt!", "Click Hot Soup. It helps against nearly everything."),
        CookSwitchTarget = new(Cook, "Who is next?", "The wizard has a bump. Click his face to choose him."),
        CookSecondSpell = new(Cook, "Wizards eat for two", "Click Second Helping. He will say no. Ignore him.");

    /// <summary>
    /// The switch of target fits a fight in which the second foe has been taunted by the cook, as
    /// the knight's lesson arranges.
    /// </summary>
    public static readonly Instruction
        KnightWelcome = new(
            Knight, "And now the knight!", "You stand in front and take the knocks. That is what the hat is for.", "Hat on!"),
        KnightPotion = new(Knight, "A sip before the fight", "Click the flask. In a fight nobody has a hand free for it."),
        KnightFirstSpell = new(Knight, "Introduce yourself", "Click Smash. It is only polite."),
        KnightSwitchTarget = new(Knight, "Hands off the cook!", "The other one is after her. Click his face to go for him."),
        KnightSecondSpell = new(Knight, "Get his attention", "Click After You! and he will think of nobody else.");
}
