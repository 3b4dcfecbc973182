namespace GaleHarbour;

/// <summary>An alliance among others; a tap shows its card.</summary>
public sealed class GridItem_GuildList : Row<GuildListInfo>
{
    public enum Components
    {
        Button_Card, Label_GuildName, Label_GuildMaster, Label_Sprite_GuildMemberNum, Label_Sprite_GuildPowerNum, Label_Language,
        Sprite_GuildFlag, Sprite_Guild_Symbol,
    }

    protected override void BindEvents() => BindButton(Components.Button_Card, () => GuildInfoDlg.OpenCard(Record._id));

    protected override void Show(GuildListInfo guild)
    {
        GuildFlag.Show(this, Components.Sprite_GuildFlag, Components.Sprite_Guild_Symbol, guild._flagID, guild._symbolID);
        SetText(Components.Label_GuildName, PublicUIMethod.MergeGuildAndLrodName(guild._nickname, Markup.Escape(guild._name)));
        SetText(Components.Label_GuildMaster, string.Format(Text("UI_GUILD_LEADER_NAME_FORMAT"), Markup.Escape(guild._masterName)));
        SetText(Components.Label_Sprite_GuildMemberNum, $"{guild._memberNum}/{guild._memberMax}");
        SetText(Components.Label_Sprite_GuildPowerNum, guild._battlePower, true);
        SetText(Components.Label_Language, ((eGUILD_LANGUAGE_TYPE)guild._languageID).GetName());
    }
}
