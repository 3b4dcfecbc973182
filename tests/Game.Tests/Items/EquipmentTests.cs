using GaleHarbour.Server;
using static GaleHarbour.Inventory;

namespace GaleHarbour.Tests;

public sealed class EquipmentTests : IDisposable
{
    const int FirstOfSet = 60101;

    readonly TestClient _client = new();
    readonly Player _ann;

    public EquipmentTests()
    {
        _ann = SnapshotTests.Enter(_client);
        _ann.HasWardrobe = true;
        for (var i = 0; i < 6; i++)
            _ann.Equipment.Add(new()
            {
                Id = Piece.FirstId + i, Kind = FirstOfSet + i, Type = (short)(i + 1), Tier = (short)(i == 2 ? 4 : 6),
                Options = [.. TableCraftEquipmentRecipeInfo.Instance.Get(FirstOfSet + i)!._bufUidSlots.Where(uid => uid > 0)
                    .Select(uid => (int)uid)], Values = [0, 0], Shares = [500, 700 + i],
            });
        SnapshotTests.Enter(_client, again: true);
    }

    public void Dispose() => _client.Dispose();

    void Wear(long on, long off = 0)
    {
        SendBytes(b => b.GS_EQUIPMENT_SET_REQ(EQUIPID: on, UNEQUIPID: off));
        _client.Run(0.2f);
    }

    [Fact]
    public void Each_piece_and_the_full_set_count_while_they_are_worn_and_not_longer()
    {
        var stats = _ann.Equipment[0].Options.Select(uid => (eBUFF_STAT_KIND)TableBuffElemInfo.Instance.Get(uid)!.buffProperty.GetKind(0))
            .ToArray();
        string Strength() => string.Join(' ', stats.Select(stat => BuffAssistant.GetTotalOnUser(1000, stat)));

        List<string> before = [];
        foreach (var piece in _ann.Equipment)
        {
            before.Add(Strength());
            Wear(piece.Id);
        }
        var worn = Strength();
        Assert.Equal(7, before.Append(worn).Distinct().Count());
        Assert.True(PublicMethod.CheckValidSetBuffTier(out var set, out var tier));
        Assert.Equal((1, 4), (set, tier));
        Assert.Equal([.. _ann.Equipment.Select(piece => piece.Id)], Inventory.Instance.GetEquipPresetList(_ann.EquipmentPreset)!);
        Assert.True(User.Instance.LORD.GetBattlePowerByKind(BattlePower_Kind.MAKING) > 0);

        foreach (var preset in (byte[])[2, 1])   // the other one is empty
        {
            SendBytes(b => b.GS_EQUIPMENT_PRESET_SET_REQ(CurPresetNumCur: preset));
            _client.Run(0.2f);
            Assert.Equal(preset == 1 ? 6 : 0, Inventory.Instance.CntAllEquips());
            Assert.Equal(preset == 1 ? worn : before[0], Strength());
        }

        foreach (var piece in _ann.Equipment.AsEnumerable().Reverse())
        {
            Wear(0, piece.Id);
            Assert.Equal(before[^1], Strength());
            before.RemoveAt(before.Count - 1);
        }
        Assert.Equal((0L, 0L), (User.Instance.LORD.GetSlotItem(3), User.Instance.LORD.GetBattlePowerByKind(BattlePower_Kind.MAKING)));
    }

    [Fact]
    public void A_key_opens_the_wardrobe_once()
    {
        const int Key = 4019;
        (_ann.HasWardrobe, _ann.Items[Key]) = (false, 2);
        SnapshotTests.Enter(_client, again: true);
        void Use(int left)
        {
            SendBytes(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(ItemKind: Key, ItemNum: 1)));
            _client.Run(0.2f);
            Assert.Equal((7, left, left), ((int)User.Instance.Presets.MaxEquipPresetCount, (int)_ann.Items[Key],
                (int)Inventory.Instance.GetItemNum(Key)));
        }
        SendBytes(b => b.GS_EQUIPMENT_PRESET_SET_REQ(CurPresetNumCur: 2));
        _client.Run(0.2f);
        Assert.Equal((1, 1), ((int)User.Instance.Presets.MaxEquipPresetCount, (int)User.Instance.Presets.m_CurEquipPresetNum));
        Use(1);
        Use(1);
    }

    [Fact]
    public void Who_is_about_to_build_is_advised_the_set_that_helps()
    {
        Templates.Register();
        foreach (var piece in _ann.Equipment) Wear(piece.Id);   // a builder's
        var advice = UIFormManager.Instance.GetUIForm<EquipmentSlotRecommendDlg>()!;
        PublicMethod.CheckRecommandPreset(GameDefine.ePRESET_ADVICE_TYPE.BUILDING_UPGRADE, true, false);
        Assert.False(advice.Visible);

        SendBytes(b => b.GS_EQUIPMENT_PRESET_SET_REQ(CurPresetNumCur: 2));
        _client.Run(0.2f);
        PublicMethod.CheckRecommandPreset(GameDefine.ePRESET_ADVICE_TYPE.RESEARCH, true, false);
        Assert.False(advice.Visible);
        PublicMethod.CheckRecommandPreset(GameDefine.ePRESET_ADVICE_TYPE.BUILDING_UPGRADE, true, false);
        Assert.True(advice.Visible);
        _client.Tap("Button_Equip");
        _client.Until(() => User.Instance.Presets.m_CurEquipPresetNum == 1);
    }

    [Fact]
    public void What_is_sold_or_taken_out_of_the_workshop_leaves_its_place()
    {
        var (first, silver) = (_ann.Equipment[0].Id, User.Instance.Silver);
        _client.Server.After(0, () => _client.Server.Sessions[0].MarkNew((int)first));
        _client.Until(() => Inventory.Instance.NewItemCount() == 1);
        SendBytes(b => b.GS_EQUIPMENT_SELL_REQ(EquipID: first));
        _client.Run(0.2f);
        Assert.Null(Inventory.Instance.GetEquipment(first));
        Assert.False(Inventory.Instance.IsNewEquip((int)first));
        Assert.True(User.Instance.Silver > silver);
        Assert.Equal((_ann.Silver, 5), (User.Instance.Silver, Inventory.Instance.GetEquipments().Count));

        _ann.Equipment[0].State = Piece.Crafted;
        SnapshotTests.Enter(_client, again: true);
        var made = Inventory.Instance.CraftedSomthing!;
        SendBytes(b => b.GS_EQUIPMENT_STATE_UPDATE_REQ(ID: made._id, STATE: (byte)EQUIPMENT_STATE.UNEQUIP));
        _client.Run(0.2f);
        Assert.Null(Inventory.Instance.CraftedSomthing);
        Assert.Contains(made, Inventory.Instance.GetEquipments());
    }

    [Fact]
    public void Growth_is_paid_by_the_price_on_the_screen_and_what_is_shared_out_anew_waits_for_the_player()
    {
        Templates.Register();
        var (id, piece) = (_ann.Equipment[0].Id, _ann.Equipment[0]);
        _ann.Items[33000] = 100;
        SnapshotTests.Enter(_client, again: true);
        Wear(id);
        var plain = BuffAssistant.GetTotalOnUser(1000, Stat(0)) + BuffAssistant.GetTotalOnUser(1000, Stat(1));

        EquipGrowthLDlg.OpenWithEquipData(id);
        for (var i = 1; i <= 3; i++) _client.Tap("Sprite_Right");
        _client.Until(() => Inventory.Instance.GetEquipment(id)!.GetTotalGrowPoint() == 3);
        Assert.Equal((94L, 94L), (_ann.Items[33000], Inventory.Instance.GetItemNum(33000)));
        Assert.NotEqual(plain, BuffAssistant.GetTotalOnUser(1000, Stat(0)) + BuffAssistant.GetTotalOnUser(1000, Stat(1)));

        _client.Tap("Sprite_Left");
        _client.Until(() => piece.Proposed.Length > 0);
        SnapshotTests.Enter(_client, again: true);   // it waits through a new sign-in
        var proposed = Inventory.Instance.GetEquipmentsDistribute(id)!.GrowingLv;
        Assert.Equal(3, proposed.Sum(level => level));
        EquipGrowthLDlg.OpenWithEquipData(id);
        _client.Tap("Sprite_Right");
        _client.Until(() => Inventory.Instance.GetEquipmentsDistribute(id) == null);
        Assert.Equal(proposed, piece.Grown);
        Assert.Equal(proposed, Inventory.Instance.GetEquipment(id)!._growingLv);

        eBUFF_STAT_KIND Stat(int option) => (eBUFF_STAT_KIND)TableBuffElemInfo.Instance.Get(piece.Options[option])!.buffProperty.GetKind(0);
    }

    [Fact]
    public void Forging_anew_never_makes_a_piece_worse_and_gets_cheaper_after_tries_in_vain()
    {
        Templates.Register();
        var piece = _ann.Equipment[2];
        _ann.Items[33000] = 100_000;
        SnapshotTests.Enter(_client, again: true);
        EquipmentEnhanceLDlg.OpenFor(Inventory.Instance.GetEquipment(piece.Id)!);
        _client.Until(() => UIFormManager.Instance.isShow<EquipmentEnhanceLDlg>());
        for (var tries = 0; tries < 200 && UIFormManager.Instance.isShow<EquipmentEnhanceLDlg>(); tries++)
        {
            var (tier, stones, due) = (piece.Tier, _ann.Items[33000],
                int.Parse(_client.Text("Label_Stone1").Trim('/', ' ').Replace(",", "")));
            _client.Tap("Button_Enhance");
            _client.Until(() => _ann.Items[33000] != stones);
            _client.Run(0.3f);
            Assert.Equal(stones - due, _ann.Items[33000]);
            Assert.True(piece.Tier > tier ? piece.Failures == 0 : piece.Tier == tier && piece.Failures > 0);
            Assert.Equal(piece.Tier, Inventory.Instance.GetEquipment(piece.Id)!._grade);
            if (piece.Tier > tier) _client.Tap("Button_Close");   // what it has become is shown
        }
        Assert.False(EquipmentEnhanceLDlg.CanReforge(Inventory.Instance.GetEquipment(piece.Id)!));
        var told = _client.Server.Chat.Lines(GaleHarbour.Server.Chat.All)
            .Last(line => line.Type == (byte)eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE);
        Assert.EndsWith("finer than before!", _client.In(() =>
            new CHAT_INFO { ChatType = eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE, Message = told.Text, Param = told.Param }.GetWords()));
    }
}
