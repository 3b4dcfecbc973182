namespace GaleHarbour;

// Requests that belong to no other subject.
public sealed partial class User
{
    public void Send_CS_GS_DAILY_INIT_NFY() => SendBytes(b => b.CS_GS_DAILY_INIT_NFY(Param: 0));
    public void Send_GS_USER_TUTORIAL_SET_REQ_Intro(sbyte value) => Send_GS_USER_TUTORIAL_SET_REQ(value);
    public void Send_GS_USER_TUTORIAL_SET_REQ(sbyte value) =>
        SendBytes(b => b.GS_USER_TUTORIAL_SET_REQ(UserID: UID, IsReadTutoIntro: value));
    public void Send_GS_SEAOFDEATH_GRADE_REQ() => SendBytes<Fb.GS_SEAOFDEATH_GRADE_REQ>();
    /// <summary>Buys another life; each of the two modes has its price.</summary>
    public void SendGS_BATTLEROYAL_CONTINUE_REQ()
    {
        var isSeaOfDeath = GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH);
        if ((isSeaOfDeath ? TableSeaOfDeathConditionInfo.Instance.GetFromServerID(m_ServerID)?._revivalGold
            : TableConstData.Instance.CONST_BATTLEROYAL_CONTINUE_GOLD) is not { } price) return;
        if (Gold < price) PublicUIMethod.WarningEnoughGold();
        else if (isSeaOfDeath) SendBytes(b => b.GS_SEAOFDEATH_CONTINUE_REQ(GoldSub: price));
        else SendBytes(b => b.GS_BATTLEROYAL_CONTINUE_REQ(GoldSub: price));
    }
    public void ShowBattleRoyalRechargeGoldUI() => SendBytes(b => b.GS_SERVERLIST_GET_REQ(IsShowUI: 2));
    public void SendGS_GUILD_WORK_SUPPORT_LIST_REQ(int uiType) => SendBytes(b => b.GS_GUILD_WORK_SUPPORT_LIST_REQ(UIType: (sbyte)uiType));

    public void SendGS_GUILD_WORK_SUPPORT_REQ()
    {
        PublicSoundMethod.PlayClickGuildButtonSound();
        if (GuildManager.Instance.GetSupportWorkCnt(UID) < 1) return;
        SendBytes(b => b.GS_GUILD_WORK_SUPPORT_REQ(AllSupport: 1));
    }

    /// <summary>Whose leaders could visit a player without an alliance.</summary>
    public void Send_GS_GUILD_LIST_REQ()
    {
        if (!HasGuild()) SendBytes(b => b.GS_GUILD_LIST_REQ(CurPageNum: 1, MasterName: "", GuildName: ""));
    }

    public void SendGS_OptionUpdate_Req(bool need_update_agree_time_nightpush, bool need_update_agree_time_adpush) => SendBytes(b =>
    {
        var (options, translated) = (OptionManager.Instance, Language.Instance.AutoTranslationList);
        static sbyte Bit(bool on) => (sbyte)(on ? 1 : 0);
        sbyte[] push = [.. options.PushMessageList.Select(p => Bit(p == OptionToggle.On))];
        return b.GS_OPTION_UPDATE_REQ(LanguageType: Language.Instance.GetLanguageCode(), PushAll: Bit(push.Skip(1).Any(on => on != 0)),
            PushOption: push, TransLanguages: Enumerable.Range(0, translated.Length).Where(i => translated[i]).Sum(i => 1L << i),
            OpenPrivacy: Bit(options.OptionOpenPrivacy == OptionToggle.On), UIFixed: Bit(options.OptionFixedUI == OptionToggle.On),
            VideRecUI: Bit(options.OptionVideoRecUI == OptionToggle.On),
            UpdateAgreeTime: (byte)((need_update_agree_time_nightpush ? 1 : 0) + (need_update_agree_time_adpush ? 2 : 0)));
    });
    public void SendGS_OPTION_GET_REQ() => SendBytes<Fb.GS_OPTION_GET_REQ>();
    /// <summary>Tells which other accounts are linked; the server rewards the first time.</summary>
    public void SendGS_SOCIAL_LOGIN_STATUS_REQ() =>
        SendBytes(b => b.GS_SOCIAL_LOGIN_STATUS_REQ(Facebook: (short)(SocialManager.IsLinked ? 1 : 0)));
    public void SendGS_PLATFORM_INFO_UPDATE_REQ(string platformID) => SendBytes(b => b.GS_PLATFORM_INFO_UPDATE_REQ(PlatformID: platformID));

    public void SendGS_WORK_REWARD_REQ(long workID)
    {
        if (Territory.Instance.Results.GetWorkRewardStandbyByIdx(workID) is { } work)
            PortWork.Of((eCOMMAND_TYPE)work.COMMANDTYPE)?.TakenSound?.Invoke(work.KIND);
        SendBytes(b => b.GS_WORK_REWARD_REQ(IDX: workID));
    }

    public void SendGS_UNIT_DELETE_REQ(int unitKind, int subCount)
    {
        if (!Territory.Instance.GetUnitCount(unitKind, out var count)) return;
        SendBytes(b => b.GS_UNIT_DELETE_REQ(UID: UID, UnitKind: unitKind, UnitCountCur: count, UnitCountSub: subCount));
    }

    public void SendGS_FORGE_DELETE_REQ(int itemKind, int subCount)
    {
        if (Inventory.Instance.GetItem(itemKind) is not { } item) return;
        SendBytes(b => b.GS_FORGE_DELETE_REQ(UID: UID, ItemKind: itemKind, ItemCountCur: (int)item.num, ItemCountSub: subCount));
    }

    /// <summary>Tells the server which skills the player had by its login data, so that it can check them.</summary>
    public void Send_GS_CHECK_SKILL_INFO_REQ() => SendBytes(b =>
    {
        Offset<Fb.SKILL>[] skills = [.. checkSkillList.Select(skill => b.SKILL(UID: UID, SkillKind: skill.Key, SkillLevel: skill.Value))];
        return b.GS_CHECK_SKILL_INFO_REQ(skills, VipLevel: vipInfo.Level);
    });
    public void NewMailCountNoti() => SendBytes<Fb.GS_MAIL_NEW_COUNT_GET_REQ>();

    public int m_TorpedoAttackMaxDistance, m_LastAttackTorpedoKind;
    public readonly int[] empireEvent_ShipKind = new int[EMPIRE_FLEET_EVENT_REWARD_MAX_COUNT];

    public void UnEquipAllEquipment(bool isPresetNumReset)
    {
        Inventory.Instance.UnEquipAllEquipment(isPresetNumReset);
        LORD.ClearSlotItems();
    }

    public void Send_GS_SHIPWRECK_REWARD_GET_REQ()
    {
        if (ShipWreckRewardIndex != 0) Send_GS_SHIPWRECK_EVENT_REWARD_GET_REQ();
    }

    public void Send_GS_SHIPWRECK_EVENT_REWARD_GET_REQ()
    {
        m_sendShipWreckReward = true;
        SendBytes(b => b.GS_SHIPWRECK_REWARD_GET_REQ(UserID: UID, RewardIndex: ShipWreckRewardIndex));
    }

    public void SendGS_TORPEDO_RELEASE_REQ(int torpedoKind, int subTorpedoCount)
    {
        var count = Inventory.Instance.GetItemNum(torpedoKind);
        if (count < subTorpedoCount)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SYSTEM_WRONG_REQUEST"));
            return;
        }
        SendBytes(b => b.GS_TORPEDO_RELEASE_REQ(UID: UID, TorpedoKind: torpedoKind, TorpedoCountBefore: count,
            TorpedoCountSub: subTorpedoCount));
    }
}
