namespace GaleHarbour;

// What a login brings, and what is forgotten before the next one. These handlers run before the receiver's own, which rely on them.
public sealed partial class User
{
    const string AutoTranslate = "IsAutoTranslateChat";
    const int SkillKinds = 6;

    static readonly eBUFF_CONTENTS_TYPE[] _ownBuffs =
    [
        eBUFF_CONTENTS_TYPE.BUFF_EQUIPMENT_GROWING, eBUFF_CONTENTS_TYPE.BUFF_LORD_SKILL_PASSIVE, eBUFF_CONTENTS_TYPE.BUFF_DEBUFF_BREAD,
        eBUFF_CONTENTS_TYPE.BUFF_TREASURE, eBUFF_CONTENTS_TYPE.BUFF_TREASURE_SKILL_ACTIVE,
        eBUFF_CONTENTS_TYPE.BUFF_BUILDING, eBUFF_CONTENTS_TYPE.BUFF_MARENTINE_CONQUEST, eBUFF_CONTENTS_TYPE.BUFF_BATTLEROYAL_WINNERSERVER,
    ];

    User()
    {
        NrReceiveGame.Instance.AttachProcessReceiver(this, -10);
        buffController.afftectedTable.Changed += Ships.RefreshShipStat;
    }

    void GS_LOGIN_ACK(Fb.GS_LOGIN_ACK ack)
    {
        if (ack.I32Result != 0 || PublicMethod.IsLoginBlock(ack.BlockMode)) return;
        UID = ack.I64Uid;
        Init();
        GUILDID = ack.GuildID;
        BlockMode = ack.BlockMode;
        UnblockDate = ack.UnblockDate;
        PackageShop.Clear();
    }

    /// <summary>An empty player, whose buffs can be filled.</summary>
    public bool Init()
    {
        Level = 0;
        Exp = 0;
        CharName = "";
        VipExp = 0;
        IsAssaulting = false;
        assets.Reset(eAsset.Gold, 0);
        CAutoRelogin.Instance.UseFullLoading = true;
        Territory.Instance.AllClear();
        buffController.SetOwner(UID, buffController.ownerType);
        _field_Pos_X = 0;
        _field_Pos_Y = 0;
        Story.m_story_ID = 0;
        Story.m_story_Pos_X = 0;
        Story.m_story_Pos_Y = 0;
        Ships.RemoveShip(-1);
        Navigators._dicMateInfo.Clear();   // another lord has navigators of his own
        Inventory.Instance.Init(buffController);
        endlessSkillTree.Initialize(buffController);
        vipInfo.Initialize(buffController);
        subscriber.Initialize(buffController);
        foreach (var content in _ownBuffs)
        {
            buffController.CreateTable((int)content);
            buffController.AttachToAffectedTable((int)content);
        }
        (ShipWreckRewardIndex, Trade.FirstOccupationOpenTime) = (0, -1);
        recentGuildName.Clear();
        Marches.ClearWatchInfos();
        return true;
    }

    void GS_TERRITORYINFO_NFY(Fb.GS_TERRITORYINFO_NFY nfy)
    {
        assets.Reset(nfy.Bread, nfy.Wood, nfy.Silver);
        Score = nfy.Score;
        GuardTime = nfy.GuardTime > 0 ? nfy.GuardTime + ServerClock.Utc : nfy.GuardTime;
        (_field_Pos_X, _field_Pos_Y) = (nfy.CellX, nfy.CellY);
    }

    void GS_ALL_OBJLIST_NFY(Fb.GS_ALL_OBJLIST_NFY nfy)
    {
        AllClear();
        UID = nfy.I64Uid;
        UserSN = nfy.UserSN;
        GUILDID = nfy.GuildID;
        GuildMemberRank = nfy.GuildMemberRank;
        CharName = nfy.SzNickName;
        Level = nfy.I16Level;
        Exp = nfy.I32Exp;
        MasterLevel = nfy.MAsterLevel;
        assets.Reset(eAsset.Honor, nfy.HonorPoint);
        assets.Reset(eAsset.Gold, nfy.I64Gold);
        Fame = nfy.Fame;
        KillMonsterLevel = nfy.KillMonsterLevel;
        KillMerchantLevel = nfy.KillMerchantLevel;
        TutorialStatus = nfy.TutorialSTatus;
        if (nfy.LordInfo.Count > 0) SetLordInfo(nfy.LordInfo[0]);
        if (nfy.GambleData is { } gamble) GambleData.Set(gamble);
        Territory.Instance.Init();
        Territory.Instance.Workers.SetWorkSlotExpireTime(nfy.SlotWorkExpireTime);
        (isReadTuto_Intro, battleRewardStart) = ((IntroStatus)(nfy.IsReadTutoIntro % 10), nfy.BattleReward);
        DailyBonus.SetDailyBonus(nfy.NumOfweek, nfy.NumOfday, nfy.NumOfDate, nfy.NumOfServerDate);
        if (TableDailyBonusInfo.Instance.Get(Territory.Instance.GetCastleLevel(), DailyBonus.m_i32NumberOfWeeks + 1) == null)
            NDebug.LogError($"There is no daily bonus for week {DailyBonus.m_i32NumberOfWeeks + 1}");
        Story.SetStory(nfy.Story, nfy.ClearedStory);
        lightHouse_RewardBoxCount = 0;
        lightHouse_RewardTime = 0;
        Baggage_2ND_RewardTime = nfy.Baggage2NDRewardTime;
        m_ServerType = nfy.ServerType;
        m_ServerID = nfy.ServerID;
        m_FirstEnterServer = true;
        SetSeason(nfy.BattleRoyalSeasonInfo);
        if (PublicMethod.IsNormalServer())
        {
            PublicMethod.sendGetBattleDeck();
            SendBytes<Fb.GS_GUILD_BATTLEGROUND_GET_INFO_REQ>();
        }
    }

    public void SetSeason(Fb.BATTLEROYAL_SEASON_INFO? season)
    {
        if (season != null) SetSeason(season.Season, season.StartTime, season.CompleteTime, season.ServerID, season.CurrentState);
    }

    /// <summary>Both forms of the battle between servers share it.</summary>
    public void SetSeason(int season, long start, long complete, int server, int state)
    {
        const int Grace = 5;   // the server counts the last points
        var known = m_SeaOfDeathSeasonInfo;
        known.Season = season;
        known.StartTime = start;
        known.CompleteTime = complete + Grace;
        known.ServerID = server;
        known.CurrentState = state;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BattleRoyalUpdated, 0);
    }

    public void SetLordInfo(Fb.LORD lord)
    {
        LORD.SetLevel(lord.Level);
        LORD.SetExp(lord.Exp);
        LORD.SetStamina(lord.Stamina);
        LORD.SetSack(lord.SackPoint);
        LORD.SetImage(lord.ImageID);
        LORD.SetName(lord.Name);
        for (var i = 0; i < lord.SkillPoint.Count / SkillKinds * SkillKinds; i++)
            LORD.SetSkillPoint(i / SkillKinds, i % SkillKinds, lord.SkillPoint[i]);   // presets beyond the last are refused
        if (lord.BattlePower is { } power)
            LORD.SetAllBattlePower(power.BattlePower, power.ShipPower, power.StrikingPower, power.HousePower, power.LordPower,
                power.MakingPower, power.ReserchEPower);
    }

    /// <summary>Forgets the player, before a snapshot and when the game goes back to the login.</summary>
    public void AllClear()
    {
        _isAutoTranslateChat = Prefs.GetInt(AutoTranslate, 1) == 1;
        GuildManager.Instance.Clear();
        foreach (var tree in lordSkillTree) tree.Clear();
        rsSkillTree.Clear();
        endlessSkillTree.Clear();
        ActiveSkillManager.Instance.Clear();
        checkSkillList.Clear();
        Limits.ClearLimitCounts();
        Bookmarks.Clear();
        (NoticeTime, Ships.enableGS_SHIP_CREW_REWARD_GET_REQ) = (0, true);
        (ShopSpecialPackageCount, ShopPointPackageCount) = (0, 0);
        PackageShop.Leave();
        (IsShopPointNotice, IsShopSpecialPackageIcon) = (false, false);
        (MonsterJackpotCount, MonsterJackpotRecordTime) = (0, 0);
        mailBox.Clear();
        ProtectionLogs.Clear();
        foreach (var category in Enum.GetValues<eCHAT_CATEGORY>()) ChatManager.Instance.Clear(category);
        ChatRoomManager.Instance.Clear();
        DPoint.Release();
        m_returnAccount = false;
        m_sleepAccount = false;
        m_sleepExpireDate = 0;
        MasterContainer.Clear();
        SupportedMasters.Clear();
        Presets.MaxEquipPresetCount = 0;
        Presets.m_CurEquipPresetNum = 0;
        Presets.MaxSkillPresetCount = 0;
        Presets.m_CurSkillPresetNum = 0;
        Presets.m_nSkillPresetCoolTime = 0;
        recentGuildName.Clear();
        BattleUserStatus = eBATTLE_ROYAL_CHAR_STATUS.eBATTLE_ROYAL_CHAR_NONE;
        Navigators.VaildShipMateAnimation = false;
        Navigators.LastNormalMateOUT = 0;
        Tower.TowerOfChallengeIsleID = 0;
        IsAssaulting = false;
        (ShopInfoTryCount, IsMonthNoticeLogin) = (0, false);
        SpecialStoreInfo.IsShown = false;
        GameMain.Instance?.StopUpdateSpecailShopIcon();
        Territory.Instance.AllClear();
        Territory.Instance.ClearTerritoryShip();
        m_Effectbuttontext = "";
        NeedsNoviceGuide = false;
        Events.ClearAll_CombineEvent();
        UserDataMgr.Instance.Clear();
    }

    /// <summary>What belongs to the stage that was left.</summary>
    public void SimpleClear()
    {
        (IsPrevStoryStage, IsPrevReplayStage) = (false, false);
        Ships.AllRemove();
        Cave_.Clear();
    }
}
