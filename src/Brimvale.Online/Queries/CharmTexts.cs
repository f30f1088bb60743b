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
        public string GetSignedValue() =>
            (Statistic.Of(charm.charmData.AttributeName)?.Unit == StatisticUnit.Delay ? "-" : "+") + charm.GetShownValue();
    }

    /// <summary>A sentence without the amount.</summary>
    public static string GetMeaning(this CharmData charm) => Statistic.Of(charm.AttributeName)?.Meaning ?? charm.CharmName;
}
