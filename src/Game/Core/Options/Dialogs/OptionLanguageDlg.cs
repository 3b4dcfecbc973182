namespace GaleHarbour;

/// <summary>The language of the texts.</summary>
public sealed class OptionLanguageDlg : UIForm
{
    public void SaveLanguageOption(bool close) => Pending.Do();
}
