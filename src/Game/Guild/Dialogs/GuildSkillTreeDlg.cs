namespace GaleHarbour;

/// <summary>Skills of the alliance: members learn them together, the leader and his deputies use them for honour.</summary>
public sealed class GuildSkillTreeDlg : GuildForm
{
    public enum Components { Button_Return, Label_HonorNum, Grid_Skills }

    Rows<NrGuildSkillUIInfo> _skills = null!;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _skills = BindList<GridItem_GuildSkill, NrGuildSkillUIInfo>(Components.Grid_Skills);
    }

    public override void BindUIEvents() => BindClose(Components.Button_Return);

    public override void Open()
    {
        base.Open();
        _skills.SetData(TableGuildSkillUIInfo.Instance.GetAll().Values);
        Call(_skills.RefreshRows, 1, 1);
    }

    public override void Refresh()
    {
        SetText(Components.Label_HonorNum, Mine.GetGuildHonor(), true);
        _skills.RefreshRows();
    }
}
