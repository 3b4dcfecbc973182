namespace GaleHarbour;

/// <summary>What the alliance can call on from its fortress, for honour: the skills that it has learned, and those that it could.</summary>
public sealed class GuildFortBuffDlg : GuildForm
{
    public enum Components { Back_Collider, Button_x, Label_Title, Label_Endure, Sprite_Endure, Grid_FortBuff }

    const byte FromFortress = 1;

    Rows<NrGuildSkillUIInfo> _skills = null!;

    public override void BindUIControls() => _skills = BindList<GridItem_GuildSkill, NrGuildSkillUIInfo>(Components.Grid_FortBuff);

    public override void Open()
    {
        base.Open();
        SetText(Components.Label_Title, Text("UI_FIELD_MENU_GUILD_BUFF"));
        _skills.SetData(TableGuildActiveSkillInfo.Instance.GetAll().Values.Where(skill => skill.guildbuff_Type == FromFortress)
            .OrderBy(skill => Mine.GetSkill(skill.guildbuff_Kind).Level == 0).ThenBy(skill => skill.guildbuff_order)
            .Select(skill => TableGuildSkillUIInfo.Instance.Get(skill.guildbuff_Kind)).OfType<NrGuildSkillUIInfo>());
        Call(_skills.RefreshRows, 1, 1);
    }

    public override void Refresh()
    {
        SetText(Components.Label_Endure, string.Format(Text("UI_GUILD_FORT_BUFF_CURRENT_POINT_FORMAT"), $"{Mine.GetGuildHonor():N0}"));
        _skills.RefreshRows();
    }
}
