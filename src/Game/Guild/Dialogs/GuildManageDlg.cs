using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>The alliance's papers: its flag, its terms, and the way out of it.</summary>
public sealed class GuildManageDlg : GuildForm
{
    public enum Components { Button_Return, GuildFlag2, Button_GuildSetting, Button_GuildFlagInfo,
        Button_GuildEtc, Button_Invitation, Button_GuildChatPermission, Button_GuildBreak, Button_GuildWithdraw, Back_Collider }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_GuildSetting, () => UIFormManager.Instance.OpenUIForm<GuildSettingDlg>());
        BindButton(Components.Button_GuildFlagInfo, () => UIFormManager.Instance.OpenUIForm<GuildFlagDlg>());
        BindButton(Components.Button_GuildEtc, GuildListDlg.OpenList);
        BindButton(Components.Button_Invitation, GuildInvitationDlg.OpenList);
        BindButton(Components.Button_GuildChatPermission, ShowApplicants);
        BindButton(Components.Button_GuildBreak, () => Part("UI_GUILD_CONFIRM_DISBAND", "Disband", () => Ask(b => b.GS_GUILD_DELETE_REQ())));
        BindButton(Components.Button_GuildWithdraw,
            () => Part("UI_GUILD_CONFIRM_LEAVE", "Leave",
                () => Ask(b => b.GS_GUILD_MEMBER_LEAVE_REQ(User.Instance.GUILDID, User.Instance.UID))));
    }

    /// <summary>They stand first among the members, where they can be let in.</summary>
    static void ShowApplicants() => Ask(b => b.GS_GUILD_MEMBER_APPLYLIST_GET_REQ(User.Instance.GUILDID), ack =>
    {
        if (ack.NumGuildApplicants == 0) Refuse("UI_GUILD_NO_APPLICANTS");
        else GuildMemberListDlg.OpenMine();
    });

    /// <summary>
    /// Nobody leaves while his ships are with allies. Whoever is no beginner any more is told that he cannot join another alliance at once.
    /// </summary>
    static void Part(string question, string deed, Action part)
    {
        if (Fleets.WithAllies.Any())
        {
            ErrorNetworkHandler.OnError(Fleets.WithAllies.Any(fleet => fleet.Rally > 0) ? R_FAIL_RALLYL_NOT_GUILD_WITHDRW
                : R_FAIL_SUPPORT_NOT_GUILD_WITHDRW);
            return;
        }
        if (GuildManager.IsRejoinLimitLevel(Territory.Instance.GetCastleLevel())) question += "_REJOIN";
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), string.Format(Text(question), Markup.Escape(User.Instance.LORD.GetName()),
            GuildManager.WaitToJoin / 3600), Caption.Translate(deed), part, Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    public override void Refresh()
    {
        ShowFlag(Components.GuildFlag2);
        Grey(Components.Button_GuildSetting, !May(eGUILD_AUTH_CHANGE_RECRUIT_MSG));
        Grey(Components.Button_GuildFlagInfo, !May(eGUILD_AUTH_CHANGE_FLAG));
        Grey(Components.Button_Invitation, !May(eGUILD_AUTH_INVITE));
        Grey(Components.Button_GuildChatPermission, !May(eGUILD_AUTH_LET_IN));
        SetActive(Components.Button_GuildBreak, May(eGUILD_AUTH_DELETE_GUILD));
        SetActive(Components.Button_GuildWithdraw, May(eGUILD_AUTH_LEAVE_MEMBER));
        Node.Get<Cell>()?.Lay();
    }
}
