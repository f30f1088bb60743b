namespace BV;

/// <summary>Charms in words: what each does in a fight.</summary>
public static class CharmTexts
{
    extension(CharmInstance charm)
    {
        /// <summary>The amount as players read it.</summary>
        public string GetShownValue() =>
            BVViewExtensions.FormatAttributeValue(charm.charmData.AttributeName, Rational.Floor(charm.charmValue), addMinValues: false);

        /// <summary>As a change.</summary>
        public string GetSignedValue() => (charm.Statistic?.Unit == StatisticUnit.Delay ? "-" : "+") + charm.GetShownValue();

        /// <summary>A sentence without the amount.</summary>
        public string GetMeaning() => charm.Statistic?.Meaning ?? charm.charmData.CharmName;

        Statistic? Statistic => Gameplay.Statistic.Of(charm.charmData.AttributeName);
    }
}
