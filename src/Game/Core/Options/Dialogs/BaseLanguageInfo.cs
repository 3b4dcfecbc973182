namespace GaleHarbour;

/// <summary>Languages that stand side by side in the choice of languages.</summary>
public sealed class BaseLanguageInfo(NrLanguageInfo[] languages)
{
    public readonly NrLanguageInfo[] _languages = languages;
}
