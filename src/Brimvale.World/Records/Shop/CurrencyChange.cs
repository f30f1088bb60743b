namespace Server.Profiles.DTO;

/// <summary>A player's new balances. They count only when <see cref="IsCurrencyChange"/> is set.</summary>
public sealed class CurrencyChange : IRecord<CurrencyChange>
{
    public bool IsCurrencyChange;
    public int SoftCurrency;
    public int HardCurrency;

    public static RecordLayout<CurrencyChange> Layout => new()
    {
        r => ref r.IsCurrencyChange,
        r => ref r.SoftCurrency,
        r => ref r.HardCurrency,
    };
}
