namespace GaleHarbour;

/// <summary>What an alliance is good for, or what a member has of it.</summary>
public sealed class GuildMainQuestionDlg : UIForm
{
    public enum Components { Back_Collider, Button_Close, Label_Help, Grid_Info }

    /// <summary>The groups of the help.</summary>
    public enum Subject { Alliance = 1, Member }

    const int Most = 7;

    Rows<NrHelpInfo> _help = null!;

    public static void OpenAbout(Subject subject) => UIFormManager.Instance.OpenUIForm<GuildMainQuestionDlg>()?.Show(subject);

    public override void BindUIControls() => _help = BindList<GridItem_Info, NrHelpInfo>(Components.Grid_Info);

    void Show(Subject subject)
    {
        SetText(Components.Label_Help, Text("UI_GUILD_HELP_TITLE"));
        var help = TableHelpInfo.Instance.GetAll().Values;
        _help.SetFitting(help.Where(row => row.GROUPTYPE == (int)subject).OrderBy(row => row.NO), Most);
    }
}
