namespace GaleHarbour;

/// <summary>The language that a guild says it speaks.</summary>
public enum eGUILD_LANGUAGE_TYPE
{
    WORLD, KOREAN, ENGLISH, ZH_CN, JAPANESE, GERMAN, SPANISH, FRENCH, DUTCH, ITALIAN, ZH_HK, PORTUGUESE, DANISH, FINNISH, NORWEGIAN,
    SWEDISH, RUSSIAN, POLISH, TURKISH, UKRAINIAN, CROATIAN, END
}

public static class GuildLanguage
{
    static readonly string[] _names =
    [
        "ALL", "KOREAN_KOR_KO", "ENGLISH_ENG_EN", "CHINESE_CHI_ZH", "JAPANESE_JPN_JA", "GERMAN_GER_DE", "SPANISH_SPA_ES", "FRENCH_FRE_FR",
        "DUTCH_DUT_NL", "ITALIAN_ITA_IT", "TAIWAN", "PORTUGUESE_POR_PT", "DANISH_DAN_DA", "FINNISH_FIN_FI", "NORWEGIAN_NOR_NO",
        "SWEDISH_SWE_SV", "RUSSIAN_RUS_RU", "POLISH_POL_PL", "TURKISH_TUR_TR", "UKRAINIAN_UKR_UK", "CROATIAN_SCR_HR",
    ];

    public static string GetName(this eGUILD_LANGUAGE_TYPE language) =>
        Text("LANGUAGE_" + (_names.ElementAtOrDefault((int)language) ?? "ALL"));
}
