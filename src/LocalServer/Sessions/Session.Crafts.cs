namespace GaleHarbour.Server;

/// <summary>Research, and the forges of weapons and cannons.</summary>
public sealed partial class Session
{
    const int MostArms = 1_000_000;

    int Learned(int research) => Me.Research.GetValueOrDefault(research);

    int Study(Order order)
    {
        var table = TableRoyalSocietyInfo.Instance;
        var level = Learned(order.Kind);
        if (At(order.Plate) is not { Kind: KIND_BUILD_ROYALSOCIETY } society || order.Count != level + 1 || table.GetAny(order.Kind, level) is not { } row || table.GetAny(order.Kind, level + 1) == null) return Refusal.Unknown;
        if (Me.Works.Exists(work => work.Target == society.Id)) return Refusal.Researching;
        if (!Follows(row) || !row._reqBuildings.TrueForAll(need => Me.Buildings.Exists(building => building.Kind == need._buildingKind && building.Level >= need._buildingLevel))) return Refusal.NotYet;
        (int, long)[] items = [.. row._reqItems.Select(need => (need._kind, (long)need._count))];
        if (!Holds(items)) return Refusal.Item;
        if (Pay(new(row._reqBread, row._reqWood, row._reqSilver), row._reqTime, order.AtOnce) is not 0 and var refused) return refused;
        Take(order, items);
        Begin(order, society.Id, row._reqTime);
        return Refusal.None;
    }

    /// <summary>Whether the researches before it are learned; "a or b and c" means "(a or b) and c".</summary>
    bool Follows(NrRoaySocietyDataInfo row)
    {
        var learned = row._reqReserches.Count == 0 || Learned(row._reqReserches[0]._kind) > 0;
        for (var i = 1; i < row._reqReserches.Count; i++)
        {
            var next = Learned(row._reqReserches[i]._kind) > 0;
            learned = row._operations.ElementAtOrDefault(i - 1) == INode.Operation.OR ? learned || next : learned && next;
        }
        return learned;
    }

    void EndStudy(Work work)
    {
        Me.Research[work.Kind] = work.Count;
        Done(work, work.Count);
        Count(eEVENTCONDITION_TYPE.UPGRADE_RESEARCH, work.Kind, 1);
    }

    int Forge(Order order, int kind)
    {
        if (At(order.Plate) is not { } forge || forge.Kind != kind || forge.Status != BuildStatus.Normal || order.Count is < 1 or > MostArms) return Refusal.Unknown;
        if (TableItemInfo.Instance.Get(order.Kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_MUNITION } arms) return Refusal.Unknown;
        if ((eITEM_USE_TYPE)arms.itemUseType is eITEM_USE_TYPE.FORGE_CANNON or eITEM_USE_TYPE.FORGE_GUNPOWDER != (kind == KIND_BUILD_BOOMHOUSE)) return Refusal.Unknown;
        if (Me.Results.Exists(work => work.Type == order.Type)) return Refusal.Later;
        if (Me.Works.Exists(work => work.Target == forge.Id)) return Refusal.Working;
        if (Row(forge)?.value[0] < arms.itemvalue7) return Refusal.Condition;
        if (arms.skillkind > 0 && Learned(arms.skillkind) < arms.skilllevel) return Refusal.NoResearch;
        var seconds = (long)arms.itemvalue5 * order.Count;
        if (Pay(new Price(arms.itemvalue1, arms.itemvalue2, arms.itemvalue4) * order.Count, seconds, order.AtOnce) is not 0 and var refused) return refused;
        Begin(order, forge.Id, seconds);
        return Refusal.None;
    }

    /// <summary>The client adds what it was told when the work ended, so no total goes out.</summary>
    void CollectArms(Work work)
    {
        Me.Items[work.Kind] = Me.Items.GetValueOrDefault(work.Kind) + work.Count;
        Send(b => Fb.GS_WORK_REWARD_STANDBY_COMPLETE_NFY.CreateGS_WORK_REWARD_STANDBY_COMPLETE_NFY(b, work.Id, work.Target, (sbyte)work.Type, work.Kind, work.Count));
        Count(work.Type == eCOMMAND_TYPE.FORGE_TYPE ? eEVENTCONDITION_TYPE.PRODUCT_WEAPON : eEVENTCONDITION_TYPE.PRODUCT_CANNON, work.Kind, work.Count);
    }
}
