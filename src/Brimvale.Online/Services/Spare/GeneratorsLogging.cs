namespace KYR.Online;

public static class GeneratorsLogging
{
    public static string PrettyLog(this GeneratorStateDTO dto, DateTimeIntervalType dateTimeIntervalType) =>
        $"GeneratorState. Type:{dto.TokenGeneratorType} Acc:{dto.Accumulator} "
        + $"LastTimeGenerating(ServerTime):'{Calculator.ConvertToDate(dto.LastTimeGenerating, dateTimeIntervalType)}'";

    public static string PrettyLog(this GeneratorSettings settings) =>
        $"GeneratorSettings. Type:'{settings.TokenGeneratorType}' CD:'{settings.GenerationSettings.TimeToProduce}'";
}
