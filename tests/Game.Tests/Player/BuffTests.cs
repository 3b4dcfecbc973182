namespace GaleHarbour.Tests;

public sealed class BuffTests : IDisposable
{
    const int Multiply = 1, Add = 2, Discount = 3;
    const eBUFF_STAT_KIND Troops = eBUFF_STAT_KIND.AMOUNT_TRAIN_TROOPS;
    readonly World.Back _world = new World().Enter();

    public void Dispose() => _world.Dispose();

    static BuffUnit Buff(uint uid, int calc, long units, int kind, eBUFF_TARGET target = 0, eBUFF_SITUATION situation = 0)
    {
        var buff = new BuffUnit(7, 2, new(uid, (int)target, (int)situation, [kind]));
        buff.SetUnitValue(units, calc);
        return buff;
    }

    // The last bit counts: 110.00000000000001 is shown as 111.
    [Theory]
    [InlineData(1000, 2500, 0, -2000, 1000)]
    [InlineData(1000, -2500, 0, 0, 800)]
    [InlineData(100, 1000, 0, 0, 110.00000000000001)]
    [InlineData(5000, 5000, 0, -3000, 5250.000000000001)]
    [InlineData(100, 0, 50000, 0, 105)]
    [InlineData(1000, 0, 0, -9000, 100)]
    [InlineData(1000, 0, 0, -9001, 99.9)]
    [InlineData(1000, 0, 0, -20000, 99.9)]
    [InlineData(1000, 0, 0, 500, 1000)]
    public void Buffs_multiply_then_add_then_discount(double value, long mul, long add, long dis, double expected) =>
        Assert.Equal(expected, BuffCalculator.GetTotalDirectlyByUnitValues(value, mul, add, dis));

    [Fact]
    public void Critical_rates_change_in_basis_points() =>
        Assert.Equal(305, BuffCalculator.GetAppliedBasisPointByUnitValues(1500, new(2000, 500, 0)));

    [Fact]
    public void Taking_off_one_piece_leaves_what_another_gives()
    {
        var buffs = User.Instance.buffController;
        buffs.CreateTable(4);
        buffs.AttachToAffectedTable(4);
        buffs.SetBuffsOf(4, 1001, [Buff(5, Multiply, 1000, (int)Troops)]);
        buffs.SetBuffsOf(4, 1002, [Buff(5, Multiply, 3000, (int)Troops)]);
        Assert.Equal(140, BuffAssistant.GetTotalOnUser(100, Troops));

        buffs.DeleteBuffsOf(4, 1002);
        Assert.Equal(110, BuffAssistant.GetTotalOnUser_U(100, Troops));   // not 111 for what the machine's arithmetic adds
        Assert.Equal(110, BuffAssistant.GetTotalOnUser_L(100, Troops));

        buffs.DeleteAllBuffsIn(4);
        buffs.AddBuffs(4, [Buff(5, Multiply, 2000, (int)Troops)]);
        Assert.False(buffs.DeleteBuffsOf(4, 1001));
        Assert.Equal(120, BuffAssistant.GetTotalOnUser(100, Troops));
    }

    [Fact]
    public void A_tier_takes_the_buffs_of_all_tiers_and_those_of_the_guild()
    {
        var (player, guild) = (new BuffController(7, 2), new BuffController(3, 3));
        foreach (var (buffs, table) in new[] { (player, 3), (guild, 6) })
        {
            buffs.CreateTable(table);
            buffs.AttachToAffectedTable(table);
        }
        player.AttachToAffectedTable(guild.afftectedTable);
        var all = Buff(1, Multiply, 1000, 30300);
        var first = Buff(2, Multiply, 200, 30301);
        player.AddBuffs(3, [all, first, Buff(3, Add, 300, 30300)]);
        guild.AddBuffs(6, [Buff(4, Discount, -500, 30300)]);

        UNITVALUE Figure(int kind, bool compatible = true) =>
            player.afftectedTable.GetFigure(kind, out var figure, null, compatible) ? figure : default;
        Assert.Equal(new(1200, 300, -500), Figure(30301));
        Assert.Equal(new(200, 0, 0), Figure(30301, false));
        Assert.Equal(new(1000, 300, -500), Figure(30300));
        Assert.Equal([2u, 3, 1], player.afftectedTable.GetAppliedBuffs(30301).Select(buff => buff.buffUID));

        player.DetachFromAffectedTable(3, 3);
        player.DeleteTable(3);
        Assert.Equal(default, Figure(30301));
    }

    // Whether a buff counts for player 7 of guild 3, for their ship 9, and for the ship in a fleet that player 8 leads
    [Theory]
    [InlineData(2, 7, eBUFF_TARGET.OWNER, "player ship fleet")]
    [InlineData(2, 7, eBUFF_TARGET.ALLIENCE, "")]
    [InlineData(2, 8, eBUFF_TARGET.ALLIENCE, "fleet")]
    [InlineData(2, 8, eBUFF_TARGET.ENEMY, "player ship")]
    [InlineData(3, 3, eBUFF_TARGET.ALLIENCE, "player ship fleet")]
    [InlineData(3, 3, eBUFF_TARGET.OWNER, "player")]
    [InlineData(3, 4, eBUFF_TARGET.ALLIENCE, "")]
    [InlineData(3, 4, eBUFF_TARGET.ENEMY, "player ship fleet")]
    [InlineData(1, 9, eBUFF_TARGET.OWNER, "ship fleet")]
    [InlineData(4, 7, eBUFF_TARGET.OWNER, "")]
    [InlineData(5, 0, eBUFF_TARGET.ALLIENCE, "player ship fleet")]
    public void A_buff_counts_for_whom_its_holder_means_it(int holderType, long holder, eBUFF_TARGET target, string expected)
    {
        var table = new BuffTable();
        table.SetTag(holder, holderType);
        table.AddBuff(Buff(1, Multiply, 1000, 30300, target));
        (string, BuffPredicator)[] owners =
        [
            ("player", new BuffPredUserDefault().Option(7, 3, 0)),
            ("ship", new BuffPredShipDefault().Option(9, 7, 3, 0)),
            ("fleet", new BuffPredShipBattle().Option(9, 7, 3, 8, 0)),
        ];
        Assert.Equal(expected,
            string.Join(' ', owners.Where(owner => table.GetFigure(30300, out _, owner.Item2)).Select(owner => owner.Item1)));
    }

    [Fact]
    public void A_buff_for_a_situation_counts_only_there()
    {
        var table = new BuffTable();
        table.SetTag(7, 2);
        table.AddBuff(Buff(1, Multiply, 1000, 30300, 0, eBUFF_SITUATION.HUNTING));
        Assert.Equal([false, true, false],
            new[] { 0, 4, 5 }.Select(now => table.GetFigure(30300, out _, new BuffPredUserDefault().Option(7, 3, now))));
    }

    [Fact]
    public void Costs_are_rounded_up_and_gains_down()
    {
        var buffs = User.Instance.buffController;
        buffs.CreateTable(3);
        buffs.AttachToAffectedTable(3);
        buffs.AddBuffs(3, [Buff(1, Discount, -1500, 21000), Buff(2, Discount, -1000, 10900), Buff(3, Discount, -1500, 51500)]);

        var troops = new NrBarrackDataInfo { Army_Class = 2, HireBread = 1000, HireWood = 99, HireSilver = 10, HireTime = 3600,
            ReleaseRatio = 10_000 };
        var price = OrderPrice.OfTroops(troops, 1, Buyer.Me);
        Assert.Equal((850L, 85L, 9L, 3240L), (price.Bread, price.Wood, price.Silver, price.Seconds));
        Assert.Equal((850L, 84L, 8L), OrderPrice.Ransom(troops, 1, Buyer.Me));
        troops.Army_Class = 4;
        Assert.Equal(1000, OrderPrice.OfTroops(troops, 1, Buyer.Me).Bread);   // of no class that buffs know
    }
}
