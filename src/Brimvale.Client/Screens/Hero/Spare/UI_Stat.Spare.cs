namespace BV.UI;

public abstract partial class UI_Stat
{
    public void SetStatName(string statText) => SetFullStatInfo(data with { statText = statText });
    public void SetStatValue(string statValue) => SetFullStatInfo(data with { statValue = statValue });

    public void SetStatValueComparison(string valueComparison, int status) =>
        SetFullStatInfo(data with { valueComparison = valueComparison, valueStatus = status });
}
