namespace GaleHarbour;

/// <summary>A lord who could be asked into the alliance; everybody is asked once.</summary>
public sealed class GridItem_GuildInviteUserList : Row<GridItem_GuildInviteUserList.Candidate>
{
    public enum Components { Button_GuildMember, Sprite_GuildMemberImg, Label_GuildMemberName, Label_GuildMemberLevel,
        Label_Power_GuildMember, Button_Invite, Label_Invited }

    public sealed record Candidate(long Id, string Name, int Face, long Power, int Castle)
    {
        public bool IsAsked;
    }

    protected override void BindEvents()
    {
        BindButton(Components.Button_GuildMember, () => GuildLordInfoDlg.OpenOf(Record.Id));
        BindButton(Components.Button_Invite, () =>
        {
            var who = Record;
            Ask(b => b.GS_GUILD_INVITE_REQ(User.Instance.GUILDID, who.Id), _ =>
            {
                who.IsAsked = true;
                Show(Record);
                PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_MANAGEMENT_INVITE_SUCCESS"));
            });
        });
    }

    protected override void Show(Candidate who)
    {
        SetPortrait_Lord(Components.Sprite_GuildMemberImg, who.Face);
        SetText(Components.Label_GuildMemberName, Markup.Escape(TableAINameInfo.Instance.Parse(who.Name)));
        SetText(Components.Label_GuildMemberLevel, PublicUIMethod.GetCastleLevelString(who.Castle));
        SetText(Components.Label_Power_GuildMember, who.Power, true);
        SetActive(Components.Button_Invite, !who.IsAsked);
        SetActive(Components.Label_Invited, who.IsAsked);
    }
}
