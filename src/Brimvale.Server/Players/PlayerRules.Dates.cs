namespace Brimvale.Server.Players;

public sealed partial class PlayerRules
{
    /// <summary>
    /// Once a clock that was ahead has been set right, his days go on from now. Runs before every change and is stored with it, for a "now"
    /// that is not kept would never be over.
    /// </summary>
    public void SetDatesRight()
    {
        if (state.Profile is null) return;
        foreach (var settings in data.Metagame.GeneratorSettingsList)
            if (Profile.Generators.TryGetInstance(settings.TokenGeneratorType, out var keys))
                keys.LastTimeGenerating = Calculator.NotAhead(
                    keys.LastTimeGenerating, settings.GenerationSettings.DateTimeIntervalType, utcNow);
        foreach (var offer in Profile.OfferStates) offer.LastTimeAcquiring = NotAhead(offer.LastTimeAcquiring);
        foreach (var ladder in Profile.DailyLadders.Values) ladder.CreationDate = NotAhead(ladder.CreationDate);
        Profile.DailyDraw.CreationDate = NotAhead(Profile.DailyDraw.CreationDate);
    }

    long Now(DateTimeIntervalType unit) => Calculator.ConvertToPointInTime(utcNow, unit);

    long NotAhead(long seconds) => Calculator.NotAhead(seconds, DateTimeIntervalType.Seconds, utcNow);
}
