namespace KYR;

public enum Language
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese, Finnish, French,
    German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese,
    Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified,
    ChineseTraditional, Unknown,
}

public static partial class LocalizationHelpers
{
    /// <summary>In the order of <see cref="Language"/>. The files' own spelling: not all are the standard's codes.</summary>
    static readonly string[] Codes = ("AF AR EU BY BG CA ZH CS DA NL EN ET FO FI FR DE EL IW HU IS ID IT JP KR LV LT NO PL PT RO RU SH SK "
        + "SL ES SV TH TR UK VN CHS CHT").Split(' ');

    public static Language DeviceLanguage => LanguageOf(Platform.Locale);

    /// <param name="locale">Such as "fr_FR.UTF-8" or "zh-Hant-TW".</param>
    public static Language LanguageOf(string locale) => locale.ToUpperInvariant().Split('_', '-', '.', '@') switch
    {
        ["" or "C" or "POSIX", ..] => Language.English,
        ["ZH", "TW" or "HK" or "MO" or "HANT", ..] => Language.ChineseTraditional,
        ["ZH", "CN" or "SG" or "HANS", ..] => Language.ChineseSimplified,
        ["BE", ..] => Language.Belarusian,
        ["HE", ..] => Language.Hebrew,
        ["JA", ..] => Language.Japanese,
        ["KO", ..] => Language.Korean,
        ["VI", ..] => Language.Vietnamese,
        ["NB" or "NN", ..] => Language.Norwegian,
        ["SR" or "HR" or "BS", ..] => Language.SerboCroatian,
        var parts => Array.IndexOf(Codes, parts[0]) is >= 0 and var index ? (Language)index : Language.Unknown,
    };
}
