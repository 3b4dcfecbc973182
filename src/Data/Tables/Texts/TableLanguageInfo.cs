namespace GaleHarbour;

/// <summary>The languages of the game.</summary>
public sealed class TableLanguageInfo : KeyTable<TableLanguageInfo, short, NrLanguageInfo>
{
    TableLanguageInfo() : base(row => row._languageKind, Duplicates.KeepFirst, "NrLanguageInfo has two rows of {0}") { }

    NrLanguageInfo? Offered(Func<NrLanguageInfo, bool> fits) => Rows.Values.FirstOrDefault(row => row._languageUse != 0 && fits(row));

    NrLanguageInfo? Offered(string language) => Offered(row => row._languageName.Equals(language, StringComparison.OrdinalIgnoreCase));

    /// <summary>The name of the language that a device asks for; empty when it is not offered.</summary>
    public string GetSystemLanguage(int eSysLanguage) =>
        Offered(row => row._languageDevice == eSysLanguage)?._languageName.ToUpperInvariant() ?? "";

    public string GetLanguageFolder(string language) => Offered(language) == null ? "" : GetLanguageFolderPath(language.ToLowerInvariant());

    public string GetLanguageFolderPath(string language) => $"language/{language}/";

    public short GetLanguageCode(string language) => Offered(language)?._languageKind ?? 0;
}
