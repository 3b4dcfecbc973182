namespace GaleHarbour;

/// <summary>Skills of the alliance: members learn them together, the leader and his deputies use them for honour.</summary>
public sealed class GuildSkillTreeDlg : GuildForm
{
    public enum Components { Button_Return, Button_Question, Label_HonorNum, ScrollView, Button_Group }

    GuildTree _tree = null!;

    public override void BindUIControls() => _tree = new(this, Components.ScrollView, Components.Button_Group);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, () => PublicUIMethod.OpenHelpDlg(Text("UI_GUILD_BUFF_HELP_TITLE"),
            Text("UI_GUILD_BUFF1_HELP_DESC"), "icon_GuildBuff"));
    }

    public override void Open()
    {
        base.Open();
        _tree.Grow(TableGuildSkillUIInfo.Instance.GetAll().Values);
        _tree.Show();
        Call(_tree.Show, 1, 1);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        _tree.Clear();
    }

    public override void Refresh()
    {
        SetText(Components.Label_HonorNum, Mine.GetGuildHonor(), true);
        _tree.Show();
    }
}
