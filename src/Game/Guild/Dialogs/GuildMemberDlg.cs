using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>A member, or somebody who wants to join: what the player can do with him, by the ranks of both.</summary>
public sealed class GuildMemberDlg : GuildForm
{
    public enum Components
    {
        Back_Collider, Button_Close, Sprite_Back, Sprite_Rank_01, Label_GuildRank, Label_GuildMemberName, Power, Label_Power,
        Login, Label_Login, Button_LordInfo, Button_Chat, Button_Send, Calls, Button_Push, Button_Volunteer, Button_Masters, Ranks,
        Button_RankUp, Button_RankDown, Applicants, Button_Approve, Button_Rejection, Button_GuildOut, Button_Lord_Change,
    }

    const eGUILD_MEMBER_RANK Deputy = eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_SUB_MASTER,
        Leader = eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER;

    GuildMember _member = null!;
    string _guildNickName = "";
    bool _promotes;
    (eGUILD_MEMBER_RANK Mine, eGUILD_MEMBER_RANK His, bool Applies) _ranks;

    long Who => _member.m_lPersonID;

    (eGUILD_MEMBER_RANK, eGUILD_MEMBER_RANK, bool) RanksNow =>
        (MyRank, Mine.GetMemberRank(Who), Mine.GetApplicantInfoFromPersonID(Who) != null);

    /// <summary>Where somebody else has changed how the two stand, the player chooses anew; his own doing he may go on with.</summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        ShowMasters();
        if (RanksNow == _ranks) return;
        if (_promotes && MyRank == _ranks.Mine && Mine.GetMemberInfoFromPersonID(Who) is { } member)
            SetData(member, _guildNickName, Mine.NameOf(member.m_eRank));
        else Close();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_LordInfo, () => GuildLordInfoDlg.OpenOf(Who));
        BindButton(Components.Button_Chat, () =>
        {
            Close();
            UIFormManager.Instance.OpenUIForm<ChatSystemDlg>()?.StartPersonalChat(Who, _guildNickName, _member.m_strCharName);
        });
        BindButton(Components.Button_Send, () => LetterWriteDlg.OpenFor(new(Who, _member.m_strCharName)));
        BindButton(Components.Button_Push, () => GuildLetterWriteDlg.OpenFor(_member));
        BindButton(Components.Button_Volunteer, () =>
        {
            if (!MessageBoxDlg.Check_CreateFleet()) PublicSoundMethod.PlayClickFail();
            else Ask(b => b.GS_GUILD_FLEET_SUPPORT_GET_POS_REQ(Who), ack => SailTo(ack.TargetCellX, ack.TargetCellY));
        });
        BindButton(Components.Button_Masters, () => MasterLvDlg.OpenFor(_member));
        BindButton(Components.Button_RankUp, () =>
        {
            if (_member.m_eRank + 1 == Leader) Confirm(string.Format(Text("UI_GUILD_CHANGE_GUILDMASTER_CONFIRM_MESSAGE"),
                Markup.Escape(_member.m_strCharName)), "Hand over", () => SetRank(Leader));
            else SetRank(_member.m_eRank + 1);
        });
        BindButton(Components.Button_RankDown, () => SetRank(_member.m_eRank - 1));
        BindButton(Components.Button_Approve, () => Decide(true));
        BindButton(Components.Button_Rejection, () => Decide(false));
        BindButton(Components.Button_GuildOut,
            () => Confirm(Text("GUILD_KICK_CHECK_NOTICE"), "Expel",
            () => Ask(b => b.GS_GUILD_MEMBER_OUT_REQ(User.Instance.GUILDID, User.Instance.UID, Who))));
        BindButton(Components.Button_Lord_Change,
            () => Ask(b => b.GS_GUILD_MEMBER_MASTER_CHANGE_REQ(Mine.GetGuildID(), Who, User.Instance.UID, (byte)Deputy, (byte)Leader)));
    }

    /// <summary>Looks at his harbour at sea, and at who helps to guard it.</summary>
    static void SailTo(short x, short y)
    {
        UIFormManager.Instance.CloseUIForm<GuildMemberDlg>();
        UIFormManager.Instance.CloseUIForm<GuildMemberListDlg>();
        UIFormManager.Instance.CloseUIForm<GuildMenuDlg>();
        CamController_FieldObjectFinder.Instance.Focus(x, y, true, port =>
        {
            FieldObject.CurFieldObject = port;
            FleetSupportDlg.OpenFor(port.foBuild);
        });
    }

    static void Confirm(string question, string deed, Action yes) =>
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_WARNING"), question, Caption.Translate(deed), yes,
            Text("UI_COMMON_CONFIRM_CANCEL"));

    void SetRank(eGUILD_MEMBER_RANK rank)
    {
        Request<Fb.GS_GUILD_MEMBER_RANK_CHANGE_REQ, Fb.GS_GUILD_MEMBER_RANK_CHANGE_ACK> Change(FlatBufferBuilder b) =>
            b.GS_GUILD_MEMBER_RANK_CHANGE_REQ(User.Instance.GUILDID, Who, (byte)_member.m_eRank, (byte)rank);
        _promotes = true;
        if (rank == Leader) SendBytes(Change);   // all are told who leads now; there is no other answer
        else Ask(Change);
    }

    void Decide(bool approve) =>
        Ask(b => b.GS_GUILD_MEMBER_JOIN_REQ(Who, _member.m_strCharName, _member.m_iLevel, (sbyte)(approve ? 1 : 0)), _ => Close());

    /// <param name="rankName">What his alliance calls his rank.</param>
    public void SetData(GuildMember member, string guildNickName, string rankName)
    {
        _member = member;
        _guildNickName = guildNickName;
        _promotes = false;
        _ranks = RanksNow;
        var (me, his) = (MyRank, member.m_eRank);
        var isAlly = Mine.GetMemberInfoFromPersonID(Who) != null;
        SetPortrait_Lord(Components.Sprite_Back, member.m_iFaceCharKind, member.m_iVipLevel);
        SetSprite(Components.Sprite_Rank_01, his.GetSpriteName());
        SetText(Components.Label_GuildMemberName, Markup.Escape(TableAINameInfo.Instance.Parse(member.m_strCharName)));
        SetText(Components.Label_GuildRank, rankName);
        var isOurs = isAlly || _ranks.Applies;
        SetActive(Components.Power, isOurs);
        SetActive(Components.Login, isOurs);
        SetText(Components.Label_Power, member.m_i64BattlePower, true);
        SetText(Components.Label_Login, member.m_i8IsOnline != 0 ? Text("UI_GUILD_MEMBER_ONLINE") : ChatItem.Ago(member.m_lLoginDate));

        SetActive(Components.Button_Masters, isAlly && Who != User.Instance.UID);
        ShowMasters();
        SetActive(Components.Calls, isAlly && Who != User.Instance.UID);
        Grey(Components.Button_Volunteer, member.m_i8IsSleep != 0);
        var mayRaise = isAlly && (his < me - 1 && May(eGUILD_AUTH_RANK_UP) || his == Deputy && May(eGUILD_AUTH_CHANGE_MASTER));
        var mayLower = isAlly && his < me && May(eGUILD_AUTH_RANK_DOWN);
        SetActive(Components.Ranks, mayRaise || mayLower);
        SetActive(Components.Button_RankUp, mayRaise);
        SetActive(Components.Button_RankDown, mayLower && his > eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_INITIATE);
        SetActive(Components.Button_GuildOut, isAlly && his < me && May(eGUILD_AUTH_OUT_MEMBER));
        SetActive(Components.Applicants, !isAlly && May(eGUILD_AUTH_LET_IN) && Mine.GetApplicantInfoFromPersonID(Who) != null);
        // A deputy may take the lead from one who has been away for long
        SetActive(Components.Button_Lord_Change, isAlly && me == Deputy && his == Leader && member.m_i8IsOnline == 0
            && ServerClock.Utc - member.m_lLoginDate > TableConstData.Instance.CONST_GUILDMASTER_OUT_TIME);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>They help each ally once a day.</summary>
    void ShowMasters() => Grey(Components.Button_Masters, User.Instance.guildMasterBuffData.GetValueOrDefault(Who, 1) == 0);

    public override void Refresh() { }
}
