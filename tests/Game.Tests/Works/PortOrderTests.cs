using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What the local server makes of orders to the port.</summary>
public sealed class PortOrderTests : IDisposable
{
    readonly TestClient _client = new();
    readonly TestSession _session;
    readonly List<string> _seen = [], _quests = [];
    readonly Player _ann;

    public PortOrderTests()
    {
        _session = TestSession.LogIn(_client, "ann");
        SendBytes<Fb.GS_PATCH_END_REQ>();
        _client.Until(() => _session.Seen.Contains("end"));
        NrReceiveGame.Instance.AttachProcessReceiver(this, 1);
        _ann = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    void GS_COMMAND_ACK(Fb.GS_COMMAND_ACK ack)
    {
        Assert.Equal((_ann.Bread, _ann.Wood, _ann.Silver, _ann.Gold), (ack.Bread, ack.Wood, ack.Silver, ack.Gold));
        _seen.Add($"answer {ack.Result}");
    }

    void GS_WORK_COMPLETE_NFY(Fb.GS_WORK_COMPLETE_NFY work) => _seen.Add($"done {(eCOMMAND_TYPE)work.CommandType} {work.Value1}");
    void GS_WORK_REWARD_STANDBY_NFY(Fb.GS_WORK_REWARD_STANDBY_NFY work) => _seen.Add($"waits {work.Num}");
    void GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY(Fb.GS_WORK_REWARD_STANDBY_UNIT_COMPLETE_NFY work) =>
        _seen.Add($"troops {work.MealPlaceUnitCount}");
    void GS_COMMAND_CANCEL_ACK(Fb.GS_COMMAND_CANCEL_ACK ack) => _seen.Add($"cancelled {ack.Result}");
    void GS_PRODUCTION_ACK(Fb.GS_PRODUCTION_ACK ack) => _seen.Add($"harvest {ack.LastCollect}");

    void GS_QUEST_SET_NFY(Fb.GS_QUEST_SET_NFY quests) => _quests.Add($"new quest {quests.QuestKinds[0]}");
    void GS_QUEST_REWARD_SET_NFY(Fb.GS_QUEST_REWARD_SET_NFY reward) => _quests.Add($"reward {reward.Result}");
    void GS_QUEST_INCREASECOUNT_NFY(Fb.GS_QUEST_INCREASECOUNT_NFY quest) => _quests.Add($"quest {quest.QuestKind}: {quest.TotalValue}");

    void Order(eCOMMAND_TYPE type, int kind, int plate, int count = 0, bool atOnce = false, int item = 0, int level = 0, long ship = 0,
        int[]? materials = null)
    {
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)type, kind, Level: level, Cnt: count, PosIndex: (short)plate,
            ImmediateComplete: (sbyte)(atOnce ? 1 : 0), CurrentItem: [b.ITEM(item)], ShipID: ship,
            CraftMaterialItem: (materials ?? []).Select(kind => b.ITEM(kind))));
        _client.Run(0.5f);
    }

    List<string> Seen()
    {
        List<string> seen = [.. _seen];
        _seen.Clear();
        return seen;
    }

    [Fact]
    public void Works_run_their_time_can_be_sped_up_and_end_once()
    {
        var wood = _ann.Wood;
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1);
        Assert.True(_ann.Wood < wood);
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_FARM, 27);
        Assert.Equal(["answer 0", $"answer {R_FAIL_WORKSLOT_FULL}"], Seen());

        var left = _ann.Works[0].End;
        Order(eCOMMAND_TYPE.ACCELERATION, KIND_BUILD_CASTLE, 1, count: 1, item: 2400);   // a minute for buildings
        Order(eCOMMAND_TYPE.ACCELERATION, KIND_BUILD_CASTLE, 1, count: 1, item: 2300);   // one for troops
        Assert.Equal((left - 60, 9, 10), (_ann.Works[0].End, _ann.Items[2400], _ann.Items[2300]));
        Order(eCOMMAND_TYPE.ACCELERATION_GOLD, KIND_BUILD_CASTLE, 1, count: 1);
        Assert.Equal(left - 120, _ann.Works[0].End);   // a whole minute, as the player was told
        Order(eCOMMAND_TYPE.ACCELERATION_GOLD, KIND_BUILD_CASTLE, 1);
        Assert.Equal(["answer 0", $"answer {R_FAIL}", "answer 0", "answer 0", "done EXTEND_TYPE 5"], Seen());

        Order(eCOMMAND_TYPE.BUILD_TYPE, KIND_BUILD_FARM, 40);
        Order(eCOMMAND_TYPE.BUILD_TYPE, KIND_BUILD_FARM, 41);
        _client.Run(6);
        Order(eCOMMAND_TYPE.BUILD_TYPE, KIND_BUILD_FARM, 40);
        Assert.Equal(["answer 0", $"answer {R_FAIL_WORKSLOT_FULL}", "done BUILD_TYPE 0", $"answer {R_FAIL_NOT_ENOUGH_BUILDING_PLATE}"],
            Seen());

        Order(eCOMMAND_TYPE.ARMY_TYPE, 1, 2, count: 2);
        _client.Run(25);
        Order(eCOMMAND_TYPE.ARMY_TYPE, 1, 2, count: 1);
        Assert.Equal(["answer 0", "waits 2", $"answer {OrderResult.StillInTheWay}"], Seen());
        SendBytes(b => b.GS_WORK_REWARD_REQ(_ann.Results[0].Id));
        _client.Run(0.2f);
        Assert.Equal([$"troops {_ann.Troops[1]}"], Seen());
        Assert.Equal(62, _ann.Troops[1]);
    }

    [Fact]
    public void Pulling_a_house_down_takes_no_builder()
    {
        Order(eCOMMAND_TYPE.REMOVE_TYPE, KIND_BUILD_FARM, 27);
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1);
        Order(eCOMMAND_TYPE.REMOVE_TYPE, KIND_BUILD_LUMBERMILL, 28);
        Assert.Equal(["answer 0", "answer 0", "answer 0"], Seen());
        _client.Run(200);
        Assert.DoesNotContain(_ann.Buildings, building => building.Plate is 27 or 28);
    }

    [Fact]
    public void A_cancelled_upgrade_is_paid_back_and_a_harvest_counts_once()
    {
        var (bread, wood) = (_ann.Bread, _ann.Wood);
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1);
        for (var i = 0; i < 2; i++) SendBytes(b => b.GS_COMMAND_CANCEL_REQ(_ann.Buildings[0].Id, (sbyte)eCOMMAND_TYPE.EXTEND_CANCEL_TYPE));
        _client.Run(200);
        Assert.Equal(["answer 0", "cancelled 0", $"cancelled {R_FAIL_COMMON_WRONG_REQ}"], Seen());
        Assert.Equal((bread, wood, 4), (_ann.Bread, _ann.Wood, _ann.Buildings[0].Level));

        SendBytes(b => b.GS_RESOURCE_ITEM_MULTI_USE_REQ([b.NEED_ITEM(1100, 2), b.NEED_ITEM(1200, 11)]));
        _client.Run(0.2f);
        // There are only ten of the other
        Assert.Equal((bread += 2 * TableItemInfo.Instance.Get(1100)!.itemvalue2, wood, 8, 10),
            (_ann.Bread, _ann.Wood, _ann.Items[1100], _ann.Items[1200]));

        SendBytes(b => b.GS_RUM_REWARD_REQ(AssetKind: (int)eRESOURCE_TYPE.eWOOD));
        _client.Run(0.2f);
        Assert.InRange(_ann.Wood, wood + 333, wood + 400);   // a sixth of two thousand, and of what ran in meanwhile
        Assert.Equal(0, _ann.Rum.Glass);

        var farm = _ann.Buildings.Find(building => building.Kind == KIND_BUILD_FARM)!;
        for (var i = 0; i < 2; i++) SendBytes(b => b.GS_PRODUCTION_REQ(farm.Id));
        _client.Run(0.2f);
        Assert.Equal([$"harvest {_ann.Bread - bread}", "harvest 0"], Seen());
        Assert.True(_ann.Bread > bread);
    }

    [Fact]
    public void A_quest_is_rewarded_once_and_opens_the_next()
    {
        var bread = _ann.Bread;
        _ann.QuestsDone.Remove(1002);
        foreach (var kind in (ReadOnlySpan<int>)[1001, 1001, 802])   // a farm stands; nobody has been trained
            SendBytes(b => b.GS_QUEST_REWARD_GET_REQ(kind));
        _client.Run(0.2f);
        Assert.Equal(["reward 0", "new quest 1002", "quest 1002: 1", $"reward {R_FAIL_BUILD_CONDITION}",
            $"reward {R_FAIL_BUILD_CONDITION}"], _quests);
        var reward = TableQuestInfo.Instance.Get(1001)!.Rewards.First(reward => reward.Kind == (int)eRESOURCE_TYPE.eBREAD);
        Assert.Equal(bread + reward.Quantity, _ann.Bread);
    }

    [Fact]
    public void Arms_and_research_make_better_troops()
    {
        _ann.Bread = _ann.Wood = _ann.Silver = 100_000;
        var fighters = _ann.Troops[2];
        _ann.Buildings.Find(building => building.Kind == KIND_BUILD_BARRACK)!.Level = 3;
        Order(eCOMMAND_TYPE.ARMY_TIERUP_TYPE, 2, 2, count: 5);
        _ann.Buildings.Find(building => building.Kind == KIND_BUILD_FORGE)!.Status = BuildStatus.Normal;
        Order(eCOMMAND_TYPE.FORGE_TYPE, 31002, 16, count: 5);
        Order(eCOMMAND_TYPE.FORGE_TYPE, 31001, 16, count: 5);
        Assert.Equal([$"answer {OrderResult.NoParts}", $"answer {R_FAIL_BUILD_CONDITION}", "answer 0"], Seen());

        _ann.Items[31001] = 5;
        Order(eCOMMAND_TYPE.ARMY_TIERUP_TYPE, 2, 2, count: 5);
        Assert.Equal((55, 0, fighters), (_ann.Troops[1], _ann.Items[31001], _ann.Troops[2]));
        Order(eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE, 101, 11, count: 1);
        _client.Run(60);
        foreach (var work in _ann.Results) SendBytes(b => b.GS_WORK_REWARD_REQ(work.Id));
        _client.Run(0.2f);
        Assert.Equal((5, fighters + 5, 1), (_ann.Items[31001], _ann.Troops[2], _ann.Research[101]));
    }

    [Fact]
    public void Nobody_becomes_undying_for_whom_there_is_no_seat()
    {
        const int Undying = 57, Many = 100_000;
        var soldier = TableArmyTierupInfo.Instance.Get(Undying)!.NeedArmyKind;
        _ann.Troops[soldier] = Many;
        Order(eCOMMAND_TYPE.ARMY_TIERUP_TYPE, Undying, 2, count: Many);
        Assert.Equal($"answer {R_FAIL_EXCEED_IMMORTALUNITCOUNT}", Assert.Single(Seen()));
        Assert.Equal(Many, _ann.Troops[soldier]);
    }

    [Fact]
    public void Only_builders_finish_the_last_seconds_for_nothing()
    {
        foreach (var (id, type) in ((long, eCOMMAND_TYPE)[])[(901, eCOMMAND_TYPE.ARMY_TYPE), (902, eCOMMAND_TYPE.EXTEND_TYPE)])
        {
            _ann.Works.Add(new() { Id = id, Type = type, Kind = 2, Count = 1, Target = _ann.Castle.Id, End = LocalServer.Now + 5 });
            SendBytes(b => b.GS_COMMAND_FREE_COMPLETE_REQ(id));
        }
        _client.Run(1);
        Assert.Equal(eCOMMAND_TYPE.ARMY_TYPE, Assert.Single(_ann.Works).Type);
    }

    [Fact]
    public void What_ships_docks_and_workshops_make_is_handed_out_once()
    {
        _ann.Bread = _ann.Wood = _ann.Silver = 1_000_000;
        foreach (var building in _ann.Buildings) building.Level = building.Kind == KIND_BUILD_CASTLE ? 9 : 8;
        var ship = _ann.Ships[0];
        Order(eCOMMAND_TYPE.SHIP_UPGRADE, 1, 0, count: 1, ship: ship.Id);
        Order(eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, ship.Kind, 0, count: 2, ship: ship.Id);   // the riggers are aboard
        Order(eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, 2, 0, count: 2, ship: _ann.Ships[1].Id);
        Order(eCOMMAND_TYPE.CRAFT_MATERIAL, KIND_BUILD_SHIPYARD, 3, level: 1);
        Order(eCOMMAND_TYPE.CRAFT_EQUIPMENT, 1, 17, item: 60101, materials: [51101, 51102, 51103]);
        Order(eCOMMAND_TYPE.CRAFT_ITEM, 1, 17);
        Assert.Equal(["answer 0", "answer -3", "answer 0", "answer 0", "answer 0", $"answer {R_FAIL_ALREADY_WORK}"], Seen());

        _client.Run(4000);
        _ann.Results.Reverse();
        foreach (var work in (Work[])[.. _ann.Results, .. _ann.Results]) SendBytes(b => b.GS_WORK_REWARD_REQ(work.Id));
        _client.Run(0.2f);
        Assert.Equal((1, 1, 2, 11, 9), (ship.Upgrades[1], ship.Level, _ann.Ships[1].Level, _ann.Items[302011], _ann.Items[51101]));
        var hat = Assert.Single(_ann.Equipment);

        // Worn, it makes building cheaper; and it cannot be taken apart on the lord's head.
        SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(hat.Id));
        SendBytes(b => b.GS_EQUIPMENT_SET_REQ(hat.Id));
        SendBytes(b => b.GS_EQUIPMENT_SELL_REQ(hat.Id));
        _client.Run(0.2f);
        var wood = _ann.Wood;
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_FARM, 27);
        Assert.True(hat.Worn);
        Assert.InRange(wood - _ann.Wood, 1, TableBuildingInfo.Instance.Get(KIND_BUILD_FARM, 9, 0)!.buildCostWood - 1);
    }

    [Fact]
    public void Only_one_effect_of_a_sort_lasts_and_it_ends()
    {
        void Use(int kind, int count = 1)
        {
            SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(kind, count)));
            _client.Run(0.2f);
        }
        Use(3007);   // a day of better harvests, then an hour of others
        Use(3550);
        var effect = Assert.Single(_ann.Works);
        Assert.Equal((3550, 3600), (effect.Kind, effect.End - effect.Start));
        Assert.Equal(["answer 0", "answer 0"], Seen());
        _client.Run(3700);
        Assert.Equal(["done ITEM_PERIOD_USE 0"], Seen());

        Use(9001, 2);
        Use(1900);
        Use(1800);   // nobody is tired; one more came with the chest
        Assert.Equal((1000, 8, 9, 11, 11), (_ann.Exp, _ann.Items[9001], _ann.Items[1900], _ann.Items[1101], _ann.Items[1800]));
        Assert.True(_ann.Level > 1);
    }

    [Fact]
    public void The_cured_and_the_persuaded_join_the_troops()
    {
        var hospital = _ann.Buildings.Find(building => building.Kind == KIND_BUILD_HOSPITAL)!;
        foreach (var count in (ReadOnlySpan<int>)[13, 10])   // twelve are wounded
        {
            SendBytes(b => b.GS_WORK_HOSPITAL_SET_REQ(hospital.Id, UnitKind: [1], UnitCount: [count]));
            _client.Run(0.2f);
        }
        SendBytes(b => b.GS_WORK_POWCAMP_SET_REQ([b.UNIT(1, 3)]));
        _client.Run(60);
        Assert.Equal(["answer 0", "answer 0", $"answer {R_FAIL_COMMON_WRONG_REQ}", "waits 10", "waits 3"], Seen().Order());

        foreach (var work in _ann.Results) SendBytes(b => b.GS_WORK_REWARD_REQ(work.Id));
        _client.Run(0.2f);
        Assert.Equal((73, 2, 5), (_ann.Troops[1], _ann.Wounded[1], _ann.Prisoners[1]));
    }

    [Fact]
    public void What_ended_behind_a_broken_connection_is_there_after_the_reconnect()
    {
        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1);
        _client.Server.Cut();
        _client.Run(_ann.Works[0].End - _ann.Works[0].Start + 1);
        _session.ComeBack(_client);
        Assert.Equal((5, 0), (_ann.Buildings[0].Level, _ann.Works.Count));
        Assert.Equal(["answer 0"], Seen());
    }

    public static TheoryData<ePACKET_ID, Fault, string[]> Faults => new()
    {
        { ePACKET_ID.GS_COMMAND_REQ, new(Result: 77), ["answer 77"] },
        { ePACKET_ID.GS_COMMAND_REQ, new(Drop: true), [] },
        { ePACKET_ID.GS_COMMAND_ACK, new(Drop: true), ["done BUILD_TYPE 0"] },
        { ePACKET_ID.GS_COMMAND_ACK, new(Twice: true), ["answer 0", "answer 0", "done BUILD_TYPE 0"] },
        { ePACKET_ID.GS_COMMAND_ACK, new(Delay: 7), ["done BUILD_TYPE 0", "answer 0"] },
        { ePACKET_ID.GS_COMMAND_ACK, new(Cut: true), [] },
    };

    [Theory, MemberData(nameof(Faults))]
    public void A_test_can_let_any_message_go_wrong(ePACKET_ID id, Fault fault, string[] seen)
    {
        _client.Server.Faults[id] = fault;
        _client.Server.Faults.Split = 40;
        Order(eCOMMAND_TYPE.BUILD_TYPE, KIND_BUILD_FARM, 40);
        _client.Run(8);
        Assert.Equal(seen, Seen());
        Assert.Equal(!fault.Cut, BaseNet_Game.GetInstance().isConnected);
    }

    [Fact]
    public void Skills_of_the_treasures_harvest_all_hurry_the_longest_work_and_then_rest()
    {
        void Use(int power)
        {
            SendBytes(b => b.GS_ACTIVE_SKILL_USE_REQ(power));
            _client.Run(0.5f);
        }
        var (bread, wood, silver) = (_ann.Bread, _ann.Wood, _ann.Silver);
        Use(200);
        Assert.True(_ann.Bread > bread && _ann.Wood > wood && _ann.Silver > silver);

        Order(eCOMMAND_TYPE.EXTEND_TYPE, KIND_BUILD_CASTLE, 1);
        const int halfAnHour = 1800;
        var end = _ann.Works[0].End += 4 * halfAnHour;
        Use(100);
        Use(100);   // it rests for a day
        Assert.Equal(end - halfAnHour, _ann.Works[0].End);
        _ann.Powers[100] -= 24 * 60 * 60;
        Use(100);
        Assert.Equal(end - 2 * halfAnHour, _ann.Works[0].End);
    }
}
