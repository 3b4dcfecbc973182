namespace GaleHarbour;

/// <summary>Explains something while the other help pop-up is open.</summary>
public sealed class BaseQuestion2Dlg : BaseQuestionDlg
{
    public static void OpenBaseQuestion2Dlg(string infoTitle, string description, string atlasName, string iconSpriteName) =>
        UIFormManager.Instance.GetUIForm<BaseQuestion2Dlg>()?.OpenAnswer(infoTitle, description, atlasName, iconSpriteName);
}
