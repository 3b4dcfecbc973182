namespace GaleHarbour.Server;

/// <summary>The lord's equipment: made in the workshop, worn, kept in presets, taken apart.</summary>
sealed partial class EquipmentDesk : Desk
{
    const int MostTier = 10, RareTier = 4;
    /// <summary>One piece in so many gives twice its stones when it is taken apart.</summary>
    const int LuckyOneIn = 20;

    /// <summary>A lord has room for one set of equipment, until a key opens his wardrobe.</summary>
    byte EquipmentPresets =>
        (byte)(Me.HasWardrobe || Me.Equipment.Exists(piece => piece.Preset > 1) ? TableConstData.Instance.CONST_EQUIP_PRESET_SLOT_MAX : 1);

    internal void SendEquipmentPresets() =>
        Send(b => b.GS_USER_EQUIPPRESET_INFO_GET_NFY(MaxPresetCount: EquipmentPresets, CurPresetNum: Me.EquipmentPreset));
    void GS_USER_EQUIPPRESET_INFO_GET_REQ(Fb.GS_USER_EQUIPPRESET_INFO_GET_REQ request) => SendEquipmentPresets();

    internal void OpenWardrobe(int key)
    {
        if (EquipmentPresets > 1)
        {
            At<BagDesk>().Refuse(key, ItemResult.WardrobeOpen);
            return;
        }
        Spend(key, 1);
        Me.HasWardrobe = true;
        Send(b => b.GS_USER_EQUIPPRESET_INFO_SET_ACK(0, EquipmentPresets, key, (int)Me.Items[key]));
    }

    internal static Offset<Fb.EQUIPMENT> Equipment(FlatBufferBuilder b, Piece piece) =>
        b.EQUIPMENT(piece.Id, piece.State, Type: piece.Type, Grade: piece.Tier, Kind: piece.Kind, OptKind: piece.Options,
            OptValue: piece.Values, OptPercentage: piece.Shares, PresetNum: piece.Preset, GrowingLv: piece.Grown);

    /// <summary>A speed-up item, which the workshop hands out like a piece of equipment.</summary>
    internal int MakeSpeedUp(Order order)
    {
        if (Me.HouseOn(order.Plate) is not { } workshop || TableBlacksmithInfo.Instance.Get(order.Kind) is not { } row)
            return R_FAIL_COMMON_WRONG_REQ;
        if (workshop.Level < row.level) return R_FAIL_BUILD_CONDITION;
        return StartWorkshop(order, workshop, new() { Tier = row.level }, _ => OrderPrice.OfHourglass(row));
    }

    internal int MakeEquipment(Order order)
    {
        if (Me.HouseOn(order.Plate) is not { } workshop || workshop.Row is not { } level
            || TableCraftEquipmentRecipeInfo.Instance.Get(order.Item) is not { } recipe
            || TableItemInfo.Instance.Get(order.Item) is not { } item
            || TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind) is not { } set
            || OrderPrice.OfEquipment(recipe, level, At<StrengthDesk>().Orderer) == null) return R_FAIL_COMMON_WRONG_REQ;

        var reached = recipe.setType == (short)eEQUIPMENT_SET_TYPE.MASTER ? Me.Masters.GetValueOrDefault(item.EquipmentPlace)?.Level ?? 0
            : workshop.Level;
        if (reached < set.level) return R_FAIL_BUILD_CONDITION;

        // Each slot takes a material of its group, of any grade; better ones make better tiers likely.
        var table = TableCraftEquipmentRecipeInfo.Instance;
        table.InitRecipeGroupTable(false);
        List<Item> materials = [];
        List<int> grades = [];
        for (var slot = 0; slot < recipe._materialgroup.Length; slot++)
        {
            if (recipe._materialgroup[slot] is not (> 0 and var group)) continue;
            if (TableItemInfo.Instance.Get(order.Materials.ElementAtOrDefault(slot)) is not { } material
                || material.itemKind % MaterialGrade.Step != table.rcpBaseKindList.ElementAtOrDefault(group) % MaterialGrade.Step)
                return R_FAIL_PRODUCT_CONDITION_ITEM;
            materials.Add(new(material.itemKind, recipe._cntMaterial[slot]));
            grades.Add(material.grade);
        }
        var odds = CraftOdds.Of(recipe, grades);
        if (odds.Count == 0) return R_FAIL_COMMON_WRONG_REQ;

        var piece = new Piece { Kind = order.Item, Type = (short)item.EquipmentPlace, Tier = (short)Draw(odds, Server.Chance) };
        Equip(piece, recipe, set.level, Server.Chance);
        return StartWorkshop(order, workshop, piece, me => OrderPrice.OfEquipment(recipe, level, me)! with { Items = materials });
    }

    /// <summary>One of the tiers, by their chances in ten-thousandths.</summary>
    internal static int Draw(List<(int Tier, int Chance)> odds, Random chance)
    {
        var luck = chance.Next(odds.Sum(each => each.Chance));
        return odds.First(each => (luck -= each.Chance) < 0).Tier;
    }

    /// <summary>Gives a piece the options of its recipe.</summary>
    internal static void Equip(Piece piece, NrCraftEquipmentRecipeInfo recipe, int level, Random chance)
    {
        piece.Options = [.. recipe._bufUidSlots.Where(uid => uid > 0).Select(uid => (int)uid)];
        (piece.Shares, piece.Values) = (new float[piece.Options.Length], new float[piece.Options.Length]);
        for (var i = 0; i < piece.Options.Length; i++)
        {
            var buff = TableBuffElemInfo.Instance.Get(piece.Options[i])!;
            (buff.isMultiplier ? piece.Shares : piece.Values)[i] = recipe.GetOptionAmount(buff, level, piece.Tier,
                chance.NextSingle());
        }
    }

    int StartWorkshop(Order order, Building workshop, Piece piece, Func<IBuyer, OrderPrice> price)
    {
        if (Me.Equipment.Exists(made => made.State == Piece.Crafted)) return OrderResult.StillInTheWay;
        if (At<WorksDesk>().Accept(order, workshop.Id, price) is not 0 and var refused) return refused;
        order.Work!.Piece = piece;
        if (order.Item != 0) order.Work.Kind = order.Item;   // ordered by the part of the body, told by what it is
        if (order.Changed.Count == 0) return R_OK;
        order.Changed.Clear();   // what went into a piece is told of by a message of its own
        Send(b =>
            b.GS_CRAFT_EQUIPMENT_CMD_ACK(MaterialSub: price(At<StrengthDesk>().Orderer).Items.Select(material => b.ITEM(material.kind,
                material.num))));
        return R_OK;
    }

    internal void EndWorkshop(Work work)
    {
        var piece = work.Piece!;
        (piece.Id, piece.State) = (Piece.FirstId + Server.State.NextId(), Piece.Crafted);
        Me.Equipment.Add(piece);
        At<WorksDesk>().Done(work);
        Send(b => b.GS_CRAFT_EQUIPMENT_RESULT_ACK(Equipment(b, piece)));
    }

    /// <summary>Takes a finished piece out of the workshop.</summary>
    void GS_EQUIPMENT_STATE_UPDATE_REQ(Fb.GS_EQUIPMENT_STATE_UPDATE_REQ request)
    {
        var (id, state, piece) = (request.ID, request.STATE, Me.Piece(request.ID));
        var before = piece?.State ?? 0;
        var result = Judge(piece == null || before != Piece.Crafted || state != Piece.Held ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) piece!.State = state;
        if (result == 0 && piece!.Type == 0)
        {
            Me.Equipment.Remove(piece);
            if (TableBlacksmithInfo.Instance.Get(piece.Tier) is { } row) Gain(row.itemKind, row.itemAmount);   // the client adds it by itself
        }
        if (result == 0 && piece!.Type != 0) Count(eEVENTCONDITION_TYPE.CREATE_EQUIP, piece.Type, 1);
        Send(b => b.GS_EQUIPMENT_STATE_UPDATE_ACK(result, id, state, before));
        if (result == 0 && piece!.Type != 0) ShowNew(piece);
    }

    /// <summary>The player has made or won a piece: the bag marks it, and something rare is shown to all.</summary>
    internal void ShowNew(Piece piece)
    {
        Session.MarkNew((int)piece.Id);
        if (piece.Tier >= RareTier) Push(() => Server.Chat.Say(Chat.All, Myself, "", piece.ToText(), eCHAT_TYPE.EQUIP));
    }

    void GS_EQUIPMENT_SET_REQ(Fb.GS_EQUIPMENT_SET_REQ request)
    {
        var (on, off) = (request.EQUIPID, request.UNEQUIPID);
        var result =
            Judge(on != 0 && Me.Piece(on) is not { State: Piece.Held } || off != 0 && Me.Piece(off) == null
                ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0 && Me.Piece(off) is { } old) (old.State, old.Preset) = (Piece.Held, 0);
        if (result == 0 && Me.Piece(on) is { } piece)
        {
            // one of each sort
            foreach (var other in Me.Equipment.Where(other => other.Worn && other.Type == piece.Type))
                (other.State, other.Preset) = (Piece.Held, 0);
            (piece.State, piece.Preset) = (Piece.OnLord, Me.EquipmentPreset);
        }
        Send(b => b.GS_EQUIPMENT_SET_ACK(result, on, off));
    }

    void GS_EQUIPMENT_PRESET_SET_REQ(Fb.GS_EQUIPMENT_PRESET_SET_REQ request)
    {
        var preset = request.CurPresetNumCur;
        var result = Judge(preset < 1 || preset > EquipmentPresets ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
        {
            Me.EquipmentPreset = preset;
            foreach (var piece in Me.Equipment.Where(piece => piece.State != Piece.Crafted))
                piece.State = piece.Preset == preset ? Piece.OnLord : Piece.Held;
        }
        Send(b => b.GS_EQUIPMENT_PRESET_SET_ACK(result, Me.EquipmentPreset,
            Me.Equipment.Where(piece => piece.Worn).Select(piece => piece.Id)));
    }

    void GS_EQUIPMENT_PRESET_UPDATE_REQ(Fb.GS_EQUIPMENT_PRESET_UPDATE_REQ request)
    {
        var (into, outOf, preset) = (request.PresetEquipID, request.UnPresetEquipID, request.PresetNumNew);
        // one of each sort
        var result =
            Judge(preset > EquipmentPresets
                || into != 0
                    && (preset == Me.EquipmentPreset || Me.Piece(into) is not { State: Piece.Held } fits
                        || Me.Equipment.Exists(other => other.Id != outOf && other.Id != into && other.Preset == preset
                            && other.Type == fits.Type)) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0 && Me.Piece(outOf) is { } old) old.Preset = 0;
        if (result == 0 && Me.Piece(into) is { } piece) piece.Preset = preset;
        Send(b => b.GS_EQUIPMENT_PRESET_UPDATE_ACK(result, into, outOf, preset));
    }

    void GS_EQUIPMENT_SELL_REQ(Fb.GS_EQUIPMENT_SELL_REQ request)
    {
        var (result, silver, gem, gems) = TakeApart([request.EquipID]);
        var id = request.EquipID;
        Send(b => b.GS_EQUIPMENT_SELL_ACK(result, id, silver, gem, gems));
    }

    void GS_EQUIPMENT_SELL_TV_REQ(Fb.GS_EQUIPMENT_SELL_TV_REQ request)
    {
        long[] ids = [.. request.EquipID];
        var (result, silver, gem, gems) = TakeApart(ids);
        Send(b => b.GS_EQUIPMENT_SELL_TV_ACK(result, ids, silver, gem, gems));
    }

    internal (int Result, long Silver, int Gem, long Gems) TakeApart(long[] ids)
    {
        Piece?[] pieces = [.. ids.Distinct().Select(Me.Piece)];
        var result = Judge(pieces.Contains(null) ? R_FAIL_COMMON_WRONG_REQ
            : pieces.Any(piece => piece!.Worn || piece.Preset > 0) ? EquipmentResult.InUse : R_OK);
        if (result != 0) return (result, 0, 0, 0);
        var (silver, gem, gems, luck) = (0L, 0, 0L, 0L);
        foreach (var piece in pieces)
        {
            Me.Equipment.Remove(piece!);
            Session.UnmarkNew((int)piece!.Id);
            var sale = EquipmentSale.Of(piece.Kind, piece.Tier, piece.Grown.Sum(level => level));
            silver += sale.Silver;
            if (sale.Stones == 0) continue;
            (gem, gems) = (sale.Stone, gems + sale.Stones);
            if (Server.Chance.Next(LuckyOneIn) == 0) luck += sale.Stones;
        }
        Me.Silver += silver;
        gems += luck;
        if (gems > 0) Gain(gem, gems);
        if (luck > 0)
            Push(() => Server.Chat.Say(Chat.All, Myself, "", $"{gem}&{luck * 2}", eCHAT_TYPE.CHATTYPE_DISASSEMBLE_CRITICAL));
        return (0, silver, gem, gems);
    }
}
