using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public sealed class CharterTests : IDisposable
{
    const int Month = 30 * 24 * 60 * 60, SealedChest = 1903;

    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void The_charter_is_paid_each_month_until_it_is_ended_or_the_purse_is_empty()
    {
        _client.EnterPort("ann");
        var (ann, charter) = (_client.Server.State.Players[0], TableMonthlyBillingInfo.Instance.getList()[0]);
        var orders = User.Instance.subscriber;
        ann.Purse.Money = 2 * charter.Item_Price - 100;
        var chests = () => ann.Mails!.Count(mail => mail.Present.ContainsKey(SealedChest));
        var before = BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.TIME_RESEARCH);

        UIFormManager.Instance.OpenUIForm<MonthlyBillingQuestionDlg>();
        _client.Until(() => User.Instance.KestroShop.Purse == ann.Purse.Money);
        _client.Tap("Button_Order");
        _client.Tap("Button_Confirm");
        _client.Until(() => orders.GetByCode(charter.CashPack_Kind) is { GoesOn: true });
        Assert.Equal((charter.Item_Price - 100, 1), (ann.Purse.Money, chests()));
        Assert.NotEqual(before, BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.TIME_RESEARCH));
        _client.Until(() => CityBuffs.Running(CityBuffs.INSURANCE, GameDefine.INSURANCE_ITEM_KIND) != null);

        // Ended and taken up again, it is not paid twice
        orders.EndOrder();
        _client.Until(() => orders.GetByCode(charter.CashPack_Kind) is { GoesOn: false });
        orders.Order(charter.CashPack_Kind);
        _client.Until(() => orders.GetByCode(charter.CashPack_Kind) is { GoesOn: true });
        Assert.Equal((charter.Item_Price - 100, 1), (ann.Purse.Money, chests()));

        _client.Server.Step(Month + 1);   // the purse has filled meanwhile
        _client.Until(() => chests() == 2);
        Assert.Equal(ann.Shopping.CharterUntil, ann.Works.Single(work => work.Kind == GameDefine.INSURANCE_ITEM_KIND).End);

        (ann.Purse.Money, ann.Shopping.CharterUntil) = (0, LocalServer.Now);
        _client.Until(() => BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.TIME_RESEARCH) == before);
        Assert.Equal((0L, 2, null), (ann.Purse.Money, chests(), orders.GetByCode(charter.CashPack_Kind)));
    }

    [Fact]
    public void An_insured_lord_loses_half_of_what_raiders_carry_off()
    {
        _client.EnterPort("ann");
        using var bob = new TestClient(_client);
        bob.EnterPort("bob");
        var (ann, ben) = (_client.Server.State.Players[0], _client.Server.State.Players[1]);
        foreach (var ship in ann.Ships) (ship.Durability, ship.Crew) = (1400, new() { [4] = 60 });
        (ben.Troops, ben.Silver) = (new() { [1] = 10 }, 500_000);
        ben.Ships.ForEach(ship => ship.Crew = new() { [1] = 2 });
        ben.Buildings.Find(building => building.Kind == KIND_BUILD_RAMPART)!.Durability = 1;
        ben.Works.Add(new() { Id = 1, Type = GameDefine.eCOMMAND_TYPE.ISLE_INSURANCE_TYPE, Kind = GameDefine.INSURANCE_ITEM_KIND,
            End = LocalServer.Now + Month });
        _client.In(() =>
        {
            SendBytes(b => b.GS_FIELD_COMMAND_REQ(CommandType: (sbyte)eFIELD_COMMAND_TYPE.BATTLE_USER,
                ShipIDX: [.. ann.Ships.Select(ship => ship.Id), .. new long[10 - ann.Ships.Count]], EndX: ben.IsleX, EndY: ben.IsleY));
            return 0;
        });
        var hidden = ben.HiddenStocks.Silver;
        _client.Until(() => ben.Silver < 500_000, 200);
        // some got into the cave
        Assert.Equal(ann.Fleets[0].Spoils.Silver, 2 * (500_000 - ben.Silver - (ben.HiddenStocks.Silver - hidden)), 2.0);
    }
}
