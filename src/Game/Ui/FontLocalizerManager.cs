namespace GaleHarbour;

/// <summary>The fonts of the forms, by language.</summary>
public sealed class FontLocalizerManager : NrTSingleton<FontLocalizerManager>
{
    FontLocalizerManager() { }

    public void AddFonts() => Pending.Do();
}
