using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>The bag: what its items do when they are used, and what they can be made into.</summary>
sealed class BagDesk : Desk
{
    /// <summary>What is in the chests; out of the last one the player takes one thing.</summary>
    static readonly Dictionary<int, (int Kind, int Count)[]> _packages = new()
    {
        [HarbourmastersChest] = [(SackOfBread, 1), (SackOfWood, 1), (PurseOfSilver, 2), (Hourglass15, 3), (SmallDraught, 1)],
        [AdmiralsChest] = [(CrateOfBread, 2), (CrateOfWood, 2), (SackOfSilver, 1), (Hourglass180, 1), (CONST_ENHANCE_STONE_KIND, 3)],
        [SealedChest] = [(CrateOfBread, 1), (CrateOfWood, 1), (SackOfSilver, 1), (Hourglass60, 2), (GoodDraught, 1)],
        [QuartermastersChest] = [(CrateOfBread, 1), (CrateOfWood, 1), (PurseOfSilver, 6), (Hourglass60, 2), (CrateOfGold, 1)],
        [SeaChest] = [(PurseOfBread, 1), (PurseOfWood, 1), (Hourglass5, 2)],
    };

    internal static int GoldFor(int item) => TableItemInfo.Instance.Get(item)?.GoldPrice ?? 0;

    /// <summary>Takes one out of the bag, or its price in gold.</summary>
    internal int UseOrBuy(int item, bool forGold)
    {
        if (forGold) return UseForGold(item, GoldFor(item));
        if (Me.Items.GetValueOrDefault(item) < 1) return R_FAIL_PRODUCT_CONDITION_ITEM;
        Spend(item, 1);
        return R_OK;
    }

    void GS_ITEM_USE_REQ(Fb.GS_ITEM_USE_REQ request)
    {
        var (kind, count, chosen) = (request.UseItem?.ItemKind ?? 0, request.UseItem?.ItemNum ?? 0, request.UseItem?.ItemSelectKind ?? 0);
        var item = TableItemInfo.Instance.Get(kind);
        var result = Judge(item == null ? R_FAIL_COMMON_WRONG_REQ
            : count < 1 || Me.Items.GetValueOrDefault(kind) < count ? R_FAIL_PRODUCT_CONDITION_ITEM : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_ITEM_USE_ACK(result, b.ITEM(kind)));
            return;
        }
        switch ((eITEM_TYPE)item!.itemType)
        {
            case eITEM_TYPE.ITEM_TYPE_BUFF: UseBuff(item); return;
            case eITEM_TYPE.ITEM_TYPE_POINT when item.Resource == eRESOURCE_TYPE.eSTAMINA: Drink(item, count); return;
            case eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA: At<UniqueShipsDesk>().Drink(item, count); return;
            case eITEM_TYPE.ITEM_TYPE_UNITUPGRADE: Promote(item, (int)Math.Min(count, TroopsDesk.MostTroops)); return;
            case eITEM_TYPE.ITEM_TYPE_TICKET: UseTicket(item, count, (int)chosen, request.TergetIDX); return;
        }

        var use = (eITEM_USE_TYPE)item.itemUseType;
        if (item.itemType != (int)eITEM_TYPE.ITEM_TYPE_RESOURCE) Refuse(kind);
        else if (use == eITEM_USE_TYPE.RESOURCE_VALUE && item.Resource == eRESOURCE_TYPE.eEXPERIENCE)
        {
            Spend(kind, count);
            At<LordDesk>().AddExperience(item.Amount * count, kind);
        }
        else if (use is eITEM_USE_TYPE.RESOURCE_PACKAGE or eITEM_USE_TYPE.CASH_SHOP_PACKAGE or eITEM_USE_TYPE.SELECT_PACKAGE)
        {
            (int Kind, int Count)[] given =
                [.. Contents(kind).Where(thing => use != eITEM_USE_TYPE.SELECT_PACKAGE || thing.Kind == chosen)];
            if (given.Length == 0)
            {
                Refuse(kind);
                return;
            }
            Spend(kind, count);
            foreach (var thing in given) Gain(thing.Kind, thing.Count * count);
            Used(kind, count, given.Select(thing => thing.Kind));
            foreach (var thing in given.Where(thing => RareIn(kind).Contains(thing.Kind))) TellFind(kind, thing.Kind, thing.Count * count);
        }
        else if (use == eITEM_USE_TYPE.RUM_VALUE) At<RumDesk>().FillBarrel(item, count);
        else
        {
            var (troops, waiting) = (use == eITEM_USE_TYPE.ARMY_VALUE ? item.Troops : 0, Me.Stored.GetValueOrDefault(item.Troops));
            if (Use(kind, count) is not 0 and var refused) Refuse(kind, refused);
            else Used(kind, count, [], troops, Me.Stored.GetValueOrDefault(item.Troops) - waiting);
        }
    }

    static List<int> RareIn(int chest) =>
        TablePackageEffectInfo.Instance.Get(TableItemInfo.Instance.Get(chest)?.Contents ?? 0)?.RareKinds ?? [];

    void TellFind(int chest, int thing, long count) => Push(() => Server.Chat.Say(Chat.All, Myself, "",
        $"0&{MyAlliance?.Id ?? 0}&{chest}&{thing}&{count}&{Me.Name}", eCHAT_TYPE.CHATTYPE_PACKAGE_NOTICE_NATION));

    /// <param name="target">The fleet that it is used for.</param>
    void UseTicket(NrItemDataInfo ticket, long count, int chosen, long target)
    {
        switch (ticket.GetTicketType())
        {
            case eTICKET_TYPE.TICKET_SHIP_BLUEPRINT: At<TierUpsDesk>().DrawPlans(ticket, count, chosen); return;
            case eTICKET_TYPE.TICKET_AUTO_BATTLE: At<HuntsDesk>().Whistle(ticket, count); return;
            case eTICKET_TYPE.TICKET_EQUIP_PRESET_OPEN: At<EquipmentDesk>().OpenWardrobe(ticket.itemKind); return;
            case eTICKET_TYPE.TICKET_TRADECITY_QUOTES: At<TradeDesk>().ReadNews(ticket); return;
            case eTICKET_TYPE.TICKET_TOWEROFCHALLENGE_NIGHTMARE: At<TowerDesk>().Dream(ticket, target); return;
            case eTICKET_TYPE.TICKET_DICE:
                At<DiceDesk>().TakeFreeThrows(ticket.itemKind, (short)Math.Min(count, DiceDesk.MostFreeThrows)); return;
        }
        switch (ticket.itemKind)
        {
            case SHIP_MATE_SPECIAL_VISIT_ITEM_KIND or SHIP_MATE_SPECIAL_VISIT_ITEM_KIND2:
                At<NavigatorsDesk>().Invite(ticket.itemKind); return;
            case ITEM_LORD_SKILL_INIT:
                Spend(ticket.itemKind, 1);
                Used(ticket.itemKind, 1, []);
                Push(() => At<LordDesk>().Forget(Me.SkillPreset, R_OK));
                return;
        }
        Refuse(ticket.itemKind);
    }

    internal void Refuse(int kind, int result = R_FAIL_COMMON_WRONG_REQ) => Send(b => b.GS_ITEM_USE_ACK(result, b.ITEM(kind)));

    /// <param name="troops">Of which kind it has brought some.</param>
    /// <param name="waiting">How many of them wait in the cave.</param>
    internal void Used(int kind, long count, IEnumerable<int> given, int troops = 0, int waiting = 0)
    {
        Send(b => b.GS_ITEM_USE_ACK(0, b.ITEM(kind, count), Items(b, given), CurAsset: Stocks(b),
            CurGiveUnit: troops == 0 ? default : [b.UNIT(troops, Me.Troops.GetValueOrDefault(troops))],
            StorageUnit: waiting == 0 ? default : [b.UNIT(troops, waiting)],
            OpenEffectType: (int)(given.Any(RareIn(kind).Contains) ? eOPEN_PACKAGE_EFFECT_TYPE.JACKPOT : eOPEN_PACKAGE_EFFECT_TYPE.NORMAL)));
    }

    void UseBuff(NrItemDataInfo item)
    {
        if (At<EffectsDesk>().MayStart(item) is not 0 and var refused)
        {
            Refuse(item.itemKind, refused);
            return;
        }
        Spend(item.itemKind, 1);
        var replaced = At<EffectsDesk>().StartEffect(item);
        Send(b => b.GS_ITEM_USE_ACK(0, b.ITEM(item.itemKind, 1, Value4: item.EffectLevel), BuffStartTime: LocalServer.Now,
            BuffEndTime: Me.Works.First(work => work.IsEffect && work.Kind == item.itemKind).End, DisuseBuffItemKind: replaced,
            CurAsset: Stocks(b)));
    }

    /// <summary>Stamina never goes above what the lord can have.</summary>
    void Drink(NrItemDataInfo item, long count)
    {
        At<LordDesk>().Rest();
        if (Me.Stamina >= At<LordDesk>().MostStamina)
        {
            Refuse(item.itemKind, ItemResult.StaminaFull);
            return;
        }
        Spend(item.itemKind, count);
        Me.Stamina = (int)Math.Min(At<LordDesk>().MostStamina, Me.Stamina + item.Amount * count);
        Send(b => b.GS_ITEM_POINT_USE_STAMINA_ACK(0, item.itemKind, (int)Me.Items[item.itemKind], Me.Stamina, Me.StaminaAt));
    }

    /// <summary>A draught for gold, drunk at once.</summary>
    void GS_SHOP_STAMINA_PURCHASE_REQ(Fb.GS_SHOP_STAMINA_PURCHASE_REQ request)
    {
        At<LordDesk>().Rest();
        var offer = TableShopStaminaInfo.Instance.GetAll().Values.FirstOrDefault(offer => offer.shopItemId == request.ShopItemId);
        var draught = TableItemInfo.Instance.Get(offer?.itemKind ?? 0);
        if (draught is { itemType: (int)eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA })
        {
            At<UniqueShipsDesk>().Buy(offer!, draught);
            return;
        }
        var result = Judge(draught is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_POINT, Resource: eRESOURCE_TYPE.eSTAMINA }
            ? R_FAIL_COMMON_WRONG_REQ
            : Me.Stamina >= At<LordDesk>().MostStamina ? R_FAIL_OVER_LIMIT_COUNT : R_OK);
        if (result == 0) result = UseForGold(draught!.itemKind, offer!.itemPrice);
        if (result == 0) Me.Stamina = Math.Min(At<LordDesk>().MostStamina, Me.Stamina + draught!.Amount);
        Send(b => b.GS_SHOP_STAMINA_PURCHASE_ACK(result, 0, Me.Gold, Me.Stamina, Me.StaminaAt));
    }

    /// <summary>Troops of one kind become those of the next, where the harbour could train and arm them.</summary>
    void Promote(NrItemDataInfo item, int count)
    {
        var (before, after) = (item.Troops, item.Troops + 1);
        bool Stands(int house, int level) => Me.Buildings.Exists(building => building.Kind == house && building.Level >= level);
        if (Me.Troops.GetValueOrDefault(before) < count || TableBarrackInfo.Instance.Get(after) is not { HireBarrackLevel: var level } next
            || !Stands(KIND_BUILD_BARRACK, level) || next.HireItemKind > 0 && !Stands(KIND_BUILD_FORGE, level)
            || Me.Learned(next.SkillKind) < next.SkillLevel
            || Pay(new(Gold: (long)item.GoldToRise * count)) != 0)
        {
            Refuse(item.itemKind, R_FAIL_BUILD_CONDITION);
            return;
        }
        Spend(item.itemKind, count);
        Offset<Fb.TERRITORY_UNIT> Change(FlatBufferBuilder b, int kind, int by)
        {
            var old = Me.Troops.GetValueOrDefault(kind);
            Me.Troops[kind] = old + by;
            return b.TERRITORY_UNIT(kind, old + by, old);
        }
        Send(b => b.GS_ARMY_TIER_UP_SET_NFY(0, Me.Uid, item.itemKind, count, (long)item.GoldToRise * count,
            [Change(b, before, -count), Change(b, after, count)]));
    }

    /// <summary>Uses several resource packs at once, to pay for the order that follows.</summary>
    void GS_RESOURCE_ITEM_MULTI_USE_REQ(Fb.GS_RESOURCE_ITEM_MULTI_USE_REQ request)
    {
        var (result, atOnce) = (Judge(R_OK), request.ImmediateComplete);
        var kinds = new int[request.UseItem.Count];
        for (var i = 0; i < kinds.Length; i++)
        {
            var used = request.UseItem[i];
            kinds[i] = used.ItemKind;
            if (result == 0) result = Use(used.ItemKind, used.ItemCount);
        }
        Send(b => b.GS_RESOURCE_ITEM_MULTI_USE_ACK(result, Items(b, kinds), Stocks(b), atOnce));
    }

    /// <summary>A pack of a resource, bought and used at once.</summary>
    void GS_RESOURCESHOP_PURCHASE_REQ(Fb.GS_RESOURCESHOP_PURCHASE_REQ request)
    {
        var kind = request.ShopItemID;
        var (offer, pack) = (TableShopResourceInfo.Instance.Get(kind), TableItemInfo.Instance.Get(kind));
        var result = Judge(offer == null || pack == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = UseForGold(kind, offer!.itemPrice);
        if (result == 0) Gain((int)pack!.Resource, pack.Amount);
        Send(b => b.GS_RESOURCESHOP_PURCHASE_ACK(result, kind, Stocks(b)));
    }

    void GS_NEWITEM_DELETE_REQ(Fb.GS_NEWITEM_DELETE_REQ request)
    {
        int[] kinds = [.. request.ItemKind];
        Me.NewItems.ExceptWith(kinds);
        Send(b => b.GS_NEWITEM_DELETE_ACK(0, kinds));
    }

    void GS_SELECT_PACKAGE_ITEM_INFO_GET_REQ(Fb.GS_SELECT_PACKAGE_ITEM_INFO_GET_REQ request)
    {
        var (kind, count) = (request.SelectPackageKind, request.SelectPackageCount);
        Send(b => b.GS_SELECT_PACKAGE_ITEM_INFO_GET_ACK(Me.Uid, kind, count, Content(b, kind, Math.Max(1, count))));
    }

    void GS_PACKAGE_ITEM_INFO_GET_REQ(Fb.GS_PACKAGE_ITEM_INFO_GET_REQ request)
    {
        var kind = _packages.Keys.FirstOrDefault(package => TableItemInfo.Instance.Get(package)?.Contents == request.ItemKind);
        var result = Judge(kind != 0 ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        Send(b => b.GS_PACKAGE_ITEM_INFO_GET_ACK(result, Content(b, kind)));
    }

    IEnumerable<(int Kind, int Count)> Contents(int package) =>
        _packages.GetValueOrDefault(package, []).Select(thing => Grown(thing.Kind, thing.Count));

    Offset<Fb.ITEM>[] Content(FlatBufferBuilder b, int package, long count = 1) =>
        [.. Contents(package).Select(thing => b.ITEM(thing.Kind, thing.Count * count))];

    /// <summary>Several items become others, by a recipe.</summary>
    void GS_ITEM_COMBINATION_REQ(Fb.GS_ITEM_COMBINATION_REQ request)
    {
        var (type, kind, count) = (request.CombType, request.CombKind, request.CombCount);
        var (needs, gains) = (eITEM_COMBINATION_TYPE)type == eITEM_COMBINATION_TYPE.ITEM_SWAP
            ? TableSwapItemInfo.Instance.Get(kind) is { } swap ? (swap.NeedItems, swap.RewardItems) : ([], [])
            : TableCombinationItemInfo.Instance.Get(kind) is { } recipe ? (recipe.NeedItems, recipe.RewardItems) : ([], []);
        var result = Judge(needs.Count == 0 || count < 1 ? R_FAIL_COMMON_WRONG_REQ
            : Holds(needs.Select(need => (need.kind, need.num * count)))
            ? R_OK : R_FAIL_PRODUCT_CONDITION_ITEM);
        if (result == 0)
        {
            foreach (var need in needs) Me.Items[need.kind] -= need.num * count;
            foreach (var gain in gains) Gain(gain.kind, gain.num * count);
        }
        Send(b => b.GS_ITEM_COMBINATION_ACK(result, type, kind, count,
            Items(b, needs.Select(need => need.kind)), Items(b, gains.Select(gain => gain.kind))));
    }

    /// <summary>Four materials become one of the next grade.</summary>
    void GS_ITEM_REFORM_REQ(Fb.GS_ITEM_REFORM_REQ request)
    {
        var (kind, better, count) = (request.ItemSub?.Kind ?? 0, request.ItemAdd?.Kind ?? 0, request.ItemAdd?.Delta ?? 0);
        var result = Judge(count < 1 || better != kind + MaterialGrade.Step || TableItemInfo.Instance.Get(better) == null
            || TableItemInfo.Instance.Get(kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL }
            ? R_FAIL_COMMON_WRONG_REQ
            : Holds([(kind, (long)MaterialGrade.ForNext * count)]) ? R_OK : R_FAIL_PRODUCT_CONDITION_ITEM);
        if (result == 0)
        {
            Me.Items[kind] -= (long)MaterialGrade.ForNext * count;
            Gain(better, count);
        }
        Send(b => b.GS_ITEM_REFORM_ACK(result, Now(kind), Now(better)));

        SITEM Now(int kind) => new(kind, (int)Me.Items.GetValueOrDefault(kind), 0);
    }

    /// <summary>One item for gold.</summary>
    void GS_SHOP_ITEM_PURCHASE_REQ(Fb.GS_SHOP_ITEM_PURCHASE_REQ request)
    {
        var (kind, count) = (request.ItemUse?.ItemKind ?? 0, request.ItemUse?.ItemNum ?? 0);
        var one = TableShopResourceInfo.Instance.Get(kind)?.itemPrice ?? TableShopStaminaInfo.Instance.GetByItemKind(kind)?.itemPrice
            ?? GoldFor(kind);
        var result = Judge(count is < 1 or > 1000 || one < 1 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = Pay(new(Gold: one * count));
        if (result == 0) Gain(kind, count);
        Send(b => b.GS_SHOP_ITEM_PURCHASE_ACK(result, one * count, Me.Gold, b.ITEM(kind, count),
            b.ITEM(kind, Me.Items.GetValueOrDefault(kind))));
    }

    /// <summary>
    /// Where the server was started for trying things out, what is said in the chat can be an order: "/item 2400 5" gives five of that
    /// kind, the quickest way to try something;
    /// "/shops off" closes all shops, "/shops on" opens them.
    /// </summary>
    internal void Obey(string order)
    {
        switch (order.Split(' '))
        {
            case ["/shops", "on" or "off"]: Server.SetShops(order.EndsWith("on")); break;
            case ["/item", var item, var number] when int.TryParse(item, out var kind) && int.TryParse(number, out var count) && count > 0
                && TableItemInfo.Instance.Get(kind) != null:
                if (Gain(kind, count)) SendStocks();
                else SendItem(kind);
                break;
        }
    }

    int Use(int kind, long count)
    {
        if (TableItemInfo.Instance.Get(kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE } item) return R_FAIL_COMMON_WRONG_REQ;
        if (count < 1 || Me.Items.GetValueOrDefault(kind) < count) return R_FAIL_PRODUCT_CONDITION_ITEM;
        var gain = item.Amount * count;
        switch ((eITEM_USE_TYPE)item.itemUseType)
        {
            case eITEM_USE_TYPE.RESOURCE_VALUE: Gain((int)item.Resource, gain); break;
            case eITEM_USE_TYPE.ARMY_VALUE:
                var troops = (int)Math.Min(int.MaxValue, gain);
                if (At<TroopsDesk>().WhyNoQuarters(new() { [item.Troops] = troops }) is not 0 and var full) return full;
                At<TroopsDesk>().Quarter(item.Troops, troops);
                break;
            default: return R_FAIL_COMMON_WRONG_REQ;
        }
        Spend(kind, count);
        return R_OK;
    }
}
