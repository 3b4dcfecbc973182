namespace GaleHarbour;

/// <summary>The leader of an alliance, who has come to the player's port, asks him to join.</summary>
public sealed class GuildInvitationPopUpDlg : UIForm
{
    public enum Components { Back_Collider, Button_Close, Button_Question, Label_Title, Sprite_Lord, Label_LordName, Label_Talk, GuildFlag2,
        Label_Members, Label_Power, TalkBox, Label_Guide, Button_Benefits, Label_Benefits, Button_join, Label_join }

    const int ForInvitation = 3;

    Guild _host = null!;

    public static void OpenOf(long guildID) => Ask(b => b.GS_GUILD_DETAILINFO_REQ(ForInvitation, guildID),
        ack => UIFormManager.Instance.OpenUIForm<GuildInvitationPopUpDlg>()?.Show(ack));

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, () => PublicUIMethod.OpenHelpDlg(Text("UI_GUILD_HELP_INVITE_TITLE"),
            Text("UI_GUILD_HELP_INVITE_DESC"), "icon_guild"));
        BindButton(Components.Button_Benefits, () => UIFormManager.Instance.OpenUIForm<GuildBenefitsPopUpDlg>());
        BindButton(Components.Button_join, () => GuildInfoDlg.AskToJoin(_host, Close));
    }

    /// <summary>It closes when the player has got an alliance.</summary>
    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (User.Instance.HasGuild()) Close();
    }

    void Show(Fb.GS_GUILD_DETAILINFO_ACK ack)
    {
        _host = GuildManager.Instance.GetSearchedGuild();
        var (guild, isFirst) = (_host, ack.GuildFirstJoin != 0);
        User.Instance.FirstGuild = isFirst;
        SetText(Components.Label_Title, Text("UI_GUILD_INVITE_TITLE"));
        SetPortrait_Lord(Components.Sprite_Lord, ack.MasterCharID);
        SetText(Components.Label_LordName, PublicUIMethod.MergeGuildAndLrodName(guild.GetGuildNickName(),
            Markup.Escape(guild.GetMasterName())));
        SetText(Components.Label_Talk, string.Format(Text("UI_GUILD_INVITE_TALK"), Markup.Escape(guild.GetGuildName()),
            Markup.Escape(PublicUIMethod.GetGuildMessage(guild.GetGuildMessage(), guild.GetGuildNickName()))));
        GuildFlag.Fly(this, Components.GuildFlag2, guild.GetGuildFlagID(), guild.GetGuildSymbol());
        SetText(Components.Label_Members, $"{ack.CurMemberNum}/{ack.MaxMemberNum}");
        SetText(Components.Label_Power, ack.BattlePower, true);
        SetActive(Components.TalkBox, isFirst);
        SetText(Components.Label_Guide, Text("UI_GUILD_FIRST_PRESENT"));
        SetText(Components.Label_Benefits, Text("UI_GUILD_INVITE_BUTTON1"));
        SetText(Components.Label_join, Text("UI_GUILD_INVITE_BUTTON2"));
        Node.Get<Cell>()?.Lay();
    }
}
