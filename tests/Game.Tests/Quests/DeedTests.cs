using GaleHarbour.Server;
using static GaleHarbour.GameDefine;

namespace GaleHarbour.Tests;

/// <summary>What players do counts once, by whichever way they do it.</summary>
public sealed class DeedTests : IDisposable
{
    readonly TestClient _client = new();
    readonly Player _ann;

    public DeedTests()
    {
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
    }

    public void Dispose() => _client.Dispose();

    Session Hers => _client.Server.Sessions.First();

    static int Shipwright => TableChallengeQuestInfo.Instance.GetEnum().Values
        .First(feat => feat.conditionKind == (int)eEVENTCONDITION_TYPE.BUILD_SHIP).kind;

    long Done(eEVENTCONDITION_TYPE what) => _ann.Deeds.GetValueOrDefault((int)what);

    [Fact]
    public void A_quest_begins_with_what_was_done_before_it_opened()
    {
        const int Neighbours = 1117, FiveShips = 1106, FiftyMonsters = 1101, Healed = 1122;
        _ann.Feats[Shipwright] = new() { Count = 5 };
        _client.Server.State.Version = 5;   // when only feats were counted for good
        _client.In(_client.Server.State.Renew);
        _ann.Quests.Remove(Neighbours);
        _client.Server.Alliances.Join(_client.Server.Alliances.All[0], Person.Of(_ann));
        Hers.Count(eEVENTCONDITION_TYPE.KILL_MONSTER, 1, 38);
        Hers.Count(eEVENTCONDITION_TYPE.HEAL_UNIT, 0, 250);
        _ann.Castle.Level = 12;
        _client.Until(() => QuestManager.Instance.NormalQuestList.Get(FiftyMonsters) != null);
        foreach (var (quest, count) in ((int, long)[])[(Neighbours, 1), (FiveShips, 5), (FiftyMonsters, 38), (Healed, 250)])
            Assert.Equal((quest, count), (quest, _ann.Quests[quest]));
        _client.Until(() => QuestManager.Instance.NormalQuestList.Get(FiveShips)!.CompleteType == QuestCompleteType.COMPLETED);
    }

    [Fact]
    public void Battle_power_that_was_once_reached_is_paid_though_it_was_lost_again()
    {
        const int First = 12000;
        var quest = TableQuestInfo.Instance.Get(First)!;
        QuestCompleteType State() => QuestManager.Instance.NormalQuestList.Get(First)!.CompleteType;
        _ann.Quests[First] = 0;
        _ann.Works.Add(new() { Id = 90_000, Type = eCOMMAND_TYPE.ARMY_TYPE, Target = _ann.House(KIND_BUILD_BARRACK)!.Id, Kind = 1,
            Count = 100_000, End = _client.In(() => LocalServer.Now) });
        _client.Until(() => _ann.Results.Count == 1);
        SendBytes(b => b.GS_WORK_REWARD_REQ(90_000));   // nothing else ends
        _client.Until(() => State() == QuestCompleteType.COMPLETED);
        _ann.Troops.Clear();
        _client.Run(1);
        Assert.True(_ann.Quests[First] >= quest.TargetValue);
        Assert.Equal(QuestCompleteType.COMPLETED, State());
    }

    [Fact]
    public void What_is_bought_and_used_at_once_is_used()
    {
        _ann.Stamina = 0;
        var offer = TableShopStaminaInfo.Instance.GetAll().Values.First(offer => offer.itemKind == Things.SmallDraught);
        SendBytes(b => b.GS_SHOP_STAMINA_PURCHASE_REQ(_ann.Uid, offer.shopItemId));
        SendBytes(b => b.GS_RESOURCESHOP_PURCHASE_REQ(Things.PurseOfBread));
        _client.Until(() => Done(eEVENTCONDITION_TYPE.USE_ITEM) == 2);
    }

    [Fact]
    public void What_the_captain_sells_is_sold()
    {
        const int Harrow = 4, Ale = 502;
        var fleet = new Server.Fleet { City = Harrow, Goods = { new() { Kind = Ale, Count = 3, SellsItself = true } } };
        _client.In(() => Hers.At<TradeDesk>().SellRest(fleet));
        Assert.Equal((0, 1), (fleet.Goods.Count, Done(eEVENTCONDITION_TYPE.TRADE)));
    }

    [Fact]
    public void Whoever_had_built_more_ships_than_their_feat_ever_asked_for_has_its_last_step()
    {
        _ann.Feats[Shipwright] = new() { Count = 500, Paid = 15 };
        _client.Server.State.Version = 9;   // when it counted ships, not timber
        _client.In(_client.Server.State.Renew);
        var feat = TableChallengeQuestInfo.Instance.Get(Shipwright)!;
        Assert.Equal(feat.targetValues[feat.MaxLevel - 1], _ann.Feats[Shipwright].Count);
    }

    [Fact]
    public void Work_on_ships_counts_by_what_it_costs()
    {
        const int Cutter = 1, Large = 8, Few = 7, Guns = 1, Regatta = 17, MasterShipwright = 9, Day = 86400;
        _client.Server.Step(4 * Day);   // a Saturday
        long[] Earned(Action work)
        {
            long[] Now() => [_ann.Scores.Find(score => score.Id == Regatta && !score.IsSettled)?.Points ?? 0,
                _ann.Feats.GetValueOrDefault(Shipwright)?.Count ?? 0, _ann.Masters.GetValueOrDefault(MasterShipwright)?.Exp ?? 0];
            var before = Now();
            _client.Server.After(0, work);
            _client.Server.Step(1);
            return [.. Now().Zip(before, (now, then) => now - then)];
        }
        long[] Built(int ship, int times) => Earned(() => Hers.Count(eEVENTCONDITION_TYPE.BUILD_SHIP, ship, times));
        long Fitted(int level) => Earned(() => Hers.At<ShipsDesk>().EndShipUpgrade(
            new() { Type = eCOMMAND_TYPE.SHIP_UPGRADE, Target = _ann.Ships[0].Id, Kind = Guns, Count = level }))[0];
        var wins = 0L;
        Earned(() => wins = FestivalsDesk.Festivals.First(race => race.Id == Regatta).Best);
        var (few, one) = (Built(Cutter, Few), Built(Large, 1));
        Assert.InRange(one[0], 1, wins - 1);   // no single ship wins
        Assert.All(few.Zip(one), each => Assert.InRange(each.First, 1, each.Second - 1));
        var (first, tenth) = (Fitted(1), Fitted(10));
        Assert.True(first > 0 && first * Few < tenth && tenth < one[0], $"{first} {tenth} {one[0]}");
    }
}
