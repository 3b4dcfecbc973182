namespace GaleHarbour.Tests;

public sealed class InventoryTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly List<(int, long)> _told = [];

    public InventoryTests() => Inventory.Instance.onUpateItem += (kind, num) => _told.Add((kind, num));

    public void Dispose() => _world.Dispose();

    [Fact]
    public void An_item_leaves_the_bag_with_its_last_piece()
    {
        var bag = Inventory.Instance;
        bag.SetItemNum(0, 2800, 5);
        bag.AddItemNum(0, 2800, -5);
        bag.SetItemNum(0, 2801, 0);

        Assert.Empty(bag.GetAllItem());
        Assert.Equal([(2800, 5L), (2800, 0L)], _told);
        Assert.False(bag.SetItemNum(0, 0, 5));
    }

    [Fact]
    public void Counts_beyond_an_int_stay_whole_and_never_turn_negative()
    {
        Inventory.Instance.SetItemNum(0, 2800, 3_000_000_000);
        Assert.Equal((3_000_000_000, int.MaxValue), (Inventory.Instance.GetItemKindNum(2800), Inventory.Instance.GetItemNum(2800)));
    }

    [Fact]
    public void Tickets_period_items_and_treasures_go_their_own_ways()
    {
        var bag = Inventory.Instance;
        bag.SetItem(0, 4017, 2, 0, 900);
        bag.SetItem(0, 33305, 0, 100, 200);
        bag.SetItem(0, 150000, 3, 0, 0);
        bag.SetItem(0, 200001, 30, 0, 0);
        bag.AddItemNum(0, 200001, 10);
        bag.AddItemNum(0, 150001, 1);

        Assert.Equal(900, bag.BattleroyalTicketExpiredTime);
        Assert.Equal(200, bag.GetPeriodEndTime(33305));
        Assert.Equal(3, bag.TreasureInven.Get(150000)?.Count);
        Assert.Equal(40, bag.TreasureInven.GetItem(200001)?.Exp);
        Assert.Equal(1, bag.TreasureInven.Get(150001)?.Count);
        Assert.Equal([4017], bag.GetAllItem().Select(item => item.kind));

        bag.SetItemNum(0, 4017, 0);
        Assert.Equal(0, bag.BattleroyalTicketExpiredTime);
    }
}
