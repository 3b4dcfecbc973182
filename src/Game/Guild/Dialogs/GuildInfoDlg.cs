namespace GaleHarbour;

/// <summary>The card of an alliance that the player has looked up: who leads it, what it says of itself, and how to join.</summary>
public sealed class GuildInfoDlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_GuildName, GuildFlag2, Label_GuildMasterName, Label_Sprite_GuildPowerNum,
            Label_Sprite_GuildMemberNum,
        Label_JoinCondition_Content, Label_JoinCondition_Title, Label_Explan, Label_Language, Sprite_National, Label_National,
        Button_GuildMasterCall, Button_GuildMembrInfo, Button_GuildMake, Button_Occupy, TalkBox,
    }

    Guild _shown = null!;

    public static void OpenCard(long guildID) => Ask(b => b.GS_GUILD_DETAILINFO_REQ(OpenDlgType: 2, GuildID: guildID), ack =>
    {
        UIFormManager.Instance.OpenUIForm<GuildInfoDlg>()?.Show(ack);
    }, () =>
    {
        if (UIFormManager.Instance.isShow<GuildListDlg>()) GuildListDlg.OpenList();   // an alliance may be gone from it
    });

    /// <summary>The card closes when the player has got an alliance.</summary>
    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (User.Instance.HasGuild() && IsActive(Components.Button_GuildMake)) Close();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_GuildMasterCall, () =>
        {
            var guild = _shown;
            UIFormManager.Instance.OpenUIForm<ChatSystemDlg>()?.StartPersonalChat(guild.GetMasterID(), guild.GetGuildNickName(),
                guild.GetMasterName());
        });
        BindButton(Components.Button_GuildMembrInfo, () => GuildMemberListDlg.OpenOf(_shown.GetGuildID()));
        BindButton(Components.Button_GuildMake, () => AskToJoin(_shown, Close));
        BindButton(Components.Button_Occupy, () => GuildLivePageDlg.OpenOf(_shown.GetGuildID()));
    }

    void Show(Fb.GS_GUILD_DETAILINFO_ACK ack)
    {
        _shown = GuildManager.Instance.GetSearchedGuild();
        var (guild, player) = (_shown, User.Instance);
        SetText(Components.Label_GuildName,
            PublicUIMethod.MergeGuildAndLrodName(guild.GetGuildNickName(), Markup.Escape(guild.GetGuildName())));
        GuildFlag.Fly(this, Components.GuildFlag2, guild.GetGuildFlagID(), guild.GetGuildSymbol());
        SetText(Components.Label_GuildMasterName, string.Format(Text("UI_GUILD_LEADER_NAME_FORMAT"), Markup.Escape(guild.GetMasterName())));
        SetText(Components.Label_Sprite_GuildPowerNum, ack.BattlePower, true);
        SetText(Components.Label_Sprite_GuildMemberNum, $"{ack.CurMemberNum}/{ack.MaxMemberNum}");
        SetText(Components.Label_JoinCondition_Content,
            Markup.Escape(PublicUIMethod.GetGuildMessage(guild.GetGuildMessage(), guild.GetGuildNickName())));
        SetText(Components.Label_Explan, Terms(guild));
        SetText(Components.Label_Language, guild.GetGuildLanguageID().GetName());
        var home = TableGuildNationalFlagInfo.Instance.Get(guild.GetNationalFlag());
        SetSprite(Components.Sprite_National, GuildFlag.HomeOf(guild.GetNationalFlag()));
        SetText(Components.Label_National, Text(home?._nationalName ?? ""));
        SetActive(Components.Button_GuildMake, !player.HasGuild());
        SetActive(Components.TalkBox, ack.GuildFirstJoin != 0 && !player.HasGuild());
        SetActive(Components.Button_Occupy, GuildLivePageDlg.CitiesOf(guild.GetGuildID()).Length > 0);
        SetActive(Components.Button_GuildMasterCall, guild.GetMasterID() != player.UID);
        Node.Get<Cell>()?.Lay();
    }

    static string Terms(Guild guild)
    {
        var asks = guild.GetJoinCondition_Level() > 0 || guild.GetJoinCondition_Point() > 0;
        var lines = new List<string> { Text(!guild.GetIsImmediateJoin() ? "UI_GUILD_JOIN_APPROVE" : asks ? "UI_GUILD_JOIN_TERMS"
            : "UI_GUILD_JOIN_FREE") };
        if (guild.GetJoinCondition_Level() is > 0 and var level) lines.Add(PublicUIMethod.GetCastleLevelString(level));
        if (guild.GetJoinCondition_Point() is > 0 and var power)
            lines.Add($"{Text("GUILD_BATTLEPOWER_LIMITE")}: {power:N0}");
        return string.Join('\n', lines);
    }
    /// <summary>Asks an alliance to take the player in, as far as he meets its terms.</summary>
    public static void AskToJoin(Guild guild, Action done)
    {
        if (User.Instance.HasGuild()) Refuse("ERROR_GUILD_ALREADY_JOINED");
        else if (Territory.Instance.GetCastleLevel() < guild.GetJoinCondition_Level()) Refuse("ERROR_GUILD_JOIN_CONDITION_LIMIT_CASTLE");
        else if (User.Instance.LORD.GetBattlePower() < guild.GetJoinCondition_Point()) Refuse("ERROR_GUILD_JOIN_CONDITION_LIMIT_POWER");
        else Ask(b => b.GS_GUILD_MEMBER_APPLY_REQ(guild.GetGuildID()), _ => done());
    }
}
