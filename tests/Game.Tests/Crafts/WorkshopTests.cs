using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class WorkshopTests
{
    [Fact]
    public void Whoever_hunts_finds_all_that_equipment_is_made_of()
    {
        using var client = new TestClient();
        Assert.Empty(TableCraftEquipmentRecipeInfo.Instance.rcpBaseKindList.Where(kind => kind > 0)
            .Except(Enumerable.Range(1, 40).SelectMany(monster => TableMonsterInfo.Instance.Get(monster)!.MonsterRewards)
                .Select(reward => reward.Kind)));
    }

    [Fact]
    public void Equipment_is_made_of_the_materials_that_the_player_chooses()
    {
        const int Felt = 51101, PlainFelt = 52101;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        ann.Items[PlainFelt] = 5;
        Inventory.Instance.SetItemNum(0, PlainFelt, 5);
        UIFormManager.Instance.OpenUIForm<EquipmentCombinationListDlg>();
        client.Run(1);
        client.Tap(Node.FindActive("EquipmentCombinationListDlg")!.AllBelow<GridItem_EquipmentCombinationListDlg>().First().Node);
        client.Run(1);

        Node Row(string material) => Node.FindActive("EquipmentCombinationInfolDlg")!.AllBelow<RequirementRow>()
            .First(row => row.Node.AllBelow<Label>().Any(label => label.ProcessedText.StartsWith(material))).Node;
        client.Tap(Row("Felt  "));   // the common one is offered first
        client.Run(0.5f);
        var silver = ann.Silver;
        client.Tap("Button_Production");
        client.Run(2);
        Assert.Equal((4, 10), (ann.Items[PlainFelt], ann.Items[Felt]));
        Assert.InRange(ann.Silver, 0, silver - 1);
        Assert.Equal(ann.Silver, User.Instance.Silver);
        Assert.Null(Node.FindActive("EquipmentCombinationListDlg"));   // the port shows the work

        client.Until(() => Inventory.Instance.CraftedSomthing != null, 600);
        var piece = Inventory.Instance.CraftedSomthing!._id;
        SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(piece));
        client.Until(() => Node.FindActive("ObtentionDlg") != null);
        Assert.Equal(60101, Inventory.Instance.GetEquipment(piece)!._kind);
        client.Until(() => Inventory.Instance.IsNewEquip((int)piece));
    }

    [Fact]
    public void Who_lacks_a_material_is_led_to_a_monster_that_carries_it()
    {
        const int felt = 51101;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        foreach (var kind in ann.Items.Keys.Where(kind => kind % MaterialGrade.Step == felt % MaterialGrade.Step).ToArray())
            Inventory.Instance.SetItemNum(0, kind, 0);
        User.Instance.KillMonsterLevel = 5;   // patrols of level 6 have some, too, but are seldom there
        var hat = TableCraftEquipmentRecipeInfo.Instance.Get(60101)!;
        EquipmentCombinationInfolDlg.Show(TableCraftEquipmentSetInfo.Instance.Get(hat._setKind)!, hat._ceKind);
        client.Run(1);
        client.Tap(Node.FindActive("EquipmentCombinationInfolDlg")!.AllBelow<RequirementRow>()
            .First(row => row.Node.AllBelow<Label>().Any(label => label.ProcessedText.StartsWith("Felt  "))).Node);
        client.Run(1);
        Assert.Contains(Node.FindActive("MessageBoxDlg")!.AllBelow<Label>(), label => label.ProcessedText.Contains("Reef Crab"));
        client.Tap("Button_Yes");
        client.Until(() => GameMain.IsFieldStage && !UIFormManager.Instance.isShow<EquipmentCombinationInfolDlg>(), 60);
    }

    [Theory, InlineData(100, true), InlineData(MaterialGrade.ForNext - 1, false)]
    public void Fine_materials_are_mixed_of_plain_ones_as_soon_as_there_are_enough(int plain, bool mixes)
    {
        const int BestPieces = 5;
        using var client = new TestClient();
        client.EnterPort("ann");
        var piece = TableCraftEquipmentRecipeInfo.Instance.GetAll().Values.First(recipe => recipe.tierGrade == BestPieces);
        var material = TableCraftEquipmentRecipeInfo.Instance.rcpBaseKindList[piece._materialgroup[0]];
        for (var grade = 0; grade < 6; grade++)
            Inventory.Instance.SetItemNum(0, material + grade * MaterialGrade.Step, grade == 0 ? plain : 0);
        EquipmentCombinationInfolDlg.Show(TableCraftEquipmentSetInfo.Instance.Get(piece._setKind)!, piece._ceKind);
        client.Run(1);
        client.Tap(Node.FindActive("EquipmentCombinationInfolDlg")!.AllBelow<RequirementRow>().First(row => row.Node.AllBelow<Label>()
            .Any(label => label.ProcessedText.StartsWith(PublicUIMethod.AddGradeToCraftMaterialName(material + 2 * MaterialGrade.Step)))).Node);
        client.Run(1);
        Assert.Equal((mixes, !mixes), (UIFormManager.Instance.isShow<ItemCombineDlg>(), UIFormManager.Instance.isShow<MessageBoxDlg>()));
    }

    [Fact]
    public void The_hatter_learns_from_a_finished_hat_and_his_skill_helps_the_port()
    {
        const int Hatter = 1, Hat = 60101;
        const long Worn = Piece.FirstId, New = Worn + 1;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        var needed = TableMasterInfo.Instance.Get(Hatter, 0)!.LevelInfo.RequiredExp;
        ann.Masters[Hatter] = new() { Exp = needed - 1 };
        int[] options = [.. TableCraftEquipmentRecipeInfo.Instance.Get(Hat)!._bufUidSlots.Where(uid => uid > 0).Select(uid => (int)uid)];
        foreach (var (id, tier, state) in ((long, short, byte)[])[(Worn, 1, Piece.OnLord), (New, 3, Piece.Crafted)])
            ann.Equipment.Add(new() { Id = id, Kind = Hat, Type = 1, Tier = tier, Options = options, Values = [tier, tier],
                Shares = [tier, tier], State = state, Preset = 1 });
        SnapshotTests.Enter(client, again: true);
        var stat =
            (eBUFF_STAT_KIND)TableBuffElemInfo.Instance.Get(TableMasterInfo.Instance.Get(Hatter,
                0)!.LevelInfo.Reward.Buffs[0])!.buffProperty.GetKind(0);
        var before = BuffAssistant.GetTotalOnUser(1000, stat);

        SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(New));
        client.Tap("Button_GetReward");
        Assert.Equal(((short)1, ann.Masters[Hatter].Exp),
            (User.Instance.MasterContainer.GetMasterLevel(Hatter), User.Instance.MasterContainer.GetMasterExp(Hatter)));
        Assert.NotEqual(before, BuffAssistant.GetTotalOnUser(1000, stat));

        client.Tap("Button_Equip");   // the new hat is better than the one that the lord wears
        client.Until(() => ann.Equipment.Single(piece => piece.Worn).Id == New);
    }

    [Fact]
    public void Hourglasses_come_out_of_the_workshop_too()
    {
        const int Hourglass = 2703;
        using var client = new TestClient();
        client.EnterPort("ann");
        var held = Inventory.Instance.GetItemKindNum(Hourglass);
        ItemMakingDlg.Show(ItemMakingDlg.Craft.Hourglass);
        client.Tap("Button_Acceleration");
        client.Run(1);
        client.Server.State.Players[0].Works.Single().End = LocalServer.Now + 1;
        client.Until(() => Inventory.Instance.CraftedSomthing != null);
        var made = Inventory.Instance.CraftedSomthing!._id;
        SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(made));
        client.Run(0.5f);
        Assert.Equal((held + 1, null), (Inventory.Instance.GetItemKindNum(Hourglass), Inventory.Instance.CraftedSomthing));

        Make();
        client.Server.State.Players[0].Works.Single().End = LocalServer.Now + 1;
        client.Until(() => Inventory.Instance.CraftedSomthing != null);
        Make();   // what lies there is handed out first
        Assert.Equal((held + 2, null), (Inventory.Instance.GetItemKindNum(Hourglass), Inventory.Instance.CraftedSomthing));

        void Make()
        {
            ItemMakingDlg.Show(ItemMakingDlg.Craft.Hourglass);
            client.Tap("Button_Acceleration");
            client.Run(1);
        }
    }

    [Fact]
    public void Stones_make_a_good_piece_better_while_the_lord_wears_it()
    {
        const int Stone = 33000, Hat = 60101;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        int[] options = [.. TableCraftEquipmentRecipeInfo.Instance.Get(Hat)!._bufUidSlots.Where(uid => uid > 0).Select(uid => (int)uid)];
        ann.Equipment.Add(new() { Id = Piece.FirstId, Kind = Hat, Type = 1, Tier = 6, Options = options, Values = [0, 0], Shares = [0, 0],
            State = Piece.OnLord });
        SnapshotTests.Enter(client, again: true);
        // Chance decides which of its options a stone makes stronger
        double Strength() => options.Sum(uid =>
            Math.Abs(BuffAssistant.GetTotalOnUser(1000,
                (eBUFF_STAT_KIND)TableBuffElemInfo.Instance.Get(uid)!.buffProperty.GetKind(0)) - 1000));

        var (before, stones) = (Strength(), Inventory.Instance.GetItemKindNum(Stone));
        UIFormManager.Instance.GetUIForm<MainItemDlg>()!.OpenForLord((SLOT_TYPE)1, 0);
        client.Tap("Button_Grow");
        client.Tap("Sprite_Right");
        client.Until(() => Inventory.Instance.GetItemKindNum(Stone) < stones);
        Assert.Equal((1, stones - 1), (ann.Equipment[0].Grown.Sum(level => level), Inventory.Instance.GetItemKindNum(Stone)));
        Assert.True(Strength() > before);

        client.Tap("Sprite_Left");   // shared out again it comes out another way: it has been paid for
        client.Until(() => ann.Equipment[0].Proposed.Length > 0);
        Assert.NotEqual(ann.Equipment[0].Grown, ann.Equipment[0].Proposed);
    }

    [Fact]
    public void A_set_is_filled_before_the_lord_wears_it()
    {
        const int Hat = 60101;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        ann.HasWardrobe = true;
        Piece hat = new() { Id = Piece.FirstId, Kind = Hat, Type = 1, Tier = 6, Values = [0, 0], Shares = [0, 0],
            Options = [.. TableCraftEquipmentRecipeInfo.Instance.Get(Hat)!._bufUidSlots.Where(uid => uid > 0).Select(uid => (int)uid)] };
        ann.Equipment.Add(hat);
        SnapshotTests.Enter(client, again: true);
        UIFormManager.Instance.OpenUIForm<LordInfoDlg>();
        foreach (var button in (string[])["Button_Black2", "Head", "Button_Use"]) client.Tap(button);
        client.Until(() => hat.Preset == 2);
        Assert.Equal((1, false), ((int)ann.EquipmentPreset, hat.Worn));
        client.Until(() => ann.EquipmentPreset == 2 && hat.Worn);
    }

    [Fact]
    public void Better_materials_make_better_tiers_likely_for_every_piece()
    {
        using var client = new TestClient();
        foreach (var recipe in TableCraftEquipmentRecipeInfo.Instance.GetSetList(1)!.Concat(TableCraftEquipmentRecipeInfo.Instance.GetSetList(3)!))
        {
            var odds = Enumerable.Range(1, 3).Select(grade => CraftOdds.Of(recipe, [grade, grade, grade])).ToList();
            Assert.All(odds, each => Assert.Equal(10000, each.Sum(tier => tier.Chance)));
            var means = odds.Select(each => each.Sum(tier => tier.Tier * tier.Chance)).ToList();
            Assert.True(means[0] < means[1] && means[1] < means[2], string.Join(' ', means));
        }
    }

    [Fact]
    public void A_masterpiece_takes_its_master_and_a_higher_tier_always_does_more()
    {
        const int MasterHat = 60601, Hatter = 1;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        var (recipe, table) = (TableCraftEquipmentRecipeInfo.Instance.Get(MasterHat)!, TableCraftEquipmentRecipeInfo.Instance);
        table.InitRecipeGroupTable(false);
        int[] felt = [.. recipe._materialgroup.Take(3).Select(group => table.rcpBaseKindList[group])];
        foreach (var kind in felt) ann.Items[kind] = 100;
        ann.Silver = 100_000;
        var workshop = ann.Buildings.Find(building => building.Kind == KIND_BUILD_WORKSHOP)!;
        void Make() => Territory.Instance.Send_GS_COMMAND_REQ_CRAFT_EQUIPMENT2(workshop.Plate, MasterHat, Hatter, 3, felt[0],
            felt[1], felt[2], 0, 0, 0);

        Make();
        client.Run(1);
        Assert.Empty(ann.Works);
        ann.Masters[Hatter] = new() { Level = 2 };
        Make();
        client.Run(1);
        Assert.Equal(MasterHat, ann.Works.Single().Kind);

        var set = TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind)!;
        var option = TableBuffElemInfo.Instance.Get(recipe._bufUidSlots[0])!;
        for (var tier = recipe.GetMinTier(0) + 1; tier <= recipe.GetMaxTier(0); tier++)
            Assert.True(Amount(tier, luck: 0) > Amount(tier - 1, luck: 1), $"tier {tier}");

        float Amount(int tier, float luck) => Math.Abs(recipe.GetOptionAmount(option, set.level, tier, luck));   // times fall
    }
}
