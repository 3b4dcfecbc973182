
namespace GaleHarbour;

// The guild and who belongs to it.
public sealed partial class NrReceiveGame
{
    static Guild MyGuild => GuildManager.Instance.GetGuild();
    static void GuildChanged(eGameEvent flags = 0)
    {
        TerritoryUnit_GuildMaster.UpdateGuildMaster();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.GuildInfoUpdated, (long)flags);
    }

    static void GuildSound(string name) => AudioManager.Instance.PlayUI(null, name, AudioManager.ePlayType.OVERLAP);

    static void SetStocks(Fb.ASSET? asset)
    {
        if (asset != null) User.Instance.assets.Set(asset.Bread, asset.Wood, asset.Silver, asset.Gold);
    }

    /// <summary>Everything of a guild: the player's own when he is among its members, else the one that he looks at.</summary>
    void GS_GUILD_INFO_ACK(Fb.GS_GUILD_INFO_ACK ack)
    {
        if (ack.Result != 0 || ack.Guild is not { } table)
        {
            LogRefusal(ack, ack.Result);
            if (ack.Result == R_FAIL_NOT_GUILD) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_LOG_DISBAND"));
            return;
        }
        var (player, manager, members) = (User.Instance, GuildManager.Instance, ack.GuildMember.Take(ack.NumGuildMembers).ToList());
        var isMine = members.Exists(member => member.PersonID == player.UID);
        if (isMine) player.GUILDID = 0;   // from now on the guild itself says it
        else manager.ClearSearchedGuild();

        var guild = isMine ? manager.GetGuild() : manager.GetSearchedGuild();
        var master = members.FindLast(member => member.Rank == (byte)eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER)?.PersonID ?? 0;
        guild.AddGuildInfo(table, master, ack.GuildMaxMemberNum, [ack.RankTag1, ack.RankTag2, ack.RankTag3, ack.RankTag4, ack.RankTag5]);
        guild.SetOccupationCities(table.OccupationCityKind);

        guild.SetMembers(members);
        guild.ClearApplicant();
        foreach (var applicant in ack.GuildMemberApplicant.Take(ack.NumGuildApplicants)) guild.AddApplicantInfo(applicant);
        guild.Board.AddGuildLog(ack.GuildLog);
        guild.Board.SortGuildLogList();
        guild.Board.CheckNewNotice([.. ack.GuildNoticeID]);
        if (isMine) TakeOwnGuild(ack, guild);
        GuildChanged();
    }

    static void TakeOwnGuild(Fb.GS_GUILD_INFO_ACK ack, Guild guild)
    {
        var (manager, uid) = (GuildManager.Instance, User.Instance.UID);
        guild.ClearGuildFunds();
        foreach (var fund in ack.Funds) guild.AddGuildFunds(fund.FundKind, fund.FundAmount);
        if (ack.DepotAsset is { } depot) manager.GetDepotAsset(uid)?.Set(depot);
        if (ack.DepotDayAsset is { } today) manager.GetDepotDayAsset(uid)?.Set(today);
    }

    void GS_GUILD_DETAILINFO_ACK(Fb.GS_GUILD_DETAILINFO_ACK ack)
    {
        const int Own = 1;
        if (ack.OpenDlgType != Own) GuildManager.Instance.ClearSearchedGuild();
        var guild = ack.OpenDlgType == Own ? MyGuild : GuildManager.Instance.GetSearchedGuild();
        guild.AddGuildInfo(ack);
        guild.SetOccupationCities(ack.OccupyCityList.Select(kind => (int)kind));
        GuildChanged();
    }

    void GS_GUILD_LIST_ACK(Fb.GS_GUILD_LIST_ACK ack)
    {
        GuildManager.Instance.ClearGuildInfoList();
        foreach (var guild in ack.GuildList.Take(ack.GuildListNum)) GuildManager.Instance.AddGuildListInfo(new(guild));
        GuildChanged();
    }

    void GS_GUILD_CREATE_ACK(Fb.GS_GUILD_CREATE_ACK ack)
    {
        if (ack.Result == AllianceResult.TooPoor) PublicUIMethod.WarningEnoughGold();
        else if (!Refused(ack, ack.Result) && ack.Guild is { } guild)
        {
            User.Instance.assets.Set(eAsset.Gold, ack.CurGold);
            GuildSound("SFX_T_PirateHall");
            MyGuild.AddGuildInfo(guild, User.Instance.UID, TableConstData.Instance.CONST_GUILD_MEMBER_MAXIMUM);
            MyGuild.AddMemberInfo(ack.GuildMember);
            GuildChanged(eGameEvent.GuildInfo_Created);
            InAppEventLogger.LogAppEvent("Join_Group", ("Level", Territory.Instance.GetCastleLevel()));
        }
    }

    void GS_GUILD_UPDATE_ACK(Fb.GS_GUILD_UPDATE_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            if (ack.Result == R_FAIL_GUILD_CREATE_NAME_OVERLAP) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_GUILD_NAME_DUPLICATED"));
            if (ack.Result == R_FAIL_GUILD_CREATE_NICKNAME_OVERLAP)
                PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_GUILD_ABBREVIATION_DUPLICATED"));
            return;
        }
        GuildManager.Instance.AddUpdateInfo(ack);
        GuildBattleGround.Instance.TakeFlag(MyGuild);
        if (ack is { IsFlagChange: 1 } or { IsNameChange: 1 } or { IsNickNameChange: 1 } && ack.UserID == User.Instance.UID)
        {
            User.Instance.assets.Set(eAsset.Gold, ack.CurGold);
            FieldMapManager.Get(FieldType.PVP)?.fManager.UpdateGuildInfo();
        }
        GuildChanged(eGameEvent.GuildInfo_Flag);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_MODIFY_INFO_CHANGED_MESSAGE"));
    }

    void GS_GUILD_IMMEDIATEJOIN_SET_ACK(Fb.GS_GUILD_IMMEDIATEJOIN_SET_ACK ack)
    {
        if (ack.Result != 0) return;
        MyGuild.SetImmediateJoin(ack.ImmediateJoin != 0);
        MyGuild.SetJoinCondition_Level(ack.LevelCondition);
        MyGuild.SetJoinCondition_Point(ack.PointCondition);
        GuildChanged();
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_JOIN_MESSAGE_SAVE_CONDITION"));
    }

    void GS_GUILD_NATIONALFLAG_SET_ACK(Fb.GS_GUILD_NATIONALFLAG_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        MyGuild.SetNationalFlag(ack.NationalFlag);
        GuildBattleGround.Instance.TakeFlag(MyGuild);
        GuildChanged(eGameEvent.GuildInfo_Flag);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_ADMINISTRATOR_NATIONALFLAG_CHANGE_MESSAGE"));
    }

    void GS_GUILD_SET_RANK_TAG_ACK(Fb.GS_GUILD_SET_RANK_TAG_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        string[] tags = [ack.RankTag1, ack.RankTag2, ack.RankTag3, ack.RankTag4, ack.RankTag5];
        foreach (var (rank, tag) in tags.Index()) MyGuild.SetRankTag(rank, tag);
        GuildChanged();
    }

    /// <summary>What a player without a guild would get from one.</summary>
    void GS_FIRSTGUILD_ACK(Fb.GS_FIRSTGUILD_ACK ack)
    {
        const int Benefits = 1;
        User.Instance.FirstGuild = ack.Value != 0;
        if (ack.OpenUIType == Benefits) UIFormManager.Instance.OpenUIForm<GuildBenefitsPopUpDlg>();
    }

    void GS_GUILD_HONOR_NFY(Fb.GS_GUILD_HONOR_NFY nfy)
    {
        if (nfy.Result != 0 || nfy.GuildID != User.Instance.GUILDID) return;
        MyGuild.SetGuildHonor(nfy.GuildHonorCur);
        GuildChanged();
    }

    // ---- coming

    void GS_GUILD_MEMBER_APPLY_ACK(Fb.GS_GUILD_MEMBER_APPLY_ACK ack)
    {
        if (!Refused(ack, ack.Result, new() { errorValue1 = ack.GuildJoinLevel, errorValue2 = ack.GuildJoinPoint }))
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_JOIN_MESSAGE_APPLY_SUCCESS"), ack.GuildName));
    }

    void GS_GUILD_MEMBER_APPLICANT_CHANGE_NFY(Fb.GS_GUILD_MEMBER_APPLICANT_CHANGE_NFY nfy)
    {
        if (nfy.GuildMemberApplicant is not { } applicant || !User.Instance.HasGuild()) return;
        if (nfy.CurApplicantGuildID == User.Instance.GUILDID) MyGuild.AddApplicantInfo(applicant);
        else MyGuild.RemoveApplicant(applicant.PersonID);
        GuildChanged();
    }

    /// <summary>Somebody was taken in, or turned away.</summary>
    void GS_GUILD_MEMBER_JOIN_ACK(Fb.GS_GUILD_MEMBER_JOIN_ACK ack)
    {
        var me = User.Instance.UID;
        if (ack.Result != 0) TellWhyNotJoined(ack);
        else if (ack.GuildMember is not { } member) return;
        else if (ack.BApprove == 1)
        {
            MyGuild.AddMemberInfo(member);
            MyGuild.RemoveApplicant(member.PersonID);
            if (member.PersonID == me) TakeNewGuild(ack);
            else PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_JOIN_MESSAGE_BLOADCAST"), ack.NameNewMember));
            MyGuild.RefreshOccupationRewardBuffs();
            Territory.PushBuildingUpdated(0);   // where something is built there is somebody now to ask for help
        }
        else if (member.PersonID != me)
        {
            MyGuild.RemoveApplicant(member.PersonID);
            if (ack.PersonID == me) PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_JOIN_MESSAGE_REJECT"), member.CharName));
        }
        GuildChanged();
    }

    static void TellWhyNotJoined(Fb.GS_GUILD_MEMBER_JOIN_ACK ack)
    {
        const int HasGuild = -10;
        LogRefusal(ack, ack.Result);
        if (ack.Result is HasGuild or R_FAIL_GUILD_ALREADYGUILD or R_FAIL_GUILD_APPLIER_LEAVE)
            MyGuild.RemoveApplicant(ack.GuildMember?.PersonID ?? ack.PersonIDNewMember);
        var why = ack.Result switch
        {
            HasGuild or R_FAIL_GUILD_ALREADYGUILD => Text("ERROR_GUILD_JOINED_GUILD_EXISTS"),
            R_FAIL_GUILD_LEAVE_LIMIT_TIME => GuildManager.Instance.GuildJoinLimitTimeMsg(
                User.Instance.Limits.GetUserLimitRefreshTime((int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_GUILD_LEAVED)),
            R_FAIL_GUILD_MAX_MEMBER => Text("ERROR_GUILD_MEMBER_LIMIT_NOT_APPROVE"),
            R_FAIL_GUILD_APPLIER_LEAVE => Text("ERROR_GUILD_REQUESTED_OTHER_GUILD"),
            _ => "",
        };
        if (why != "") PublicUIMethod.SetPopUpAlarmMsg(why);
    }

    static void TakeNewGuild(Fb.GS_GUILD_MEMBER_JOIN_ACK ack)
    {
        GuildSound("SFX_T_PirateHall");
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_JOIN_MESSAGE_SUCCESS"), ack.GuildName));
        User.Instance.IsGuildChatFilter = false;
        AskForServerChatAnew();
        foreach (var asked in ack.GuildRequireAsset) GuildManager.Instance.SetRequireAsset(asked);
        foreach (var skill in ack.GuildSkill) MyGuild.SetSkill(skill.Kind, skill.Level, skill.Type);
        foreach (var build in ack.GuildBuilds) GuildManager.Instance.AddBuildInfo(build);
    }

    /// <summary>What the guild says stands among the server's lines, or does so no longer.</summary>
    static void AskForServerChatAnew()
    {
        ChatManager.Instance.BeginAnew(eCHAT_CATEGORY.GENERAL);
        ChatManager.Instance.QueryGetMoreChat(eCHAT_CATEGORY.GENERAL);
    }

    // ---- going

    void GS_GUILD_DELETE_ACK(Fb.GS_GUILD_DELETE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        GuildSound("SFX_E_Replay");
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_LOG_DISBAND"));
        LoseGuild(ack.UIDS.Zip(ack.Assets).LastOrDefault(each => each.First == User.Instance.UID).Second);
        GuildChanged(eGameEvent.GuildInfo_Deleted);
    }

    void GS_GUILD_MEMBER_LEAVE_ACK(Fb.GS_GUILD_MEMBER_LEAVE_ACK ack)
    {
        var itIsMe = ack.PersonID == User.Instance.UID;
        if (ack.Result != 0)
        {
            if (itIsMe) Refused(ack, ack.Result);
        }
        else if (itIsMe)
        {
            GuildSound("SFX_E_Replay");
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_LEAVE_MESSAGE"));
            LoseGuild(ack.CurAsset);
            GuildChanged(eGameEvent.GuildInfo_Deleted);
        }
        else
        {
            GuildManager.Instance.RemoveGuildMember(ack.PersonID);
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_LOG_MEMBER_LEAVE"), ack.CharName));
            GuildChanged(eGameEvent.GuildInfo_Member);
        }
    }

    void GS_GUILD_MEMBER_OUT_ACK(Fb.GS_GUILD_MEMBER_OUT_ACK ack)
    {
        var me = User.Instance.UID;
        if (ack.Result != 0)
        {
            if (ack.OfficerID == me) TellWhyNotOut(ack);
        }
        else if (ack.TUserID == me)
        {
            if (!User.Instance.HasGuild()) return;   // told again after a broken connection
            LoseGuild(ack.CurAsset);
            // Who was cut off may have been expelled, or his alliance has disbanded; a letter says which
            PublicUIMethod.AddPopUpAlarmMsg(Text(ack.OfficerID == 0 ? "UI_GUILD_LOG_GONE" : "UI_GUILD_LOG_KICK"));
            GuildChanged(eGameEvent.GuildInfo_Deleted | eGameEvent.GuildInfo_Member);
        }
        else
        {
            GuildManager.Instance.RemoveGuildMember(ack.TUserID);
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_LOG_MEMBER_KICK"), ack.CharName));
            GuildChanged(eGameEvent.GuildInfo_Member);
        }
    }

    static void TellWhyNotOut(Fb.GS_GUILD_MEMBER_OUT_ACK ack)
    {
        LogRefusal(ack, ack.Result);
        if (ack.Result == R_FAIL_GUILD_ALREADY_OUT_MEMBER)
        {
            GuildManager.Instance.RemoveGuildMember(ack.TUserID);
            GuildChanged(eGameEvent.GuildInfo_Member);
        }
        PublicUIMethod.SetPopUpAlarmMsg(Text(ack.Result switch
        {
            R_FAIL_GUILD_BUILD_AUTH => "ERROR_GUILD_TERRITORY_AUTHORITY_R4",
            R_FAIL_ALREADY_RALLY_ATTACK => "ERROR_GUILD_REMONAL_IMPOSSIBLE_SUPPORT",
            R_FAIL_NOT_EXIST_GUILD => "ERROR_GUILD_NO_GUILD",
            R_FAIL_GUILD_ALREADY_OUT_MEMBER => "ERROR_GUILD_OUT_MEMBER",
            _ => "UI_GUILD_LOG_MEMBER_KICK_FAIL",
        }));
    }

    /// <summary>However the player lost it: what the guild gave him is gone.</summary>
    static void LoseGuild(Fb.ASSET? left)
    {
        MyGuild.DetachOccupationRewardBuff();
        User.Instance.GUILDID = 0;
        GuildManager.Instance.ClearMyGuild();
        GuildBattleGround.Instance.ClearGuildData();
        User.Instance.Limits.InitTradePoint();
        User.Instance.Trade.listTradeCityAlarm.Clear();
        User.Instance.Marches.ForgetRallies();
        Array.Clear(User.Instance.guildMemberEvent_UIDList);
        TerritoryUnit_GuildMember.UpdateGuildMember();
        SetStocks(left);
        ChatManager.Instance.Clear(eCHAT_CATEGORY.GUILD);
        if (ChatManager.Instance.CurrentCategory.Category == eCHAT_CATEGORY.GUILD)
            ChatManager.Instance.ChangeCategory(eCHAT_CATEGORY.GENERAL);
        if (!User.Instance.IsGuildChatFilter) AskForServerChatAnew();
        Territory.PushBuildingUpdated(0);   // nobody is there any more to be asked for help
        GuildManager.Instance.ClearGuildInfoList();
        if (GameMain.IsTerritoryStage) User.Instance.Send_GS_GUILD_LIST_REQ();   // whose leaders come to the port now
    }

    // ---- members

    void GS_GUILD_MEMBER_LOGIN_NFY(Fb.GS_GUILD_MEMBER_LOGIN_NFY nfy)
    {
        if (nfy.MemberInfo is not { } now || GuildManager.Instance.GetMemberInfoFromPersonID(now.PersonID) is not { } member) return;
        member.SetInfoByFlatbuffer(now);
        if (now.IsOnline != 0)
            UserNoticeQueueManager.Instance.Register(new(UserNoticeInfo.NoticeType.GuildMember_Login,
                string.Format(Text("UI_MESSAGE_MEMBER_LOGIN"), now.CharName)));
        GuildChanged(eGameEvent.GuildInfo_MemberLoginTime);
    }

    void GS_GUILD_MEMBER_RANK_CHANGE_ACK(Fb.GS_GUILD_MEMBER_RANK_CHANGE_ACK ack)
    {
        var rank = (eGUILD_MEMBER_RANK)ack.ChangeRank;
        if (ack.Result != 0)
        {
            if (ack.OfficerID == User.Instance.UID) Refused(ack, ack.Result);
            return;
        }
        if (GuildManager.Instance.GetMemberInfoFromPersonID(ack.TUserID) is not { } member || member.m_eRank == rank) return;
        var way = string.Format(Text(member.m_eRank < rank ? "UI_GUILD_LOG_MEMBER_CHANGE_RANK_UP" : "UI_GUILD_LOG_MEMBER_CHANGE_RANK_DOWN"),
            MyGuild.NameOf(rank));
        member.m_eRank = rank;
        PublicUIMethod.SetPopUpAlarmMsg(ack.TUserID == User.Instance.UID ? string.Format(Text("UI_GUILD_RANK_MINE"), way)
            : string.Format(Text("UI_GUILD_LOG_MEMBER_CHANGE_RANK"), member.m_strCharName, way));
        GuildChanged(eGameEvent.GuildInfo_Member);
    }

    void GS_GUILD_MEMBER_MASTER_CHANGE_ACK(Fb.GS_GUILD_MEMBER_MASTER_CHANGE_ACK ack)
    {
        if (ack.Result != 0)
        {
            if (ack.UserID == User.Instance.UID) Refused(ack, ack.Result);
            return;
        }
        var (before, now) = (MyGuild.GetMemberInfoFromPersonID(ack.DemotedMasterID), MyGuild.GetMemberInfoFromPersonID(ack.UserID));
        if (before == null || now == null) return;
        before.m_eRank = eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_SUB_MASTER;
        now.m_eRank = eGUILD_MEMBER_RANK.eGUILD_MEMBER_RANK_MASTER;
        MyGuild.SetMasterName(now.m_strCharName);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_LOG_CHANGE_LEADER"), now.m_strCharName));
        GuildChanged(eGameEvent.GuildInfo_Join);
    }

    /// <summary>What each member can be sent, and has been.</summary>
    void GS_GUILD_RESORUCE_MEMBER_LIST_ACK(Fb.GS_GUILD_RESORUCE_MEMBER_LIST_ACK ack)
    {
        for (var i = 0; i < ack.Members.Count; i++)
            MyGuild.SetMemberInfo(ack.Members[i], i < ack.DepotReceiveCapacity.Count ? ack.DepotReceiveCapacity[i] : null);
        MyGuild.Works.ClearGuildMemberSupportInfo();
        foreach (var given in ack.GuildMemberSupportInfo)
            MyGuild.Works.SetGuildMemberSupportInfo(given.SupportType, given.UserID, given.TargetUserID, given.AccumSupportValue,
                given.LastSupportUTCTime);
        GuildChanged(eGameEvent.GuildInfo_Member);
    }
}
