namespace GaleHarbour.Server;

/// <summary>All that a client must know of its player, after a login and after a broken connection.</summary>
public sealed partial class Session
{
    /// <summary>The intro is over; the player starts in the port.</summary>
    const sbyte IntroSeen = 2;

    /// <summary>Skill points travel in groups, one for each of the lord's presets.</summary>
    const int SkillPresets = 4, SkillCategories = 6;

    /// <summary>
    /// Parts of the game that are switched on: gold for presents, paying with packs, changing lords, the nightmare, banners, the orderly goodbye and others.
    /// </summary>
    const long Contents =
        1L << 5 | 1L << 6 | 1L << 8 | 1L << 12 | 1L << 13 | 1L << 14 | 1L << 15 | 1L << 16 | 1L << 17 | 1L << 19 | 1L << 21 | 1L << 23
        | GoldForArms | ChecksBags | AllianceWar;
    const long GoldForArms = 1L << 26, ChecksBags = 1L << 27, AllianceWar = 1L << 31, CrossServerBattle = 1L << 20, SeaOfDeath = 1L << 2;

    /// <summary>What a sign-in begins with; the order counts: troops would go hungry if the stocks came after them.</summary>
    void SendSnapshot()
    {
        CatchUp();
        (AtHome.SawAbroad, _contest) = (_server.IsAbroad, default);
        Send(b => b.GS_TERRITORYINFO_NFY(Bread: Me.Bread, Wood: Me.Wood, Silver: Me.Silver, CellX: (short)Me.IsleX,
            CellY: (short)Me.IsleY));
        Send(b => b.GS_ALL_OBJLIST_NFY(GuildID: MyAlliance?.Id ?? 0, GuildMemberRank: GuildRank, BuildCnt: Me.Buildings.Count,
            BuildInfo: Buildings(b), UnitCnt: (short)Me.Troops.Count,
            UnitInfo: Troops(b), WorkCnt: (short)Me.Works.Count, WorkInfo: Works(b),
            WorkPlunderEquipCnt: (short)MyBooties.Length, WorkPlunderEquipInfo: MyBooties.Select(booty => Booty(b, booty)),
            RoyalSocietyCnt: (short)(Me.Research.Count + Me.Skills.Values.Sum(skills => skills.Count)), SkillInfo: Skills(b), LordCnt: 1, Baggage2NDRewardTime: Me.BaggageAt,
            LordInfo: Lord(b), ForestInfo: Forests(b), BuffCnt: (short)Me.Works.Count(IsEffect), BuffInfo: Effects(b), I64Uid: Me.Uid,
            UserSN: Account.Uid, SzNickName: Me.Name, I16Level: Me.Level, I64Gold: Me.Gold,
            MAsterLevel: _server.ObeysChat ? GameDefine.CMD_MASTERLEVEL : 0,
            HonorPoint: Me.Honour, SrvGameTime: LocalServer.Now,
            SrvUTCTime: LocalServer.Now, GambleData: At<DiceDesk>().Told(b), SlotWorkExpireTime: Me.HiredUntil, IsReadTutoIntro: Me.Intro,
            KillMonsterLevel: (short)Me.BeatenLevel, KillMerchantLevel: (short)Me.BeatenMerchant, TutorialSTatus: Me.Advised,
            ServerID: ServerId, NumOfweek: (sbyte)(Me.DaysCome / DaysOfWeek), NumOfday: (sbyte)(Me.DaysCome % DaysOfWeek), NumOfDate: Me.CameAt,
            NumOfServerDate: Me.CameAt, TDShopRefreshDate: Me.Market.At, TDShopRefreshCount: (short)Me.Market.Refreshes, ServerType: (short)(_server.IsAbroad ? 1 : 0), BattleRoyalSeasonInfo: ContestSeason(b), Story: Tale(b), ClearedStory: Me.TalesDone));
        SendAllElse();

        SendBanners();
        Send(b => b.GS_QUEST_LIST_NFY(Quests(b)));
        Send(b => b.GS_TUTORIAL_GET_NFY(Me.Tutorials.Keys, Me.Tutorials.Values));
        OfferByMail();
        TellOffers();
        Welcome();
        foreach (var work in Me.Results) SendWaiting(work);
    }

    /// <summary>
    /// What a client begins with that was cut off: the port stays on its screen, and lessons go on. Whatever else
    /// it must know belongs to <see cref="SendAllElse"/>.
    /// </summary>
    void SendReconnectData()
    {
        CatchUp();
        _isHome = true;
        if (MyAlliance == null) Send(b => b.GS_GUILD_MEMBER_OUT_ACK(0, TUserID: Me.Uid, CurAsset: Stocks(b)));   // he may have had one
        SendStocks();
        Send(b => b.GS_RECONNECT_DATA_NFY(BuildInfo: Buildings(b), UnitInfo: Troops(b), WorkInfo: Works(b),
            WorkPlunderEquipInfo: MyBooties.Select(booty => Booty(b, booty)), SkillInfo: Skills(b),
            LordInfo: Lord(b), ForestInfo: Forests(b), GambleData: At<DiceDesk>().Told(b), Story: Tale(b), ClearedStory: Me.TalesDone, I16Level: Me.Level,
            I64Gold: Me.Gold, HonorPoint: Me.Honour, SlotWorkExpireTime: Me.HiredUntil,
            KillMonsterLevel: (short)Me.BeatenLevel, KillMerchantLevel: (short)Me.BeatenMerchant, TutorialStatus: Me.Advised, ServerID: ServerId,
            SrvGameTime: LocalServer.Now, SrvUTCTime: LocalServer.Now, WorkRewards: Results(b), Quests: Quests(b),
            NewTutorialKinds: Me.Tutorials.Keys, NewTutorialStatus: Me.Tutorials.Values,
            BattleRoyalSeasonInfo: ContestSeason(b), NumOfweek: (sbyte)(Me.DaysCome / DaysOfWeek), NumOfday: (sbyte)(Me.DaysCome % DaysOfWeek),
            NumOfDate: Me.CameAt, NumOfServerDate: Me.CameAt, Baggage2NDRewardTime: Me.BaggageAt));
        SendAllElse();
    }

    /// <summary>What a client must know besides, whether its player has signed in or a broken connection is there again.</summary>
    void SendAllElse()
    {
        SendFleets();
        SendRaiders();
        SendBarrels();
        SendBag();
        At<MastersDesk>().Tell();
        SendPowers();
        SendSkillPresets();
        SendEquipmentPresets();
        Send(b => b.GS_CONTENT_STATE_FLAG_NFY(Switches));
        SendRounds();
        SendAlmanac();
        _freeTold = 0;   // to be told again
        SendBonusFinds();

        SendAllianceQuests();
        Send(b => b.GS_QUEST_CHALLENGE_LIST_NFY(Me.Feats.Select(feat => b.QUEST_CHALLENGE(feat.Key, feat.Value.Count, feat.Value.Paid))));
        Send(b => b.GS_SHOP_OPEN_TIME_NFY("00:00:00", "23:59:59", WindowFromCastle));
        Send(b => b.GS_USER_INFO_NFY(Me.GuestAt, LastDirectionLevel: Me.CastleSeen > 0 ? Me.CastleSeen : Castle.Level,
            IsGuildChatFilter: Me.HidesAllies));
        Me.CastleSeen = Castle.Level;
        SendCave();
        SendHunger();
        SendMailCount();
        SendHunts();
        SendCatches();
        SendBlasts();
        SendLight();
        SendBossNotes();
        SendBossCount();
        SendHouseNotes();
        SendMyAlliance();
        SendPatron();
        SendCharter();
        SendChats();
        SendWatch();
        SendPresentCount();
    }

    void SendItems() => Send(b => b.GS_USERITEM_NFY(Me.Items.Count, Items(b, Me.Items.Keys)));

    void SendBag()
    {
        SendItems();
        Send(b => b.GS_EQUIPMENT_NFY(Me.Equipment.Select(piece => Equipment(b, piece))));
        SendProposals();
        Send(b => b.GS_EQUIPMENT_REFORGE_BUFF_GET_ACK(Me.Equipment.Where(piece => Failures(piece) > 0).Select(piece => Patience(b, piece))));
        Send(b => b.GS_NEWITEM_LIST_NFY(Me.NewItems));
    }

    Building Castle => CastleOf(Me);
    internal static Building CastleOf(Player lord) => lord.Buildings.First(building => building.Kind == KIND_BUILD_CASTLE);

    IEnumerable<Offset<Fb.BUILD>> Buildings(FlatBufferBuilder b) =>
        Me.Buildings.Select(x => b.BUILD(x.Id, x.Plate, x.Kind, x.Level, x.SubLevel, (sbyte)x.Status,
            ProductionStartTime: x.ProductionStart, Acceleratestart: x.MendedAt, Durability: x.Durability));

    IEnumerable<Offset<Fb.UNIT>> Troops(FlatBufferBuilder b) => Me.Troops.Select(x => b.UNIT(x.Key, x.Value));

    IEnumerable<Offset<Fb.WORK>> Works(FlatBufferBuilder b) =>
        Me.Works.Select(x => b.WORK(x.Id, Me.Uid, x.Target, KIND: x.Kind, COUNT: x.Count, COMMANDTYPE: (sbyte)x.Type, STARTTIME: x.Start,
            COMPLETETIME: x.End, VALUE0: x.Level, VALUE1: x.Slot, AccTime: x.Gained));

    IEnumerable<Offset<Fb.SKILL>> Skills(FlatBufferBuilder b) => [.. Me.Research.Select(x => b.SKILL(Me.Uid, x.Key, (short)x.Value)),
        .. Me.Skills.SelectMany(preset => preset.Value.Select(skill => b.SKILL(Me.Uid, skill.Key, skill.Value, preset.Key)))];

    IEnumerable<Offset<Fb.WORK_REWARD_STANDBY>> Results(FlatBufferBuilder b) => Me.Results.Select(x =>
        b.WORK_REWARD_STANDBY(x.Id, x.Target, WorkType: (short)x.Type, WorkKind: x.Kind, WorkCount: x.Count));

    IEnumerable<Offset<Fb.FOREST>> Forests(FlatBufferBuilder b) => TableForestInfo.Instance.Keys.Cast<int>().Select(id =>
        b.FOREST(id, Standing(id)));

    sbyte Standing(int forest) => (sbyte)(Me.Cleared.Contains(forest) ? 0 : 1);

    IEnumerable<Offset<Fb.QUEST>> Quests(FlatBufferBuilder b) => [
        .. Me.QuestsDone.Select(kind => b.QUEST(kind, true)), .. Me.Quests.Select(open => b.QUEST(open.Key, TotalValue0: open.Value))];

    IEnumerable<Offset<Fb.LORD>> Lord(FlatBufferBuilder b)
    {
        Rest();
        return [b.LORD(Me.Uid, Me.Level, Me.Exp, Me.Stamina, Me.Portrait, Me.Name,
            Enumerable.Range(0, SkillPresets).SelectMany(preset => Unspent((byte)preset)), BattlePower(b), SackPoint: Sack,
                SkillPresetNum: Me.SkillPreset)];
    }
}
