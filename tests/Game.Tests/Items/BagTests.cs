using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The bag, opened and used as a player would.</summary>
public sealed class BagTests : IDisposable
{
    const int WoodPack = 1200;

    static long InPack => TableItemInfo.Instance.Get(WoodPack)!.itemvalue2;

    readonly TestClient _client = new();
    readonly Player _ann;

    public BagTests()
    {
        var grown = _client.Server.Settle!;
        _client.Server.Settle = player =>
        {
            grown(player);
            MayRaise(player, troops: 2);
        };
        _client.EnterPort("ann");
        _ann = _client.Server.State.Players[0];
        _client.Tap("Button_Item");
        _client.Run(0.5f);
    }

    /// <summary>Gives the houses and the plan that these troops need.</summary>
    static void MayRaise(Player player, int troops)
    {
        var row = TableBarrackInfo.Instance.Get(troops)!;
        foreach (var house in player.Buildings)
            if (house.Kind is KIND_BUILD_BARRACK or KIND_BUILD_FORGE)
                (house.Level, house.Status) = ((short)row.HireBarrackLevel, BuildStatus.Normal);
        player.Research[row.SkillKind] = row.SkillLevel;
    }

    public void Dispose() => _client.Dispose();

    static MainItemDlg Bag => UIFormManager.Instance.FindUIForm<MainItemDlg>()!;

    /// <summary>The place that shows an item or a piece of equipment.</summary>
    static Node Place(long id)
    {
        var row = Bag.Node.AllBelow<BagRow>().First(row => row.Info?.Ids.Contains(id) == true);
        return row.GetItemControl(Array.IndexOf(row.Info!.Ids, id))!;
    }

    /// <summary>Scrolls down to a place and chooses it.</summary>
    void Choose(long id)
    {
        bool IsLaid() => Bag.Node.AllBelow<BagRow>().Any(row => row.Info?.Ids.Contains(id) == true);
        // Rows are laid just before they come into view
        for (var more = IsLaid() ? 0 : 20; more > 0; more = IsLaid() && more > 2 ? 2 : more - 1)
        {
            _client.Drag(new(360, 500), new(360, 700));
            _client.Run(1);
        }
        _client.Tap(Place(id));
        _client.Run(0.5f);
    }

    static string Said(Node place) =>
        string.Join(' ', place.AllBelow<Label>().Select(label => label.ProcessedText).Where(text => text != ""));

    [Fact]
    public void A_sale_brings_what_the_bag_has_promised_also_for_a_piece_that_has_grown()
    {
        const int Hat = 60101, Stone = 33000;
        int[] options = [.. TableCraftEquipmentRecipeInfo.Instance.Get(Hat)!._bufUidSlots.Where(uid => uid > 0).Select(uid => (int)uid)];
        _ann.Equipment.Add(new() { Id = Piece.FirstId, Kind = Hat, Type = 1, Tier = 6, Options = options, Values = [0, 0],
            Shares = [500, 500],
            Grown = [4, 0, 0, 0, 0, 0] });
        SnapshotTests.Enter(_client, again: true);
        MainItemDlg.OpenAtEquipment(Piece.FirstId);
        _client.Tap("Button_CheckBar");
        _client.Tap(Place(Piece.FirstId));
        _client.Run(1);
        var (stones, promised) = (_ann.Items.GetValueOrDefault(Stone), long.Parse(_client.Text("Label_WealthCount_02")));
        _client.Tap("Button_BundleSale");
        _client.Tap("Button_Yes");
        _client.Until(() => _ann.Equipment.Count == 0);
        Assert.Equal((6 + 5, stones + promised), (promised, _ann.Items[Stone]));   // by its tier, and half of what made it grow
    }

    [Fact]
    public void Packs_fill_the_stock_and_the_next_item_moves_up_after_the_last()
    {
        var (wood, held) = (User.Instance.Wood, (int)_ann.Items[WoodPack]);
        _client.Tap(Place(WoodPack));
        _client.Run(0.5f);
        while (_client.Text("Input_UseNum") != "3") _client.Tap("Button_Sprite_Minus");
        Assert.StartsWith(PublicUIMethod.ThousandSeparateString(wood + 3 * InPack) + "/", _client.Text("Label_HaveReource"));

        _client.Tap("Button_Ext");
        _client.Run(0.5f);
        Assert.Equal((wood + 3 * InPack, held - 3), (_ann.Wood, _ann.Items[WoodPack]));
        Assert.Equal(_ann.Wood, User.Instance.Wood);
        Assert.Equal($"Wood: +{3 * InPack:N0}", _client.Text("PopUpAlarmDlg"));
        Assert.Contains((held - 3).ToString(), Said(Place(WoodPack)));

        var (row, next) = (Place(WoodPack).GetAbove<BagRow>()!, Place(WoodPack + 1));
        var others = _ann.Items[WoodPack + 1];
        while (_ann.Items[WoodPack] > 0)
        {
            _client.Tap("Button_Ext");
            _client.Run(0.5f);
        }
        _client.Tap("Button_Ext");   // one tap too many
        _client.Run(0.5f);
        Assert.Equal(others, _ann.Items[WoodPack + 1]);
        Assert.NotSame(next, Place(WoodPack + 1));
        Assert.True(Place(WoodPack + 1).GetAbove<BagRow>()!.Info!.IsExtension);   // it can be used at once
    }

    [Fact]
    public void Out_of_some_chests_the_player_takes_what_they_choose()
    {
        const int Chest = 1902, Silver = 1400;
        var before = _ann.Items.GetValueOrDefault(Silver);
        _client.Tap(Place(Chest));
        _client.Run(0.5f);
        while (_client.Text("Input_UseNum") != "2") _client.Tap("Button_Sprite_Minus");
        _client.Tap("Button_Ext");
        _client.Until(() => Node.FindActive("GetItemSelectDlg") != null);
        _client.Tap("Button_Confirm");   // nothing is chosen yet
        _client.Tap(Node.FindActive("GetItemSelectDlg")!.AllBelow<GridItem_Package>().First(row => row.Record.ItemKind == Silver).Node);
        _client.Tap("Button_Confirm");
        _client.Run(0.5f);
        Assert.Equal((before + 12, 8), (_ann.Items[Silver], _ann.Items[Chest]));
        Assert.Equal(before + 12, Inventory.Instance.GetItemKindNum(Silver));
    }

    static Node OfDialog(string name) => Node.FindActive("ItemCombineDlg")!.AllBelow<Widget>().First(part => part.Node.Name == name).Node;

    [Fact]
    public void Things_become_others_as_long_as_there_are_enough()
    {
        const int Lure = 4501, Stripes = 4601, Felt = 51101, Horsehair = 51102, NextGrade = 1000;
        Choose(Stripes);
        _client.Tap("Button_Ext");
        _client.Run(0.5f);
        while (_client.Text("Input_CombineNum") != "4") _client.Tap(OfDialog("Button_Sprite_Minus"));
        var veterans = _ann.Troops[2];
        _client.Tap("Button_Combine");
        _client.Run(1);
        Assert.Equal(veterans + 4, Territory.Instance.GetUnitCount(2, out var now) ? now : 0);
        _client.Tap(OfDialog("Button_Return"));
        _client.Run(0.5f);

        Choose(Lure);
        _client.Tap("Button_Mix");
        _client.Run(0.5f);
        Assert.Equal("10/9", _client.Text("Label_Item_Number"));
        _client.Tap("Button_Combine");
        _client.Run(1);
        Assert.Equal((1, 3), (_ann.Items[Lure], Inventory.Instance.GetItemKindNum(Lure + 1)));
        Assert.Null(Node.FindActive("ItemCombineDlg"));   // one is not enough for another

        _client.Tap("Tap_Button_Material");
        _client.Run(0.5f);
        Choose(Felt);
        _client.Tap("Button_Mix");
        _client.Run(0.5f);
        _client.Tap(Node.FindActive("ItemCombineDlg")!.AllBelow<GridItem_Material>().First(row => row.Record.kind == Horsehair).Node);
        _client.Tap("Button_Combine");
        _client.Run(1);
        Assert.Equal((10, 2, 2), (_ann.Items[Felt], _ann.Items[Horsehair], Inventory.Instance.GetItemKindNum(Horsehair + NextGrade)));
        Assert.Contains("2", Said(Place(Horsehair + NextGrade)));
    }

    [Fact]
    public void The_bag_leads_back_to_the_lord_unless_the_player_is_led_elsewhere()
    {
        foreach (var (leave, isElsewhere) in ((Action, bool)[])[(() => Bag.Close(), false),
            (UIFormManager.Instance.CloseAllNonStatic, true), (MainItemDlg.Leave, true)])
        {
            UIFormManager.Instance.GetUIForm<MainItemDlg>()!.OpenForLord(SLOT_TYPE.HEAD, 0);
            _client.Run(1);
            leave();
            _client.Run(1);
            Assert.Equal(!isElsewhere, UIFormManager.Instance.isShow<LordInfoDlg>());
            UIFormManager.Instance.CloseAllNonStatic();
            _client.Run(1);
        }
    }

    [Fact]
    public void What_a_letter_brings_for_the_first_time_is_marked_until_it_is_used_up()
    {
        const int Chest = 1904;
        var (server, letter) = (_client.Server.Sessions[0], new Mail { Category = eMAIL_CATEGORY.NOTICE, Present = { [Chest] = 1 } });
        server.At<MailDesk>().Deliver(letter);
        SendBytes(b => b.GS_MAIL_APPENDING_GET_REQ([letter.Id]));
        _client.Until(() => Inventory.Instance.IsNewItem(Chest));
        Assert.Equal(1, Inventory.Instance.NewItemCount());
        _client.Server.After(0, () => server.Spend(Chest, 1));
        _client.Until(() => Inventory.Instance.NewItemCount() == 0);
    }

    [Fact]
    public void Each_page_shows_its_own_and_forgets_what_was_new_when_the_player_leaves()
    {
        // A package brings things that the player has never had.
        _client.Tap(Place(1901));
        _client.Run(0.5f);
        while (_client.Text("Input_UseNum") != "1") _client.Tap("Button_Sprite_Minus");
        _client.Tap("Button_Ext");
        _client.Until(() => Node.FindActive("GetItemPackageDlg") != null);
        _client.Run(0.5f);
        Assert.Equal("3",
            Said(Node.FindActive("GetItemPackageDlg")!.AllBelow<GridItem_Package>().First(row => row.Record.ItemKind == 33000).Node)
                .Split(' ')[^1]);
        Assert.NotNull(Node.FindActive("FX_UI_GetItemPackage2"));   // a find like these is celebrated
        _client.Tap("Button_Confirm");
        _client.Run(0.5f);
        Assert.NotEmpty(_ann.NewItems);
        Assert.Equal(Inventory.Instance.NewCounts[0].ToString(), _client.Text("Label_Number_1"));

        _client.Tap("Tap_Button_Material");
        _client.Run(0.5f);
        Assert.Empty(_ann.NewItems);
        Assert.Null(Node.FindActive("Notice_Number_1"));
        Assert.Contains("10", Said(Place(51101)));
        Assert.Throws<InvalidOperationException>(() => Place(WoodPack));
        _client.Tap("Button_Return");
        _client.Run(0.5f);
        Assert.NotNull(Node.FindActive("Button_Item"));

        // All lords have read of the find.
        Assert.Contains(_client.Server.Chat.Lines(GaleHarbour.Server.Chat.All), line => line.Param == "0&0&1901&33000&3&ann");
    }
}
