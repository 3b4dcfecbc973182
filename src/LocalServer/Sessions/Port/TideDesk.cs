using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>What the tide leaves at the port: a wreck on the beach, and baggage on the quay that nobody claims.</summary>
sealed class TideDesk : Desk
{
    const short Beach = 50, Quay = 51;
    const int FirstWreck = 1, ShipQuest = 801, Rare = 5;
    const int NextWreck = 4 * 3600, NextBaggage = 3 * 3600;
    const int Castaways = 1, CastawayCount = 20;
    /// <summary>Before that a sack would hold days of what the port makes, so there are purses.</summary>
    const int SacksFrom = 10;

    static readonly int[] _cargo = [SackOfBread, SackOfWood, SackOfSilver, Hourglass5, ScholarsHourglass5, MasonsHourglass5, GoodDraught],
        _smallCargo = [PurseOfBread, PurseOfWood, PurseOfSilver, Hourglass5, ScholarsHourglass5, MasonsHourglass5, SmallDraught],
        _rareCargo = [CONST_ENHANCE_STONE_KIND, SHIP_TIERUP_BLUEPRINT_KIND, SackOfGold];

    /// <summary>What the player was told last.</summary>
    (bool First, bool Later)? _wreckTold;

    bool FirstWreckLies => Me.WreckAt == 0
        && (Me.QuestsDone.Contains(ShipQuest)
            || Me.Quests.GetValueOrDefault(ShipQuest) >= TableQuestInfo.Instance.Get(ShipQuest)?.TargetValue);
    bool LaterWreckLies => Me.WreckAt > 0 && LocalServer.Now >= Me.WreckAt;

    /// <summary>Ports of older versions have no place for them yet.</summary>
    internal void MakeRoomForFinds()
    {
        foreach (var (plate, kind) in ((short, int)[])[(Beach, KIND_BUILD_SHIPWRECK), (Quay, KIND_BUILD_SECONDBAGGAGE)])
            if (!Me.Buildings.Exists(building => building.Kind == kind)) Me.Buildings.Add(Building.New(Server.State, plate, kind));
        if (Me.BaggageAt == 0) Me.BaggageAt = LocalServer.Now + NextBaggage / 6;
    }

    internal void Tide()
    {
        var now = (FirstWreckLies, LaterWreckLies);
        if (_wreckTold == now) return;
        _wreckTold = now;
        Send(b => b.GS_SHIPWRECK_REWARD_NFY(Me.Uid, FirstWreck, ShipQuest, FirstWreckLies, Me.WreckAt > 0));
        Send(b => b.GS_SHIPWRECK_EVENT_EMERGE_NFY(Me.Uid, LaterWreckLies ? 1 : 0));
    }

    void GS_SHIPWRECK_REWARD_GET_REQ(Fb.GS_SHIPWRECK_REWARD_GET_REQ request)
    {
        var index = request.RewardIndex;
        if (index == 0) SearchWreck();
        else
        {
            var (result, (item, count)) = (Judge(index == FirstWreck && FirstWreckLies ? R_OK : R_FAIL_BUILD_CONDITION), Any(Cargo));
            if (result == 0)
            {
                Gain(item, count);
                if (At<TroopsDesk>().Quarter(Castaways, CastawayCount) > 0) Push(At<CaveDesk>().SendCave);
                Me.WreckAt = LocalServer.Now + NextWreck;
                Count(eEVENTCONDITION_TYPE.COLLECT_BAGAGE, 0, 1);
            }
            Send(b => b.GS_SHIPWRECK_REWARD_GET_NFY(result, index, Rewards: [b.ITEM(item, count)],
                Units: [b.UNIT(Castaways, CastawayCount)], RewardsTotal: Items(b, [item]),
                UnitsTotal: [b.UNIT(Castaways, Me.Troops.GetValueOrDefault(Castaways))], AsestTotal: Stocks(b), ExpTotal: Me.Exp));
        }
        Push(Tide);
    }

    void SearchWreck()
    {
        var (result, isRare) = (Judge(LaterWreckLies ? R_OK : R_FAIL_BUILD_CONDITION), Server.Chance.Next(Rare) == 0);
        (int Kind, int Count)[] found = [Any(Cargo), Any(isRare ? _rareCargo : Cargo)];
        if (result == 0)
        {
            foreach (var item in found) Gain(item.Kind, item.Count);
            Me.WreckAt = LocalServer.Now + NextWreck;
            Count(eEVENTCONDITION_TYPE.COLLECT_BAGAGE, 0, 1);
        }
        var cargo = found.GroupBy(item => item.Kind, item => item.Count).ToDictionary(item => item.Key, item => item.Sum());
        Send(b => b.GS_SHIPWRECK_REWARD_EVT_GET_NFY(result, Rewards: cargo.Select(item => b.ITEM(item.Key, item.Value)),
            AssetTotal: Stocks(b), IsSpecialItem: (sbyte)(isRare ? 1 : 0),
            AddItemTotal: cargo.Select(item => b.ITEM(item.Key, item.Value))));
    }

    int[] Cargo => Me.Castle.Level < SacksFrom ? _smallCargo : _cargo;
    (int Kind, int Count) Any(int[] things) => Grown(things[Server.Chance.Next(things.Length)]);

    void GS_BAGGAGE_2ND_REWARDITEM_GET_REQ(Fb.GS_BAGGAGE_2ND_REWARDITEM_GET_REQ request)
    {
        var (item, count) = LocalServer.Now >= Me.BaggageAt ? Any(Cargo) : default;   // too early: the answer only tells the time
        if (item > 0)
        {
            Gain(item, count);
            Me.BaggageAt = LocalServer.Now + NextBaggage;
            Count(eEVENTCONDITION_TYPE.COLLECT_BAGAGE, 0, 1);
        }
        Send(b => b.GS_BAGGAGE_2ND_REWARDITEM_GET_ACK(item, (int)Me.Items.GetValueOrDefault(item), Me.BaggageAt));
    }

    // ---- barrels that drift to the port by the light of the lighthouse

    /// <summary>What is in them.</summary>
    static readonly int[] _driftwood = [PurseOfBread, PurseOfWood, PurseOfSilver, Hourglass1, ScholarsHourglass1, MasonsHourglass1];

    /// <summary>One more whenever its time has come, as long as there is room; also those that came while nobody was there.</summary>
    internal void Drift()
    {
        var (now, most, every) = (LocalServer.Now, TableConstData.Instance.CONST_LIGHTHOUSE_MAX_REWARDBOX_COUNT,
            Math.Max(1, (long)TableConstData.Instance.CONST_LIGHTHOUSE_REWARD_FIXEDTIME));
        if (now < Me.NextBarrels || Me.Barrels >= most) return;
        var come = Me.NextBarrels == 0 ? 1 : 1 + (now - Me.NextBarrels) / every;
        Me.Barrels = (int)Math.Min(most, Me.Barrels + come);
        Me.NextBarrels = Me.Barrels >= most || Me.NextBarrels == 0 ? now + every : Me.NextBarrels + come * every;
        SendBarrels();
    }

    internal void SendBarrels() => Send(b => b.GS_LIGHTHOUSE_INFO_GET_ACK(0, Me.Uid, Me.Barrels, Me.NextBarrels));

    void GS_LIGHTHOUSE_REWARD_REQ(Fb.GS_LIGHTHOUSE_REWARD_REQ request)
    {
        var (box, (item, count)) = (request.BoxID, Any(_driftwood));
        var result = Judge(Me.Barrels > 0 ? R_OK : R_FAIL_LIGHTHOUSE_REWARD);
        if (result == 0)
        {
            var (most, every) = (TableConstData.Instance.CONST_LIGHTHOUSE_MAX_REWARDBOX_COUNT,
                TableConstData.Instance.CONST_LIGHTHOUSE_REWARD_FIXEDTIME);
            if (Me.Barrels >= most) Me.NextBarrels = LocalServer.Now + every;   // none drifts here before there is room
            Me.Barrels--;
            Gain(item, count);
        }
        Send(b => b.GS_LIGHTHOUSE_REWARD_ACK(result, Me.Uid, Itemkind: item, AddItemCount: result == 0 ? count : 0,
            CurItemCount: (int)Me.Items.GetValueOrDefault(item), RewardBoxCount: Me.Barrels, RewardTimeNext: Me.NextBarrels, BoxID: box));
    }
}
