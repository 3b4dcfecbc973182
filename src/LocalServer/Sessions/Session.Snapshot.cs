namespace GaleHarbour.Server;

/// <summary>All that a client must know of its player, after a login and after a broken connection.</summary>
public sealed partial class Session
{
    /// <summary>Parts of the game that are always switched on.</summary>
    internal static readonly long Contents = On(CONTENT_SHIP_EXP_LEVELUP, CONTENT_MATE_GIFT_GOLD, CONTENT_TROPHY_EFFECT,
        CONTENT_BARRACK_TIER_UP, CONTENT_NEW_SECRET_MISSION_REWARD, CONTENT_MAINTAIN_UPGRADE_UI, CONTENT_EVENT_ITEM_DROP, CONTENT_GM_BANNER,
        CONTENT_NEW_SECRET_RANKING, CONTENT_LORD_CHANGE_LOCK, CONTENT_TOWEROFCHALLENGE_NIGHTMARE, CONTENT_SHIP_MATE_STAT,
        CONTENT_ASSET_ITEM_AUTO_USE, CONTENT_EXCHANGE_ITEM_TO_GOLD, CONTENT_ITEM_RELOAD, CONTENT_GUILD_MERIDIA_BATTLE_FIELD);

    static long On(params ReadOnlySpan<int> switches)
    {
        var on = 0L;
        foreach (var each in switches) on |= 1L << each;
        return on;
    }

    const int HighestLord = 60;
    /// <summary>The fields that the Royal Society studies, in the order of their pages.</summary>
    static readonly int[] Sciences = [5, 1, 20, 3, 30, 40, 50];

    /// <summary>Parts of the game that are switched on for this player.</summary>
    internal long Switches =>
        Contents | (!Contest.IsFor(AtHome) ? 0 : Contest.IsGraded ? On(CONTENT_BATTLE_ROYAL, CONTENT_SEAOFDEATH) : On(CONTENT_BATTLE_ROYAL));

    /// <summary>What a sign-in begins with; the order counts: troops would go hungry if the stocks came after them.</summary>
    void SendSnapshot()
    {
        CatchUp();
        SendPageKey();
        (AtHome.SawAbroad, At<ContestDesk>().ContestTold) = (_server.IsAbroad, default);
        Send(b => b.GS_TERRITORYINFO_NFY(Bread: Me.Bread, Wood: Me.Wood, Silver: Me.Silver, CellX: (short)Me.IsleX,
            CellY: (short)Me.IsleY));
        Send(b => b.GS_ALL_OBJLIST_NFY(GuildID: MyAlliance?.Id ?? 0, GuildMemberRank: GuildRank, BuildCnt: Me.Buildings.Count,
            BuildInfo: Buildings(b), UnitCnt: (short)Me.Troops.Count, UnitInfo: Troops(b), WorkCnt: (short)Me.Works.Count,
            WorkInfo: Works(b), WorkPlunderEquipCnt: (short)At<BootyDesk>().MyBooties.Length,
            WorkPlunderEquipInfo: At<BootyDesk>().MyBooties.Select(booty => At<BootyDesk>().Booty(b, booty)),
            RoyalSocietyCnt: (short)(Me.Research.Count + Me.Findings.Count + Me.Skills.Values.Sum(skills => skills.Count)),
            SkillInfo: Skills(b), LordCnt: 1,
            Baggage2NDRewardTime: Me.BaggageAt, LordInfo: Lord(b), ForestInfo: Forests(b),
            BuffCnt: (short)Me.Works.Count(work => work.IsEffect), BuffInfo: At<EffectsDesk>().Effects(b), I64Uid: Me.Uid,
            UserSN: At<AccountDesk>().Account.Uid, SzNickName: Me.Name, I16Level: Me.Level, I64Gold: Me.Gold,
            MAsterLevel: _server.ObeysChat ? GameDefine.CMD_MASTERLEVEL : 0, HonorPoint: Me.Honour, SrvGameTime: LocalServer.Now,
            SrvUTCTime: LocalServer.Now, GambleData: At<DiceDesk>().Told(b), SlotWorkExpireTime: Me.HiredUntil, IsReadTutoIntro: Me.Intro,
            KillMonsterLevel: (short)Me.BeatenLevel, KillMerchantLevel: (short)Me.BeatenMerchant, TutorialSTatus: Me.Advised,
            ServerID: _server.Id, NumOfweek: (sbyte)(Me.DaysCome / GiftsDesk.DaysOfWeek),
            NumOfday: (sbyte)(Me.DaysCome % GiftsDesk.DaysOfWeek), NumOfDate: Me.CameAt, NumOfServerDate: Me.CameAt,
            TDShopRefreshDate: Me.Market.At, TDShopRefreshCount: (short)Me.Market.Refreshes, ServerType: (short)(_server.IsAbroad ? 1 : 0),
            BattleRoyalSeasonInfo: At<ContestDesk>().ContestSeason(b), Story: At<TalesDesk>().Tale(b), ClearedStory: Me.TalesDone));
        SendAllElse();

        At<NewsDesk>().SendBanners();
        Send(b => b.GS_QUEST_LIST_NFY(Quests(b)));
        Send(b => b.GS_TUTORIAL_GET_NFY(Me.Tutorials.Keys, Me.Tutorials.Values));
        At<GiftsDesk>().Welcome();
        foreach (var work in Me.Results) At<WorksDesk>().SendWaiting(work);
    }

    /// <summary>
    /// What a client begins with that was cut off: the port stays on its screen, and lessons go on. Whatever else
    /// it must know belongs to <see cref="SendAllElse"/>.
    /// </summary>
    void SendReconnectData()
    {
        CatchUp();
        SendPageKey();
        At<WarDesk>().IsHome = true;
        if (MyAlliance == null) Send(b => b.GS_GUILD_MEMBER_OUT_ACK(0, TUserID: Me.Uid, CurAsset: Stocks(b)));   // he may have had one
        SendStocks();
        Send(b => b.GS_RECONNECT_DATA_NFY(BuildInfo: Buildings(b), UnitInfo: Troops(b), WorkInfo: Works(b),
            WorkPlunderEquipInfo: At<BootyDesk>().MyBooties.Select(booty => At<BootyDesk>().Booty(b, booty)), SkillInfo: Skills(b),
            LordInfo: Lord(b), ForestInfo: Forests(b), GambleData: At<DiceDesk>().Told(b), Story: At<TalesDesk>().Tale(b),
            ClearedStory: Me.TalesDone, I16Level: Me.Level, I64Gold: Me.Gold, HonorPoint: Me.Honour, SlotWorkExpireTime: Me.HiredUntil,
            KillMonsterLevel: (short)Me.BeatenLevel, KillMerchantLevel: (short)Me.BeatenMerchant, TutorialStatus: Me.Advised,
            ServerID: _server.Id, SrvGameTime: LocalServer.Now, SrvUTCTime: LocalServer.Now, WorkRewards: Results(b), Quests: Quests(b),
            NewTutorialKinds: Me.Tutorials.Keys, NewTutorialStatus: Me.Tutorials.Values,
            NumOfweek: (sbyte)(Me.DaysCome / GiftsDesk.DaysOfWeek),
            NumOfday: (sbyte)(Me.DaysCome % GiftsDesk.DaysOfWeek), NumOfDate: Me.CameAt, NumOfServerDate: Me.CameAt,
            Baggage2NDRewardTime: Me.BaggageAt));
        if (!_server.IsAbroad) At<WarDesk>().SendWar();
        SendAllElse();
    }

    /// <summary>This server is the publisher's, too: its pages ask for it.</summary>
    internal void SendPageKey() => Send(b => b.GS_KESTRO_USERKEY_NFY(_server.Accounts.PageKeyOf(Me)));

    /// <summary>What a client must know besides, whether its player has signed in or a broken connection is there again.</summary>
    void SendAllElse()
    {
        At<FleetsDesk>().SendFleets();
        At<RaidersDesk>().SendRaiders();
        At<TideDesk>().SendBarrels();
        SendBag();
        At<MastersDesk>().Tell();
        At<TreasuresDesk>().SendPowers();
        At<LordDesk>().SendSkillPresets();
        At<EquipmentDesk>().SendEquipmentPresets();
        Send(b => b.GS_CONTENT_STATE_FLAG_NFY(Switches));
        Send(b => b.GS_CONTENTS_LIMIT_NFY(1, GuildTerms.HighestCastle, HighestLord, Sciences));
        SendRounds();
        At<NewsDesk>().SendAlmanac();
        At<ShopDesk>().FreeTold = 0;   // to be told again
        At<FightsDesk>().SendBonusFinds();

        At<AllianceQuestsDesk>().SendAllianceQuests();
        Send(b => b.GS_QUEST_CHALLENGE_LIST_NFY(Me.Feats.Select(feat => b.QUEST_CHALLENGE(feat.Key, feat.Value.Count, feat.Value.Paid))));
        Send(b => b.GS_SHOP_OPEN_TIME_NFY("00:00:00", "23:59:59", ShopDesk.WindowFromCastle));
        Send(b => b.GS_USER_INFO_NFY(Me.GuestAt, LastDirectionLevel: Me.CastleSeen > 0 ? Me.CastleSeen : Me.Castle.Level,
            IsGuildChatFilter: Me.HidesAllies));
        At<CaveDesk>().SendCave();
        At<TroopsDesk>().SendHunger();
        At<MailDesk>().OfferByMail();
        At<MailDesk>().SendMailCount();
        At<MailDesk>().TellOffers();
        At<NotesDesk>().SendHunts();
        if (Me.NeedsAdvice) At<NotesDesk>().OfferAdvice();
        At<NotesDesk>().SendCatches();
        At<TorpedoesDesk>().SendBlasts();
        At<SeaDesk>().SendLight();
        At<BossesDesk>().SendBossNotes();
        At<BossesDesk>().SendBossCount();
        At<AllianceHousesDesk>().SendHouseNotes();
        At<AllianceDesk>().SendMyAlliance();
        At<PatronsDesk>().SendPatron();
        At<CharterDesk>().SendCharter();
        At<ChatDesk>().SendChats();
        At<WatchDesk>().SendWatch();
        At<PresentsDesk>().SendPresentCount();
    }

    internal void SendBag()
    {
        SendItems();
        Send(b => b.GS_EQUIPMENT_NFY(Me.Equipment.Select(piece => EquipmentDesk.Equipment(b, piece))));
        At<EquipmentDesk>().SendProposals();
        Send(b => b.GS_EQUIPMENT_REFORGE_BUFF_GET_ACK(Me.Equipment.Where(piece => At<EquipmentDesk>().Failures(piece) > 0)
            .Select(piece => At<EquipmentDesk>().Patience(b, piece))));
        Send(b => b.GS_NEWITEM_LIST_NFY(Me.NewItems));
    }

    IEnumerable<Offset<Fb.BUILD>> Buildings(FlatBufferBuilder b) =>
        Me.Buildings.Select(x => b.BUILD(x.Id, x.Plate, BuildKind: x.Kind, Level: x.Level, SubLevel: x.SubLevel, Status: (sbyte)x.Status,
            ProductionStartTime: x.ProductionStart, Acceleratestart: x.MendedAt, Durability: x.Durability));

    internal IEnumerable<Offset<Fb.UNIT>> Troops(FlatBufferBuilder b) => Me.Troops.Select(x => b.UNIT(x.Key, x.Value));

    IEnumerable<Offset<Fb.WORK>> Works(FlatBufferBuilder b) =>
        Me.Works.Select(x => b.WORK(x.Id, Me.Uid, TARGETIDX: x.Target, KIND: x.Kind, COUNT: x.Count, COMMANDTYPE: (sbyte)x.Type,
            STARTTIME: x.Start, COMPLETETIME: x.End, VALUE0: x.Told.Value1, VALUE1: x.Told.Value2,
            ISSUPPORT: (sbyte)(x.Helpers == null ? 0 : 1), AccTime: x.Gained));

    IEnumerable<Offset<Fb.SKILL>> Skills(FlatBufferBuilder b) => [.. Me.Research.Select(x => b.SKILL(Me.Uid, x.Key, (short)x.Value)),
        .. Me.Findings.Select(x => b.SKILL(Me.Uid, x.Key, x.Value)),
        .. Me.Skills.SelectMany(preset => preset.Value.Select(skill => b.SKILL(Me.Uid, skill.Key, skill.Value, preset.Key)))];

    IEnumerable<Offset<Fb.WORK_REWARD_STANDBY>> Results(FlatBufferBuilder b) => Me.Results.Select(x =>
        b.WORK_REWARD_STANDBY(x.Id, x.Target, WorkType: (short)x.Type, WorkKind: x.Kind, WorkCount: x.Count));

    IEnumerable<Offset<Fb.FOREST>> Forests(FlatBufferBuilder b) => TableForestInfo.Instance.Keys.Cast<int>().Select(id =>
        b.FOREST(id, Standing(id)));

    internal sbyte Standing(int forest) => (sbyte)(Me.Cleared.Contains(forest) ? 0 : 1);

    IEnumerable<Offset<Fb.QUEST>> Quests(FlatBufferBuilder b) => [
        .. Me.QuestsDone.Select(kind => b.QUEST(kind, true)), .. Me.Quests.Select(open => b.QUEST(open.Key, TotalValue0: open.Value))];

    IEnumerable<Offset<Fb.LORD>> Lord(FlatBufferBuilder b)
    {
        At<LordDesk>().Rest();
        return [b.LORD(Me.Uid, Me.Level, Exp: Me.Exp, Stamina: Me.Stamina, ImageID: Me.Portrait, Name: Me.Name,
            SkillPoint: Enumerable.Range(0, LordDesk.SkillPresets).SelectMany(preset => At<LordDesk>().Unspent((byte)preset)),
            BattlePower: At<StrengthDesk>().BattlePower(b), SackPoint: At<AttacksDesk>().Sack, SkillPresetNum: Me.SkillPreset)];
    }

    /// <summary>He is here, and his computer awake. What has happened is else told by letter, and terms wait until he is back.</summary>
    internal bool Hears => IsOpen && !_mute;

    /// <summary>The player is there from now on; what comes next tells the client all at once.</summary>
    void CatchUp()
    {
        _mute = true;
        At<TideDesk>().MakeRoomForFinds();
        At<QuestsDesk>().UpdateQuests();
        _mute = false;
        _inPort = true;
        At<ShipsDesk>().ShowWrecks();
        At<BootyDesk>().ShowStolen();
        At<CaveDesk>().ShowHidden();
        At<SecretOrdersDesk>().BeginRoyal();
        At<TutorialDesk>().OfferPresents();
        if (_server.CannotSave) Push(TellUnsaved);
        if (_server is { HasLostAll: true, HasToldLoss: false }) Push(TellLost);
    }
}
