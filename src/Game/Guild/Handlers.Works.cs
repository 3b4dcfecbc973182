
namespace GaleHarbour;

// What the guild does together: help, buildings, research, funds, presents, and its boards.
public sealed partial class NrReceiveGame
{
    // ---- help with works

    void GS_GUILD_WORK_LIST_NFY(Fb.GS_GUILD_WORK_LIST_NFY nfy)
    {
        foreach (var work in nfy.GuildWorks) GuildManager.Instance.AddGuildWork(work);
    }

    void GS_GUILD_WORK_DELETE_NFY(Fb.GS_GUILD_WORK_DELETE_NFY nfy)
    {
        GuildManager.Instance.RemoveWork(nfy.WorkID);
        GuildChanged();
    }

    void GS_GUILD_WORK_SUPPORT_REQUEST_ACK(Fb.GS_GUILD_WORK_SUPPORT_REQUEST_ACK ack)
    {
        if (ack.UserID == User.Instance.UID) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_LOG_MEMBER_REQUEST"));
    }

    /// <summary>Who has had all the help there is drops out of the list, but for the player himself.</summary>
    void GS_GUILD_WORK_SUPPORT_LIST_ACK(Fb.GS_GUILD_WORK_SUPPORT_LIST_ACK ack)
    {
        GuildManager.Instance.RemoveAllWork();
        foreach (var work in ack.GuildWork.Take(ack.WorkCnt))
            if (work.UserID == User.Instance.UID || work.SupportCount < work.MaxSupportCount) GuildManager.Instance.AddWorkInfo(work);
        GuildChanged();
    }

    void GS_GUILD_WORK_SUPPORT_ACK(Fb.GS_GUILD_WORK_SUPPORT_ACK ack)
    {
        var guild = GuildManager.Instance;
        if (ack.WorkOwnerUID != User.Instance.UID)
        {
            var helped = ack.AllSupport != 0 ? ack.TotalSupportCount : 1;
            if (ack.TotalSupportCount != 0)
                PublicUIMethod.SetPopUpAlarmMsg(helped == 1 ? Text("UI_GUILD_WORK_SUPPORT_ONCE")
                    : Text("UI_GUILD_WORK_SUPPORT_MESSAGE_SEND", helped));
            SendBytes<Fb.GS_GUILD_WORK_SUPPORT_LIST_REQ>();
            return;
        }
        if (Territory.Instance.Works.GetWorkInfo(ack.WorkID) is not { } work) return;
        SpeedUp(work, work.STARTTIME, ack.CompleteTime);
        if (guild.GetWorkInfoFromWorkID(ack.WorkID) is { } asked)
        {
            asked.SupportCount = ack.TotalSupportCount;
            if (asked.SupportCount >= asked.MaxSupportCount) guild.RemoveWork(ack.WorkID);
        }
        TellHelped(ack, work);
        GuildChanged();
    }

    static void TellHelped(Fb.GS_GUILD_WORK_SUPPORT_ACK ack, WORK_INFO work)
    {
        if (MyGuild.GetMemberInfoFromPersonID(ack.UID) is not { } helper) return;
        helper.m_iFaceCharKind = ack.SupportUserImageID;
        var name = $"[b]{Markup.Escape(TableAINameInfo.Instance.Parse(helper.m_strCharName))}[/b]";
        UIFormManager.Instance.OpenUIForm<PopUpAlarmDlg>()?.Set(ack.AllSupport > 0
                ? string.Format(Text("UI_GUILD_WORK_SUPPORT_MESSAGE_RECEIVE_ALL"), name)
                : string.Format(Text("UI_GUILD_WORK_SUPPORT_MESSAGE_RECEIVE_ONE"), name,
                    PublicUIMethod.GetGuildWorkText((eCOMMAND_TYPE)work.COMMANDTYPE, work.KIND)),
            PublicUIMethod.GetLordPicName(ack.SupportUserImageID), UICom_AlarmInfo.ALARM_TYPE.PORTRAIT, bPlaySFX: true);
    }

    // ---- what buildings and researches ask for

    void GS_GUILD_REQUIRE_ASSET_LIST_NFY(Fb.GS_GUILD_REQUIRE_ASSET_LIST_NFY nfy)
    {
        foreach (var asked in nfy.RquireAsset) GuildManager.Instance.SetRequireAsset(asked);
        GuildChanged(eGameEvent.GuildInfo_BuildingResource);
    }

    /// <summary>A member has brought something.</summary>
    void GS_GUILD_REQUIRE_ASSET_UPDATE_ACK(Fb.GS_GUILD_REQUIRE_ASSET_UPDATE_ACK ack)
    {
        if (ack.Result != 0)
        {
            TellWhyNotBrought(ack);
            return;
        }
        if (ack.UserID == User.Instance.UID && ack.UserAsset is { } left)
        {
            User.Instance.assets.Set(left.Bread, left.Wood, left.Silver, left.Gold, ack.UserHonorPoint);
            if (ack.RewardItemKind != 0) Bag.AddItemNum(ItemTrace.GuildSupport, ack.RewardItemKind, 1);
            if (TableItemInfo.Instance.Get(ack.RewardItemKind) is { } gift)
                PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_SUPPORT_GIFT_MESSAGE"), Text(gift.itemName)));
        }
        MyGuild.SetGuildHonor(ack.GuildHonor);
        if (ack.SupportAsset is { } asked) GuildManager.Instance.SetRequireAsset(ack.GuildID, ack.Type, ack.Kind, ack.FieldObjectID, asked);
        if (MyGuild.GetMemberInfoFromPersonID(ack.UserID) is { } member)
        {
            (member.m_i64BuildCoolTime, member.m_i64BuildLastCoolTime) = (ack.BuildCoolTime, ack.BuildLastCoolTime);
            (member.m_i64SkillCoolTime, member.m_i64SkillLastCoolTime) = (ack.SkillCoolTime, ack.SkillLastCoolTime);
            (member.m_i64BuffSkillCoolTime, member.m_i64BuffSkillLastCoolTime) = (ack.BuffSkillCoolTime, ack.BuffSkillLastCoolTime);
            member.m_i64Contribution = ack.MemberContribution;
        }
        GuildChanged(eGameEvent.GuildInfo_BuildingResource);
    }

    /// <summary>The player's next gift is a special one, or no longer.</summary>
    void GS_GUILD_ASSET_BONUS_OPTION_NFY(Fb.GS_GUILD_ASSET_BONUS_OPTION_NFY nfy)
    {
        if (nfy.AssetSupportOption is not { } option) return;
        GuildManager.Instance.GetMemberInfoFromPersonID(User.Instance.UID)?.SetAssetBonusOption(option);
        GuildChanged(eGameEvent.GuildInfo_BuildingResource);
    }

    static void TellWhyNotBrought(Fb.GS_GUILD_REQUIRE_ASSET_UPDATE_ACK ack)
    {
        LogRefusal(ack, ack.Result);
        if (ack.Result == R_FAIL_DISCORD_ASSET) SetStocks(ack.UserAsset);
        else PublicUIMethod.SetPopUpAlarmMsg(Text(ack.Result switch
        {
            R_FAIL_GUILD_ASSETSUPPORT_VALIDTIME => "UI_GUILD_REQUEST_MESSAGE",
            >= R_FAIL_LACK_BREAD and <= R_FAIL_LACK_GOLD => "ERROR_NOT_ENOUGH_RESOURCE",
            R_FAIL_BUILD_CONDITION => "UI_GUILD_ENLARGE_MEND",
            _ => "ERROR_GUILD_BUILD_SUPPORT_ENOUGH",
        }));
    }

    // ---- research, skills and funds

    void GS_GUILD_SKILL_LIST_NFY(Fb.GS_GUILD_SKILL_LIST_NFY nfy)
    {
        foreach (var skill in nfy.Skills)
        {
            var isNew = MyGuild.GetSkill(skill.Kind).State == eGUILD_SKILL_STATE.eGUILD_SKILL_STATE_WORK
                && skill.Level > MyGuild.GetSkill(skill.Kind).Level;
            MyGuild.SetSkill(skill.Kind, skill.Level, skill.Type);
            if (isNew && GuildLearning.Look(skill.Kind) is { } learned)
                PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_RESEARCH_COMPLETE_MESSAGE"), Text(learned._name)));
        }
        GuildChanged(eGameEvent.GuildInfo_Skill);
    }

    /// <summary>Members can bring things for it now.</summary>
    void GS_GUILD_SKILL_STATE_SET_ACK(Fb.GS_GUILD_SKILL_STATE_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        var skill = MyGuild.GetSkill(ack.SkillKind);
        MyGuild.SetSkill(skill.Kind, skill.Level, ack.State);
        MyGuild.DisableCategory(skill.Category, skill.Kind);
        if (GuildLearning.Look(skill.Kind) is { } look)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GUILD_RESEARCH_OPEN_MESSAGE"), Text(look._name)));
        GuildChanged(eGameEvent.GuildInfo_Skill);
    }

    /// <summary>One that has ended is kept, for it says when it can be used again.</summary>
    static void TakeSkill(int kind, int level, long start, long end, long rests, bool isOver = false)
    {
        GuildManager.Instance.UpdateActiveSkillState(kind, !isOver && ServerClock.Left(end) > 0 ? level : 0, start, end, rests);
        GuildManager.Instance.RefreshActiveSkillBuffs();
    }

    void GS_GUILD_BUFF_INFO_NFY(Fb.GS_GUILD_BUFF_INFO_NFY nfy)
    {
        foreach (var buff in nfy.BuffInfo)
        {
            MyGuild.AddBuff(buff.Kind, buff.StartTime, buff.ExpirationTime);
            TakeSkill(buff.Kind, buff.BuffLevel, buff.StartTime, buff.ExpirationTime, buff.CoolTime);
        }
        GuildChanged();
    }

    void GS_GUILD_BUFF_SET_ACK(Fb.GS_GUILD_BUFF_SET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        if (ack.Alarm != 0 && ack.GuildID == User.Instance.GUILDID)
        {
            if (ack.IsDelete == 0) TellBegun(ack.UserID, ack.BuffKind);
            else if (TableGuildActiveSkillInfo.Instance.Get(ack.BuffKind) is { } over)
                PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_LOG_FORTRESS_SKILL_END"), Text(over.guildbuff_Name)));
        }
        MyGuild.AddBuff(ack.BuffKind, ack.StartTime, ack.ExpireTime);
        TakeSkill(ack.BuffKind, ack.BuffLevel, ack.StartTime, ack.ExpireTime, ack.CoolTime, isOver: ack.IsDelete != 0);
        MyGuild.SetGuildHonor(ack.GuildHonorCur);
        GuildChanged();
    }

    /// <summary>
    /// What a member has called for runs in the player's port as a work: a truce. One that lies there already only ends at another time.
    /// </summary>
    void GS_GUILD_BUFF_WORK_NFY(Fb.GS_GUILD_BUFF_WORK_NFY nfy)
    {
        if (nfy.Result != 0) return;
        if (Territory.Instance.Works.GetWorkInfo(nfy.WorkID) is { } known) known.COMPLETETIME = nfy.ExpireTime;
        else
        {
            var work = new WORK_INFO
            {
                IDX = nfy.WorkID, UID = User.Instance.UID, COMMANDTYPE = (byte)nfy.CommandType, KIND = nfy.BuffKind,
                STARTTIME = nfy.StartTime, COMPLETETIME = nfy.ExpireTime,
            };
            Territory.Instance.Works.AddWorkData(work);
            Territory.Instance.Works.AddWorkInstant(work);
            TakeSkill(nfy.BuffKind, nfy.BuffLevel, nfy.StartTime, nfy.ExpireTime, rests: nfy.ExpireTime);
        }
        RunningWorks.PushWorksUpdated();
        TellBegun(nfy.CasterID, nfy.BuffKind);
        GuildChanged();
    }

    static void TellBegun(long caster, int skill)
    {
        if (MyGuild.GetMemberInfoFromPersonID(caster) is { } member && TableGuildActiveSkillInfo.Instance.Get(skill) is { } row)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_LOG_FORTRESS_SKILL_START"),
                TableAINameInfo.Instance.Parse(member.m_strCharName), Text(row.guildbuff_Name)));
    }

    /// <summary>The guild's surgeons have been in the player's hospital.</summary>
    void GS_GUILD_BUFF_CURE_HOSPITAL_ACK(Fb.GS_GUILD_BUFF_CURE_HOSPITAL_ACK ack)
    {
        if (ack.Result != 0 || Territory.Instance.GetBuildInfo(KIND_BUILD_HOSPITAL) == null) return;
        foreach (var cured in ack.UserUnitInfo)
        {
            Territory.Instance.SetUnitData(cured.UnitKind, (int)cured.UnitCurCount);
            User.Instance.Hospital_.SetUnitCure(cured.UnitKind, cured.HospitalUnitCount, 0);
            if (cured.UnitCount > 0) TerritoryUnit_MovingUnit.BeginHospitalToTroopsPlace(cured.UnitKind, (int)cured.UnitCount);
        }
        Territory.PushBuildingUpdated(KIND_BUILD_HOSPITAL);
        if (ack.UserUnitInfo.Sum(cured => cured.UnitCount) is > 0 and var count)
            PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_GUILD_SURGEONS"), count));
        if (ack.UserUnitInfo.Any(left => left.HospitalUnitCount > 0
            && PublicMethod.GetFreePlaces(PublicMethod.IsImmortal(left.UnitKind)) == 0))
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_GUILD_SURGEONS_NO_ROOM"));
    }

    /// <summary>Its masons have been at its buildings.</summary>
    void GS_GUILD_BUFF_REPAIR_BUILD_NFY(Fb.GS_GUILD_BUFF_REPAIR_BUILD_NFY nfy)
    {
        if (nfy.Result != 0 || nfy.GuildID == 0 || nfy.GuildID != User.Instance.GUILDID) return;
        foreach (var mended in nfy.RepairInfo)
            if (GuildManager.Instance.GetBuildInfoFromFieldObjectID(mended.FieldObjectID) is { } house) house.HP = mended.UpdateHP;
        GuildChanged();
    }

    /// <summary>The taxes and gains of the guild are shared out.</summary>
    void GS_GUILD_FUNDS_DISTRIBUTION_ACK(Fb.GS_GUILD_FUNDS_DISTRIBUTION_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        MyGuild.ClearFunds();
        MyGuild.AddGuildFunds(0, ack.Tax);
        MyGuild.SetGuildHonor(ack.Point);
        if (GuildManager.Instance.GetMemberInfoFromPersonID(User.Instance.UID) is not { } me) return;
        me.m_i64LastFundsReceiveTime = ack.ServerTime;
        me.m_dicLastFunds.Clear();
        foreach (var fund in ack.Funds)
            if (fund.FundAmount > 0) me.m_dicLastFunds[fund.FundKind] = (int)Of(fund.FundKind) + fund.FundAmount;

        var (bread, wood, silver, gold) = (Of(1), Of(2), Of(0) + Of(4), Of(5));
        if (bread + wood + silver + gold > 0)
        {
            User.Instance.assets.Add(bread, wood, silver, gold);
            PublicUIMethod.AddPopUpAlarmMsg(Text("UI_GUILD_DEVIDEND_MONEY_MESSAGE"));
        }
        GuildChanged();

        long Of(int kind) => me.m_dicLastFunds.GetValueOrDefault(kind);
    }

    // ---- buildings

    void GS_GUILD_BUILD_LIST_NFY(Fb.GS_GUILD_BUILD_LIST_NFY nfy)
    {
        if (nfy.GuildBuildInfo.Count == 0) return;   // a server that lists none leaves all as it was
        GuildManager.Instance.GetGuildBuildList().Clear();
        foreach (var build in nfy.GuildBuildInfo) GuildManager.Instance.AddBuildInfo(build);
        GuildChanged();
    }

    void GS_GUILD_BUILD_UPDATE_ACK(Fb.GS_GUILD_BUILD_UPDATE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        if (ack.AssetIndex != -1) GuildManager.Instance.ReSetRequireAsset(ack.GuildID, GuildTerms.ForHouses, ack.BuildKind, ack.FieldObjectID);
        MyGuild.SetRelocationPoint(ack.RelocationPoint);
        MyGuild.SetRelocationTime(ack.RelocationTime);
        var known = MyGuild.GetBuildInfoFromFieldObjectID(ack.FieldObjectID);
        if (IsProgress(known, ack)) PublicSoundMethod.PlayCompleteBuild();
        if (known != null)
        {
            if (NewsOf(known, ack) is { } news) PublicUIMethod.SetPopUpAlarmMsg(news);
            (known.Cell_X, known.Cell_Y) = (ack.CellX, ack.CellY);   // it may have moved
        }
        GuildManager.Instance.AddBuildInfo(new FIELD_GUILD_INFO
        {
            FieldObjectID = ack.FieldObjectID, GuildID = MyGuild.GetGuildID(), Cell_X = ack.CellX, Cell_Y = ack.CellY,
            Kind = ack.BuildKind, Level = ack.Level, HP = ack.Durability, Status = (byte)ack.Status,
        });
        GuildChanged();
    }

    /// <summary>It was placed, has grown or was mended; all else is a loss.</summary>
    static bool IsProgress(FIELD_GUILD_INFO? before, Fb.GS_GUILD_BUILD_UPDATE_ACK now) =>
        now.Status != (int)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_NORELOCATION && (before == null || before.Level < now.Level
            || before.HP < now.Durability || before.Status != now.Status || (before.Cell_X, before.Cell_Y) != (now.CellX, now.CellY));

    /// <summary>A building stands, was mended or is gone; none when only its numbers have changed.</summary>
    static string? NewsOf(FIELD_GUILD_INFO before, Fb.GS_GUILD_BUILD_UPDATE_ACK now)
    {
        const byte Built = (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_BUILDED, Stored = (byte)eGUILDBUILDSTATUS.GUILDBUILDSTATUS_NORELOCATION;
        var name = Text(TableGuildBuildingInfo.Instance.Get(now.BuildKind, now.Level)?.NAME ?? "");
        if (now.Status == Stored) return before.Status == Stored ? null
            : string.Format(Text("UI_GUILD_DEMOLISH_GUILDBUILDING_MESSAGE_2"), now.UserNickName, name);
        if (now.Status != Built || before.Status != Built && before.Level > 0) return null;
        return before.Level == 0 ? string.Format(Text("UI_MESSAGE_COMPLETE_CONSTRUCT"), name)
            : before.Level < now.Level ? string.Format(Text("UI_MESSAGE_COMPLETE_UPGRADE"), name)
            : before.HP < now.Durability ? string.Format(Text("UI_GUILDBUILDING_ENDURANCE_INCREASE_MESSAGE_01"), now.UserNickName, name)
            : null;
    }

    void GS_GUILD_BUILD_DELETE_NFY(Fb.GS_GUILD_BUILD_DELETE_NFY nfy)
    {
        FieldMapManager.Get(FieldType.PVP)?.fManager.DelFieldObjectIntance(nfy.CellX, nfy.CellY);
        GuildManager.Instance.RemoveBuild(nfy.FieldObjectID);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_DEMOLISH_GUILDBUILDING_MESSAGE"));
        GuildChanged();
    }

    void GS_GUILD_DEPOT_RESOURCE_SET_ACK(Fb.GS_GUILD_DEPOT_RESOURCE_SET_ACK ack)
    {
        if (ack.UserID == User.Instance.UID)
        {
            SetStocks(ack.CurUserAsset);
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_STORAGE_GUILDDEPOT_MESSAGE"));
        }
        if (ack.CurDepotAsset is { } depot) GuildManager.Instance.GetDepotAsset(ack.UserID)?.Set(depot);
    }

    /// <summary>Everything that the player had in the cellar is his again.</summary>
    void GS_GUILD_DEPOT_RESOURCE_WITHDRAW_ALL_NFY(Fb.GS_GUILD_DEPOT_RESOURCE_WITHDRAW_ALL_NFY nfy)
    {
        if (nfy.Result != 0) return;
        SetStocks(nfy.AssetCur);
        if (nfy.DepotAssetCur is { } depot) GuildManager.Instance.GetDepotAsset(User.Instance.UID)?.Set(depot);
        PublicUIMethod.AddPopUpAlarmMsg(Text("UI_MESSAGE_GUILDDEPOT_COLLECTION"));
        GuildChanged();
    }

    void GS_GUILD_MEMBER_LASTFUNDS_GET_ACK(Fb.GS_GUILD_MEMBER_LASTFUNDS_GET_ACK ack)
    {
        if (GuildManager.Instance.GetMemberInfoFromPersonID(ack.UserID) is not { } member) return;
        member.m_dicLastFunds.Clear();
        foreach (var fund in ack.Funds)
            if (fund.FundAmount > 0)
                member.m_dicLastFunds[fund.FundKind] = member.m_dicLastFunds.GetValueOrDefault(fund.FundKind) + fund.FundAmount;
        GuildChanged();
    }

    // ---- what members send each other

    void GS_GUILD_RESOURCE_MEMBER_SEND_ACK(Fb.GS_GUILD_RESOURCE_MEMBER_SEND_ACK ack)
    {
        if (ack.Result != 0) return;
        SetStocks(ack.CurAsset);
        Bag.SetItemNum(ItemTrace.GuildSupport, ack.ItemKind, ack.CurItemCnt);
        TellSent(ack.ReceiveUID);
        SendBytes(b => b.GS_GUILD_RESORUCE_MEMBER_LIST_REQ());   // he has less room now
    }

    void GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_ACK(Fb.GS_GUILD_MEMBER_SUPPORT_INFO_UPDATE_ACK ack)
    {
        if (ack.Result != 0) return;
        MyGuild.Works.SetGuildMemberSupportInfo(ack.SupportType, ack.UserID, ack.TargetUserID, ack.AccumSupportValue,
            ack.LastSupportUTCTime);
        if (ack.UserID != User.Instance.UID) return;
        foreach (var spent in ack.NeedItems.Concat(ack.SupportItems))
            Bag.AddItemNum(ItemTrace.GuildSupport, spent.ItemKind, -spent.ItemCount);
        TellSent(ack.TargetUserID);
    }

    static void TellSent(long ally)
    {
        if (MyGuild.GetMemberInfoFromPersonID(ally) is { } member)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_GUILD_SUPPORT_RESOURCE"),
                TableAINameInfo.Instance.Parse(member.m_strCharName)));
    }

    void GS_GUILD_RESOURCE_MEMBER_SEND_NFY(Fb.GS_GUILD_RESOURCE_MEMBER_SEND_NFY nfy)
    {
        if (MyGuild.GetMemberInfoFromPersonID(nfy.SenderUID) is { } member)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("ERROR_GUILD_SEND_RESOURCE"),
                TableAINameInfo.Instance.Parse(member.m_strCharName)));
    }

    // ---- boards

    void GS_GUILD_NOTICE_BOARD_LIST_GET_ACK(Fb.GS_GUILD_NOTICE_BOARD_LIST_GET_ACK ack)
    {
        MyGuild.Board.AddGuildNoticeBoardList(ack);
        GuildChanged();
    }

    void GS_GUILD_NOTICE_BOARD_SET_ACK(Fb.GS_GUILD_NOTICE_BOARD_SET_ACK ack)
    {
        if (ack.Result != 0 || ack.GuildNotice is not { } notice) return;
        MyGuild.Board.AddNoticeBoard(notice);
        MyGuild.Board.SortNoticeList();
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_NOTICE_MESSAGE_REGISTER"));
        GuildChanged();
    }

    void GS_GUILD_NOTICE_BOARD_DEL_ACK(Fb.GS_GUILD_NOTICE_BOARD_DEL_ACK ack)
    {
        if (ack.Result != 0) return;
        MyGuild.Board.DeleteNoticeBoard(ack.NoticeID);
        MyGuild.Board.SortNoticeList();
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_NOTICE_MESSAGE_DELETE"));
        GuildChanged();
    }

    // ---- roll-call

    void GS_GUILD_ATTENDANCETIME_GET_ACK(Fb.GS_GUILD_ATTENDANCETIME_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var entry in ack.GuildMemberAttendanceTime)
            if (MyGuild.GetMemberInfoFromPersonID(entry.UserID) is { } member) member.m_i64AttendanceTime = entry.AttendanceTime;
        GuildChanged();
    }

    void GS_GUILD_MEMBER_ATTENDANCETIME_SET_ACK(Fb.GS_GUILD_MEMBER_ATTENDANCETIME_SET_ACK ack)
    {
        if (ack.Result != 0 || MyGuild.GetMemberInfoFromPersonID(ack.AttendanceUserID) is not { } member) return;
        member.m_i64AttendanceTime = ack.AttendanceTime;
        if (ack.AttendanceUserID == User.Instance.UID) PublicUIMethod.SetPopUpAlarmMsg(Text("GUILD_ATTENDANCE_REWARD_ARLAM"));
        GuildChanged();
    }

    void GS_GUILD_ATTENDANCETIME_REQUEST_ACK(Fb.GS_GUILD_ATTENDANCETIME_REQUEST_ACK ack)
    {
        if (ack.Result != 0) return;
        PublicUIMethod.SetPopUpAlarmMsg(ack.UserID == User.Instance.UID ? Text("MESSAGE_GUILD_ATTENDANCE_REQUEST_COMPLETE")
            : string.Format(Text("MESSAGE_GUILD_ATTENDANCE_REQUEST"), ack.SendUserName));
    }

    void GS_GUILD_LOG_GET_ACK(Fb.GS_GUILD_LOG_GET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        MyGuild.Board.AddGuildLogList(ack);
        if (MyGuild.Board.GetLatestGuildLog() == null) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_LOG_EMPTY"));
        GuildChanged();
    }

    void GS_GUILD_BATTLE_REPORT_ACK(Fb.GS_GUILD_BATTLE_REPORT_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        MyGuild.Battles.AddBattleReport(ack);
        if (ack is { UseUIMenu: true, CurPageNum: 0, BattleReportNum: 0 })
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_PEACE_SITUATION_MESSAGE"));
        GuildChanged();
    }

    void GS_GUILD_BATTLE_REPORT_REFRESH_ACK(Fb.GS_GUILD_BATTLE_REPORT_REFRESH_ACK ack)
    {
        if (ack.BattleReport is not { } report) return;
        if (ack.IsDelete) MyGuild.Battles.DeleteBattleReport(report);
        else MyGuild.Battles.RefreshBattleReport(report);
        GuildChanged();
    }

    /// <summary>The guild has taken a city that it never had before; or a guild has had them all, and rules the sea.</summary>
    void GS_GUILD_CONQUEST_COMPLETE_NFY(Fb.GS_GUILD_CONQUEST_COMPLETE_NFY nfy)
    {
        var isMine = nfy.GuildID == User.Instance.GUILDID;
        if (isMine)
        {
            MyGuild.SetTradeCityConquestInfo(nfy.CityConquestInfo);
            GuildChanged();
        }
        if (nfy.CityConquestInfo != 0) return;
        if (isMine)
        {
            EventDirectionQueueManager.Instance.Add(new ConquestCompleteDirection(nfy.GuildName));
            return;
        }
        var gifts = TableMarentineRewardInfo.Instance.GetListByTarget(TableMarentineRewardInfo.ForAll).Select(row =>
            PublicUIMethod.MakeBuffString(TableBuffElemInfo.Instance.Get((uint)row.rwdItemData.itemKind), row.rwdItemData.itemCnt));
        PopupOccupyCityDlg.Add(Text("UI_MAIL_MARENTINESEA_CONQUEST_SUCCESS_TITLE"),
            $"{string.Format(Text("UI_MARENTINESEA_CONQUEST_SUCCESS_BLESS"), nfy.GuildName)} {string.Join(", ", gifts)}");
    }

    void GS_CONQUEST_COMPLETE_GUILDNAME_NFY(Fb.GS_CONQUEST_COMPLETE_GUILDNAME_NFY nfy)
    {
        User.Instance.recentGuildName.Clear();
        string[] names = [nfy.GuildName1, nfy.GuildName2, nfy.GuildName3];
        User.Instance.recentGuildName.AddRange(names.Where(name => name != "").Distinct());
    }

    // ---- presents

    void GS_GUILD_PRESENT_COUNT_NFY(Fb.GS_GUILD_PRESENT_COUNT_NFY nfy) => PresentsWait(nfy.Count);

    void GS_GUILD_PRESENT_LIST_GET_ACK(Fb.GS_GUILD_PRESENT_LIST_GET_ACK ack)
    {
        GuildPresent.Instance.Clear();
        foreach (var present in ack.PresentItems) GuildPresent.Instance.Add(new(present));
        PresentsWait(ack.PresentItems.Count);
    }

    /// <summary>A member has had luck, and everybody gets something.</summary>
    void GS_GUILD_PRESENT_ALRAM_NFY(Fb.GS_GUILD_PRESENT_ALRAM_NFY nfy)
    {
        PresentsWait(nfy.ReceiveItemCnt);
        if (nfy.SendUserID == User.Instance.UID || GuildManager.Instance.GetMemberInfoFromPersonID(nfy.SendUserID) is not { } giver) return;
        var monster = TableMonsterInfo.Instance.Get(nfy.Param) is { } row ? Text(row.MonsterName) : null;
        var (text, about) = nfy.ActionType switch
        {
            0 => ("UI_GUILD_GET_GIFT_GOLDSHOP_MESSAGE", ""),
            1 => ("UI_GUILD_GET_GIFT_FIRSTATTACK_MESSAGE", PublicUIMethod.GetBuildingLevelString(nfy.Param)),
            2 => ("UI_GUILD_GET_GIFT_FIRSTKILL_MESSAGE", monster),
            5 => ("UI_MONSTER_STAR_MISSION_PERFECTKILL_GUILD_GIFT", monster),
            _ => ("", null),
        };
        if (about != null)
            UserNoticeQueueManager.Instance.Register(new(UserNoticeInfo.NoticeType.Guild_Present,
                string.Format(Text(text), giver.m_strCharName, about)));
    }

    /// <summary>What was in them goes into the bag.</summary>
    void GS_GUILD_PRESENT_OPEN_ACK(Fb.GS_GUILD_PRESENT_OPEN_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var present in ack.OpenItemInfos)
        {
            GuildPresent.Instance.Delete(present.IDX);
            foreach (var thing in GuildPresentItem.ContentOf(present))
                Inventory.Instance.AddItemNum(ItemTrace.AllysPresent, thing.kind, thing.num);
        }
        PresentsWait(Math.Max(0, GuildPresent.Instance.TotalCount - ack.OpenItemInfos.Count));   // others may have come meanwhile
    }

    static void PresentsWait(int count)
    {
        GuildPresent.Instance.TotalCount = count;
        GuildChanged();
        if (UIFormManager.Instance.FindUIForm<GuildGiftDlg2>() is not { Visible: true }) Port?.ShowGuildGiftBox();
    }
}
