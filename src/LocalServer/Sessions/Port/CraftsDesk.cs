namespace GaleHarbour.Server;

/// <summary>Research, the forges of weapons and cannons, torpedoes, and what buildings make of stocks and items.</summary>
sealed class CraftsDesk : Desk
{
    const int MostArms = 1_000_000;

    internal int Study(Order order)
    {
        var table = TableRoyalSocietyInfo.Instance;
        var level = Me.Learned(order.Kind);
        if (Me.HouseOn(order.Plate) is not { } society || order.Count != level + 1 || table.GetAny(order.Kind, level) is not { } row
            || table.GetAny(order.Kind, level + 1) == null) return R_FAIL_COMMON_WRONG_REQ;
        if (!Follows(row)
            || !row._reqBuildings.TrueForAll(need =>
                Me.Buildings.Exists(building => building.Kind == need._buildingKind
                    && building.Level >= need._buildingLevel))) return R_FAIL;
        return At<WorksDesk>().Accept(order, society.Id, me => OrderPrice.OfResearch(row, me), OrderResult.IsResearching);
    }

    /// <summary>Whether the researches before it are learned; "a or b and c" means "(a or b) and c".</summary>
    bool Follows(NrRoaySocietyDataInfo row)
    {
        bool Has(ReqParent need) => Me.Learned(need._kind) >= need._level;
        var learned = row._reqReserches.Count == 0 || Has(row._reqReserches[0]);
        for (var i = 1; i < row._reqReserches.Count; i++)
        {
            var next = Has(row._reqReserches[i]);
            learned = row._operations.ElementAtOrDefault(i - 1) == INode.Operation.OR ? learned || next : learned && next;
        }
        return learned;
    }

    internal void EndStudy(Work work)
    {
        Me.Research[work.Kind] = work.Count;
        At<WorksDesk>().Done(work, work.Count);
        Count(eEVENTCONDITION_TYPE.UPGRADE_RESEARCH, work.Kind, 1);
        if (IsHigh(work.Kind)) Find();
    }

    static bool IsHigh(int research) =>
        TableRoyalSocietyInfo.Instance.GetAny(research, 0) is { } row && NrRoaySocietyDataInfo.IsHigh(row._category);

    /// <summary>Whoever has studied ten more steps in the high fields reads what was found on the way: each thing in its turn.</summary>
    void Find()
    {
        const int Few = 10;
        var steps = Me.Research.Where(known => IsHigh(known.Key)).Sum(known => known.Value);
        if (steps % Few != 0) return;
        int[] things = [.. TableEndlessSkillInfo.Instance.Keys.Cast<int>().Order()];
        var (round, turn) = Math.DivRem(steps / Few - 1, things.Length);
        var (kind, level) = (things[turn], (short)(round + 1));
        if (TableEndlessSkillInfo.Instance.Get(kind, level) is not { } row) return;
        var percent = Math.Abs(TableBuffElemInfo.Instance.MakeQuantity(row.buffElems[0], level, true)) / 100;
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_FINDING_TITLE", Sender = "SYSTEM_MAIL_FROM_SOCIETY",
            Text = "SYSTEM_MAIL_FINDING_TEXT", Facts = [new(row.strBuffName, IsKey: true), new($"{percent:0.#}")],
            Findings = { [kind] = level },
        });
    }

    /// <summary>Both forges: one makes the troops' weapons, the other what ships fire.</summary>
    internal int Forge(Order order)
    {
        if (Me.HouseOn(order.Plate) is not { Status: BuildStatus.Normal } forge || order.Count is < 1 or > MostArms)
            return R_FAIL_COMMON_WRONG_REQ;
        if (TableItemInfo.Instance.Get(order.Kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_MUNITION } arms)
            return R_FAIL_COMMON_WRONG_REQ;
        if ((eITEM_USE_TYPE)arms.itemUseType is eITEM_USE_TYPE.FORGE_CANNON
            or eITEM_USE_TYPE.FORGE_GUNPOWDER != (forge.Kind == KIND_BUILD_BOOMHOUSE)) return R_FAIL_COMMON_WRONG_REQ;
        if (forge.Row?.TopTier < arms.ArmsTier) return R_FAIL_BUILD_CONDITION;
        if (arms.skillkind > 0 && Me.Learned(arms.skillkind) < arms.skilllevel) return R_FAIL_FORGE_RSSKILL_LEVEL;
        return At<WorksDesk>().Accept(order, forge.Id, me => OrderPrice.OfArms(arms, order.Count, me));
    }

    /// <summary>The client adds what it was told when the work ended, so no total goes out.</summary>
    internal void CollectArms(Work work)
    {
        Me.Items[work.Kind] = Me.Items.GetValueOrDefault(work.Kind) + work.Count;
        Send(b => b.GS_WORK_REWARD_STANDBY_COMPLETE_NFY(work.Id, work.Target, (sbyte)work.Type, work.Kind, work.Count));
        Count(work.Type == eCOMMAND_TYPE.FORGE_TYPE ? eEVENTCONDITION_TYPE.PRODUCT_WEAPON : eEVENTCONDITION_TYPE.PRODUCT_CANNON, work.Kind,
            work.Count);
    }

    /// <summary>The castle, the shipyard and the depot make items of stocks; the building's own level opens them.</summary>
    internal int Craft(Order order)
    {
        if (Me.HouseOn(order.Plate) is not { } building || building.Kind != order.Kind
            || TableCraftItemInfo.Instance.Get(order.Kind, (short)order.Level) is not { } row) return R_FAIL_COMMON_WRONG_REQ;
        var times = Math.Clamp(order.Count, 1, MostArms);
        return Make(order, building, row.level, row.itemKind, row.itemAmount * times, OrderPrice.OfCraft(row, times));
    }

    /// <summary>The embassy makes items of other items, and gives some of them back when that is called off.</summary>
    internal int CraftOfItems(Order order)
    {
        if (Me.HouseOn(order.Plate) is not { } building || building.Kind != order.Kind
            || TableCraftItem2Info.Instance.Get(order.Kind, (short)order.Level) is not { rewardItems: [var made, ..] } row)
            return R_FAIL_COMMON_WRONG_REQ;
        var result = Make(order, building, row.level, made.kind, (int)made.num, OrderPrice.OfSummons(row));
        if (result == 0) order.Work!.Used = row.cancelItems.ToDictionary(item => item.kind, item => item.num);
        return result;
    }

    /// <summary>The works hold only so many.</summary>
    internal int MakeTorpedo(Order order)
    {
        if (TableTorpedoInfo.Instance.Get(order.Count) is not { } row || Me.HouseOn(order.Plate) is not { } works)
            return R_FAIL_COMMON_WRONG_REQ;
        var held = Me.Items.Where(item => TableItemInfo.Instance.Get(item.Key)?.itemType == (int)eITEM_TYPE.ITEM_TYPE_TORPEDO)
            .Sum(item => item.Value);
        return held >= works.Row?.Room ? R_FAIL_OVER_LIMIT_COUNT
            : Make(order, works, row.Torpedo_Unlock_BuildingLevel, row.Kind, 1, OrderPrice.OfTorpedo(row));
    }

    /// <param name="level">The building's level that opens it.</param>
    int Make(Order order, Building building, int level, int kind, int count, OrderPrice price)
    {
        if (building.Level < level) return R_FAIL_BUILD_CONDITION;
        var result = At<WorksDesk>().Accept(order, building.Id, _ => price);
        if (result == 0)
        {
            order.Work!.Kind = kind;
            order.Work.Count = count;
            order.Work.Level = order.Level;
        }
        return result;
    }

    internal void CollectCraft(Work work)
    {
        var kind = work.Type == eCOMMAND_TYPE.SUMMON_TORPEDO
            ? TableItemInfo.Instance.GetAll().Values.First(item => item.itemType == (int)eITEM_TYPE.ITEM_TYPE_TORPEDO
                && item.itemUseType == work.Kind).itemKind : work.Kind;
        Gain(kind, work.Count);
        Send(b => b.GS_WORK_REWARD_STANDBY_COMPLETE_NFY(work.Id, work.Target, (sbyte)work.Type, work.Kind, work.Count));
    }

    void GS_TORPEDO_RELEASE_REQ(Fb.GS_TORPEDO_RELEASE_REQ request)
    {
        var (kind, count) = (request.TorpedoKind, request.TorpedoCountSub);
        var result = Judge(GiveUp(kind, count, eITEM_TYPE.ITEM_TYPE_TORPEDO));
        Send(b => b.GS_TORPEDO_RELEASE_ACK(result, Me.Uid, kind, (int)Me.Items.GetValueOrDefault(kind), count));
    }

    void GS_FORGE_DELETE_REQ(Fb.GS_FORGE_DELETE_REQ request)
    {
        var (kind, count) = (request.ItemKind, request.ItemCountSub);
        var result = Judge(GiveUp(kind, count, eITEM_TYPE.ITEM_TYPE_MUNITION));
        Send(b => b.GS_FORGE_DELETE_ACK(result, Me.Uid, kind, (int)Me.Items.GetValueOrDefault(kind), count));
    }

    int GiveUp(int kind, int count, eITEM_TYPE type)
    {
        if (count < 1 || !Holds([(kind, count)]) || TableItemInfo.Instance.Get(kind)?.itemType != (int)type) return R_FAIL_COMMON_WRONG_REQ;
        Me.Items[kind] -= count;
        return R_OK;
    }
}
