using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>What happens while nobody hears it is told by letter, and what the player has so much time for waits until he is back.</summary>
public sealed class MorningTests : IDisposable
{
    const int Hour = 3600, Castle = 13, Royal = SecretOrdersDesk.Royal;

    readonly TestClient _client = new();
    readonly List<int> _presents = [];
    long _slept;

    public MorningTests()
    {
        _client.EnterPort("ann");
        Me.Castle.Level = Castle;
        NrReceiveGame.Instance.AttachProcessReceiver(this, 0);
    }

    public void Dispose() => _client.Dispose();

    void GS_TUTORIAL_REWARD_NFY(Fb.GS_TUTORIAL_REWARD_NFY nfy) => _presents.Add(1 << nfy.TutorialKind);

    Player Me => _client.Server.State.Players[0];
    long Now => LocalServer.Now + _slept;
    Session Mine => _client.Server.Sessions[0];

    /// <summary>So does the computer; something may happen two hours later.</summary>
    void Sleep(int hours, Action? meanwhile = null)
    {
        if (meanwhile != null) _client.Server.After(2 * Hour, meanwhile);
        _client.Server.Step(hours * Hour);
        _slept += hours * Hour;
        _client.Run(1);
    }

    SeaThing Nearest(Func<SeaThing, bool> which) => _client.In(() => _client.Server.Sea.Nearest(Me.IsleX, Me.IsleY, which)!);

    static string Named(string key) => NTextManager.Instance.GetText(key);

    string Letter(string title)
    {
        var mail = Me.Mails!.Single(mail => mail.Title == title);
        return _client.In(() => string.Format(Named(mail.Text), [.. mail.Facts.Select(fact => fact.IsKey ? Named(fact.Value) : fact.Value)]))
            .Replace('\u00a0', ' ');
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ships_that_sink_in_the_evening_can_be_raised_on_the_next_and_their_berths_wait(bool sees)
    {
        var berths = Me.House(KIND_BUILD_DOCK)!.Row!.Berths;
        while (Me.Ships.Count < berths) Me.Ships.Add(Server.Ship.New(_client.Server.State, 1, Me.Ships.Count));
        var waiting = Server.Ship.New(_client.Server.State, 2, RESERVED_DOCK_SHIP_POSINDEX);
        Me.Ships.Add(waiting);
        Server.Ship[] lost = [Me.Ships[0], Me.Ships[1]];
        foreach (var ship in lost) (ship.Durability, ship.Crew) = (2, new() { [1] = 1 });
        var monster = Nearest(thing => thing is { What: Occupancy.Monster, Kind: 1 });
        SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_MONSTER, EndX: monster.X, EndY: monster.Y,
            ShipIDX: [.. lost.Select(ship => ship.Id), .. new long[8]]));
        _client.Until(() => Me.Fleets.Count == 1);
        if (sees) _client.Until(() => lost[1].Berth == RECOVERY_SHIP_POSINDEX, 900);

        Sleep(26);
        Assert.All(lost, ship => Assert.InRange(Left(ship), 24 * Hour - 5, 24 * Hour));
        Sleep(2);
        Assert.All(lost, ship => Assert.InRange(Left(ship), 22 * Hour - 9, 22 * Hour));   // he has seen it
        SendBytes(b => b.GS_COMMAND_REQ((sbyte)eCOMMAND_TYPE.SHIP_RECOVERY, lost[0].Kind, Level: 0, Cnt: 1, PosIndex: 0,
            CurrentItem: [b.ITEM(0)], ShipID: lost[0].Id));
        _client.Until(() => lost[0].Berth < berths);
        Assert.Equal(RESERVED_DOCK_SHIP_POSINDEX, waiting.Berth);

        if (!sees) Sleep(26);   // the day on which he found her was over while he was away
        Assert.Contains(lost[1], Me.Ships);
        Sleep(26);
        Assert.DoesNotContain(lost[1], Me.Ships);
        Assert.InRange(waiting.Berth, 0, berths - 1);
        Assert.Contains(_client.In(() => Named(lost[1].Row!.strName)), Letter("SYSTEM_MAIL_WRECK_TITLE"));

        long Left(Server.Ship ship) => Me.Works.Single(work => work.Target == ship.Id).End - Now;
    }

    [Fact]
    public void Hunters_go_as_far_as_they_were_sent_and_tell_in_the_morning_what_they_did()
    {
        const int Near = 60, Hunts = 4;
        foreach (var ship in Me.Ships) (ship.Kind, ship.Durability, ship.Crew) = (12, 10_000_000, new() { [12] = 4000 });
        (Me.BeatenLevel, Me.Stamina, Me.Wood) = (20, 1000, 1_000_000);
        Me.Counts[(int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE] = Hunts;
        float Far(SeaThing thing) => System.Numerics.Vector2.Distance(new(thing.X, thing.Y), new(Me.IsleX, Me.IsleY));
        var prey = Nearest(thing =>
            thing.What == Occupancy.Monster && Far(thing) > Near && thing.Level > 10 && TableMonsterInfo.IsMonster(thing.Kind));
        _client.In(() => Mine.At<HuntsDesk>().BeginHunt(
            Mine.At<FleetsDesk>().SetSail(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, [.. Me.Ships], prey), prey.Kind));

        Sleep(8);
        Assert.Equal(Hunts, Me.Hunts.Count(hunt => hunt.Won && hunt.Monster == prey.Kind));
        Assert.Contains($"Fights won: {Hunts}", Letter("SYSTEM_MAIL_HUNT_TITLE"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_fight_in_the_night_tells_all_that_it_has_brought_and_a_defeat_leads_to_advice(bool wins)
    {
        foreach (var ship in Me.Ships) (ship.Kind, ship.Durability, ship.Crew) = (wins ? 12 : 1, 10_000_000, new() { [12] = wins ? 4000 : 1 });
        var foe = Nearest(thing => thing.What == Occupancy.Monster && thing.Level > 10 && TableMonsterInfo.IsMonster(thing.Kind));
        var bag = new Dictionary<int, long>(Me.Items);
        _client.In(() => Mine.At<FleetsDesk>().SetSail(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, [.. Me.Ships], foe));
        Sleep(8);
        var fight = Me.Hunts.Single();
        Assert.Equal((wins, !wins), (fight.Won, _client.In(() => User.Instance.NeedsNoviceGuide)));
        if (!wins) return;
        var row = TableMonsterInfo.Instance.Get(foe.Kind)!;
        var (pack, _) = _client.In(() => MonsterSpoils.Packed(row, row.MonsterRewards[0].Kind).First());
        Assert.Equal(Me.Items[pack] - bag.GetValueOrDefault(pack), fight.Spoils[pack]);
    }

    [Fact]
    public void Levels_that_the_lord_and_his_masters_have_reached_in_the_night_are_told_in_the_morning()
    {
        Sleep(3, () =>
        {
            Mine.At<LordDesk>().AddExperience(TableLordInfo.Instance.Get(Me.Level)!._requireExp);
            Mine.At<MastersDesk>().Teach(eEVENTCONDITION_TYPE.BLESSING_SHIP_SET, 0, 1000);
        });
        Assert.Contains($"risen to level {Me.Level} while", Letter("SYSTEM_MAIL_LORD_LEVEL_TITLE"));
        Assert.Matches(@"^Your \w+ has risen to level \d+ .*Hourglass", Letter("SYSTEM_MAIL_MASTER_LEVEL_TITLE"));
    }

    [Fact]
    public void Who_is_beaten_in_a_memory_in_the_night_wakes_up_in_the_morning()
    {
        const int InTheFog = 11;
        Me.Tale = new() { Id = InTheFog, Step = 4 };
        Sleep(3, () =>
        {
            var tale = Mine.At<TalesDesk>();
            var foe = TableStoryTriggerInfo.Instance.Get(InTheFog, 4)!.StorySpawn[0];
            Mine.At<FleetsDesk>().SetSail(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, [Me.Ships[0]], tale.ThingAt(InTheFog, foe.X, foe.Y)!);
            tale.EndFightInTale(new(Occupancy.Monster, 1, 1, 0, 0, InTheFog), won: false);
        });
        Assert.Empty(Me.Hunts);   // the other fleet has not fought on
        Assert.Equal((0, 0), (Me.Tale.Id, _client.In(() => User.Instance.Story.m_story_ID)));
        Assert.StartsWith("Your ships were beaten", _client.Text("PopUpAlarmDlg"));
    }

    [Fact]
    public void The_gift_for_a_first_clean_victory_is_told_in_the_morning()
    {
        const int Beast = 5;
        Sleep(3, () => Mine.At<QuestsDesk>().WinStars(TableMonsterInfo.Instance.Get(Beast)!, 3));
        Assert.Contains("Gold × 10", Letter("SYSTEM_MAIL_CLEAN_VICTORY_TITLE"));
    }

    [Fact]
    public void Traders_tell_in_one_letter_what_they_have_sold()
    {
        const int Harrow = 4, Ale = 502;
        void Sell(int count) => Mine.At<TradeDesk>().SellRest(
            new() { City = Harrow, Goods = { new() { Kind = Ale, Count = count, SellsItself = true } } });
        _client.Server.After(0, () => Sell(5));
        _client.Run(1);
        Assert.DoesNotContain(Me.Mails ?? [], mail => mail.Title == "SYSTEM_MAIL_SALE_TITLE");   // he has seen it
        Sleep(3, () =>
        {
            Sell(3);
            Sell(4);
        });
        Assert.Matches("Old Harrow.* 3 ale for .* silver(.|\\n)*Old Harrow.* 4 ale", Letter("SYSTEM_MAIL_SALE_TITLE"));
        Sleep(3, () =>
        {
            for (var i = 0; i < 500; i++) Sell(1);
        });
        Assert.Matches("3 ale(.|\\n)*More of the same since then: 4\\d\\d$", Letter("SYSTEM_MAIL_SALE_TITLE"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_captain_who_has_sold_nothing_says_so_unless_he_was_there_to_buy(bool isToSell)
    {
        Parcel dear = new() { Kind = 502, Count = 1, Price = 1_000_000, SellsItself = isToSell };
        Sleep(3, () => Mine.At<TradeDesk>().SellRest(new() { City = 4, Goods = { dear } }));
        Assert.Equal(isToSell, Me.Mails?.Exists(mail => mail.Text == "SYSTEM_MAIL_SALE_NOTHING") == true);
    }

    [Fact]
    public void A_piece_that_is_bought_back_in_the_night_is_told_of_with_its_buyer_and_the_gold()
    {
        const int Hat = 60101;
        var (buyer, gold) = (Nearest(thing => thing.IsHarbour), Me.Gold);
        _client.Server.State.Booties.Add(new() { Id = 1, Piece = new() { Id = Piece.FirstId, Kind = Hat, Tier = 2 }, Owner = buyer.Id,
            Raider = Me.Uid, Start = LocalServer.Now, End = LocalServer.Now + 12 * Hour, BoughtAt = LocalServer.Now + 6 * Hour });
        Sleep(10);
        var letter = Letter("SYSTEM_MAIL_BOUGHT_BACK_TITLE");
        Assert.All([_client.In(() => Named(TableItemInfo.Instance.Get(Hat)!.itemName)), _client.Server.Chat.Find(buyer.Id)!.Name,
            $"{Me.Gold - gold} gold"], part => Assert.Contains(part, letter));
    }

    [Fact]
    public void Royal_orders_and_presents_of_the_advisers_wait_for_the_player()
    {
        _client.Run(1);
        Sleep(40, () =>
        {
            Me.Castle.Level = 17;
            Mine.At<QuestsDesk>().UpdateQuests();
            foreach (var what in Enum.GetValues<eEVENTCONDITION_TYPE>()) Mine.At<SecretOrdersDesk>().CountOrders(what, 10_000_000);
        });
        Assert.InRange(Me.Orders.Single(orders => orders.Type == Royal).End - Now, 24 * Hour - 5, 24 * Hour);
        Assert.Contains(_client.In(() => TableTanseyInfo.Instance.GetAll().Values.Single(present => present.CastleLevel == Castle + 1).Kind),
            _presents);
    }
}
