namespace GaleHarbour.Server;

/// <summary>All that a client must know of its player, after a login and after a broken connection.</summary>
public sealed partial class Session
{
    /// <summary>The intro is over; the player starts in the port.</summary>
    const sbyte IntroSeen = 2;

    /// <summary>Skill points travel in groups, one for each of the lord's presets.</summary>
    const int SkillPresets = 4, SkillCategories = 6;

    /// <summary>Parts of the game that are switched on: paying with packs, changing lords, banners, the orderly goodbye and others.</summary>
    const long Contents = 1L << 8 | 1L << 13 | 1L << 15 | 1L << 17 | 1L << 23 | GoldForArms;
    const long GoldForArms = 1L << 26;

    /// <summary>The order counts: troops would go hungry if the stocks came after them.</summary>
    void SendSnapshot()
    {
        CatchUp();
        Send(b => Fb.GS_TERRITORYINFO_NFY.CreateGS_TERRITORYINFO_NFY(b, Bread: Me.Bread, Wood: Me.Wood, Silver: Me.Silver, CellX: (short)Me.IsleX, CellY: (short)Me.IsleY));
        Send(b => Fb.GS_ALL_OBJLIST_NFY.CreateGS_ALL_OBJLIST_NFY(b,
            BuildCnt: Me.Buildings.Count, BuildInfo: Buildings(b), UnitCnt: (short)Me.Troops.Count, UnitInfo: Troops(b), WorkCnt: (short)Me.Works.Count, WorkInfo: Works(b), RoyalSocietyCnt: (short)(Me.Research.Count + Me.Skills.Values.Sum(skills => skills.Count)), SkillInfo: Skills(b),
            LordCnt: 1, LordInfo: Lord(b), ForestInfo: Forests(b), BuffCnt: (short)Me.Works.Count(IsEffect), BuffInfo: Effects(b), I64Uid: Me.Uid, UserSN: Account.Uid, SzNickName: Text(b, Me.Name), I16Level: Me.Level, I64Gold: Me.Gold,
            SrvGameTime: LocalServer.Now, SrvUTCTime: LocalServer.Now, GambleData: Fb.GAMBLE_DATA.CreateGAMBLE_DATA(b), SlotWorkExpireTime: Me.HiredUntil,
            IsReadTutoIntro: Me.Intro, KillMonsterLevel: (short)Me.BeatenLevel, KillMerchantLevel: (short)Me.BeatenMerchant, ServerID: ServerId, NumOfweek: (sbyte)(Me.DaysCome / DaysOfWeek), NumOfday: (sbyte)(Me.DaysCome % DaysOfWeek), NumOfDate: Me.CameAt, NumOfServerDate: Me.CameAt, BattleRoyalSeasonInfo: Fb.BATTLEROYAL_SEASON_INFO.CreateBATTLEROYAL_SEASON_INFO(b)));

        SendFleets();
        SendRaiders();
        SendBarrels();
        SendBag();
        Send(b => Fb.GS_MASTER_LIST_GET_ACK.CreateGS_MASTER_LIST_GET_ACK(b));
        SendPowers();
        Send(b => Fb.GS_LORD_SKILL_PRESET_INFO_GET_NFY.CreateGS_LORD_SKILL_PRESET_INFO_GET_NFY(b, MaxPresetCount: SkillPresets - 1, CurPresetNum: Me.SkillPreset));
        Send(b => Fb.GS_USER_EQUIPPRESET_INFO_GET_NFY.CreateGS_USER_EQUIPPRESET_INFO_GET_NFY(b, MaxPresetCount: EquipmentPresets, CurPresetNum: Me.EquipmentPreset));
        Send(b => Fb.GS_CONTENT_STATE_FLAG_NFY.CreateGS_CONTENT_STATE_FLAG_NFY(b, Contents));
        SendEvents();

        Send(b => Fb.GS_QUEST_LIST_NFY.CreateGS_QUEST_LIST_NFY(b, Quests(b)));
        SendDaily();
        Send(b => Fb.GS_QUEST_CHALLENGE_LIST_NFY.CreateGS_QUEST_CHALLENGE_LIST_NFY(b, Fb.GS_QUEST_CHALLENGE_LIST_NFY.CreateQuestsVector(b,
            [.. Me.Feats.Select(feat => Fb.QUEST_CHALLENGE.CreateQUEST_CHALLENGE(b, feat.Key, feat.Value.Count, feat.Value.Paid))])));
        Send(b => Fb.GS_SHOP_OPEN_TIME_NFY.CreateGS_SHOP_OPEN_TIME_NFY(b, Text(b, "00:00:00"), Text(b, "00:00:00"), 999));   // no shop opens by itself
        Send(b => Fb.GS_TUTORIAL_GET_NFY.CreateGS_TUTORIAL_GET_NFY(b, Fb.GS_TUTORIAL_GET_NFY.CreateKindsVector(b, [.. Me.Tutorials.Keys]), Fb.GS_TUTORIAL_GET_NFY.CreateStatusVector(b, [.. Me.Tutorials.Values])));
        Send(b => Fb.GS_USER_INFO_NFY.CreateGS_USER_INFO_NFY(b, LastDirectionLevel: Castle.Level));
        SendCave();
        SendMailCount();
        foreach (var work in Me.Results) SendWaiting(work);
    }

    void SendBag()
    {
        Send(b => Fb.GS_USERITEM_NFY.CreateGS_USERITEM_NFY(b, Me.Items.Count, Fb.GS_USERITEM_NFY.CreateItemInfoVector(b, Items(b, Me.Items.Keys))));
        Send(b => Fb.GS_EQUIPMENT_NFY.CreateGS_EQUIPMENT_NFY(b, Fb.GS_EQUIPMENT_NFY.CreateInfosVector(b, [.. Me.Equipment.Select(piece => Equipment(b, piece))])));
        Send(b => Fb.GS_NEWITEM_LIST_NFY.CreateGS_NEWITEM_LIST_NFY(b, Fb.GS_NEWITEM_LIST_NFY.CreateItemKindVector(b, [.. Me.NewItems])));
    }

    /// <summary>The client keeps its stocks and troops over a broken connection, so what changed meanwhile is sent again.</summary>
    void SendReconnectData()
    {
        CatchUp();
        Send(b => Fb.GS_RECONNECT_DATA_NFY.CreateGS_RECONNECT_DATA_NFY(b,
            BuildInfo: Buildings(b), UnitInfo: Troops(b), WorkInfo: Works(b), SkillInfo: Skills(b), LordInfo: Lord(b), ForestInfo: Forests(b), I16Level: Me.Level, I64Gold: Me.Gold, SlotWorkExpireTime: Me.HiredUntil,
            KillMonsterLevel: (short)Me.BeatenLevel, KillMerchantLevel: (short)Me.BeatenMerchant, ServerID: ServerId, SrvGameTime: LocalServer.Now, SrvUTCTime: LocalServer.Now, WorkRewards: Results(b), Quests: Quests(b),
            NewTutorialKinds: Fb.GS_RECONNECT_DATA_NFY.CreateNewTutorialKindsVector(b, [.. Me.Tutorials.Keys]), NewTutorialStatus: Fb.GS_RECONNECT_DATA_NFY.CreateNewTutorialStatusVector(b, [.. Me.Tutorials.Values]), BattleRoyalSeasonInfo: Fb.BATTLEROYAL_SEASON_INFO.CreateBATTLEROYAL_SEASON_INFO(b)));
        SendBag();
        SendStocks();
        SendShips();   // fleets may have come home, with fewer hands
        SendFleets();
    }

    Building Castle => CastleOf(Me);
    static Building CastleOf(Player lord) => lord.Buildings.First(building => building.Kind == KIND_BUILD_CASTLE);

    static VectorOffset Text(FlatBufferBuilder b, string text) => Fb.GS_LOGIN_REQ.CreateAuthKeyVector(b, TKString.StringBytes(text));

    VectorOffset Buildings(FlatBufferBuilder b) => Fb.GS_ALL_OBJLIST_NFY.CreateBuildInfoVector(b, [.. Me.Buildings.Select(x =>
        Fb.BUILD.CreateBUILD(b, x.Id, x.Plate, x.Kind, x.Level, x.SubLevel, (sbyte)x.Status, ProductionStartTime: x.ProductionStart, Acceleratestart: x.MendedAt, Durability: x.Durability))]);

    VectorOffset Troops(FlatBufferBuilder b) => Fb.GS_ALL_OBJLIST_NFY.CreateUnitInfoVector(b, [.. Me.Troops.Select(x => Fb.UNIT.CreateUNIT(b, x.Key, x.Value))]);

    VectorOffset Works(FlatBufferBuilder b) => Fb.GS_ALL_OBJLIST_NFY.CreateWorkInfoVector(b, [.. Me.Works.Select(x =>
        Fb.WORK.CreateWORK(b, x.Id, Me.Uid, x.Target, KIND: x.Kind, COUNT: x.Count, COMMANDTYPE: (sbyte)x.Type, STARTTIME: x.Start, COMPLETETIME: x.End, VALUE0: x.Level, VALUE1: x.Slot, AccTime: x.Gained))]);

    VectorOffset Skills(FlatBufferBuilder b) => Fb.GS_ALL_OBJLIST_NFY.CreateSkillInfoVector(b, [.. Me.Research.Select(x => Fb.SKILL.CreateSKILL(b, Me.Uid, x.Key, (short)x.Value)),
        .. Me.Skills.SelectMany(preset => preset.Value.Select(skill => Fb.SKILL.CreateSKILL(b, Me.Uid, skill.Key, skill.Value, preset.Key)))]);

    VectorOffset Results(FlatBufferBuilder b) => Fb.GS_RECONNECT_DATA_NFY.CreateWorkRewardsVector(b, [.. Me.Results.Select(x =>
        Fb.WORK_REWARD_STANDBY.CreateWORK_REWARD_STANDBY(b, x.Id, x.Target, WorkType: (short)x.Type, WorkKind: x.Kind, WorkCount: x.Count))]);

    VectorOffset Forests(FlatBufferBuilder b) => Fb.GS_ALL_OBJLIST_NFY.CreateForestInfoVector(b, [.. TableForestInfo.Instance.Keys.Cast<int>().Select(id =>
        Fb.FOREST.CreateFOREST(b, id, Standing(id)))]);

    sbyte Standing(int forest) => (sbyte)(Me.Cleared.Contains(forest) ? 0 : 1);

    VectorOffset Quests(FlatBufferBuilder b) => Fb.GS_QUEST_LIST_NFY.CreateQuestsVector(b, [
        .. Me.QuestsDone.Select(kind => Fb.QUEST.CreateQUEST(b, kind, true)), .. Me.Quests.Select(open => Fb.QUEST.CreateQUEST(b, open.Key, TotalValue0: open.Value))]);

    VectorOffset Lord(FlatBufferBuilder b)
    {
        Rest();
        return Fb.GS_ALL_OBJLIST_NFY.CreateLordInfoVector(b, [Fb.LORD.CreateLORD(b, Me.Uid, Me.Level, Me.Exp, Me.Stamina, Me.Portrait, Text(b, Me.Name),
            Fb.LORD.CreateSkillPointVector(b, [.. Enumerable.Range(0, SkillPresets).SelectMany(preset => Unspent((byte)preset))]), BattlePower(b), SkillPresetNum: Me.SkillPreset)]);
    }
}
