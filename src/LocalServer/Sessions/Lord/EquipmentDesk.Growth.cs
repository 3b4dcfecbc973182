using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.Server;

/// <summary>Equipment that is made better: it grows, its growth is shared out anew, and it is reforged to a higher tier.</summary>
sealed partial class EquipmentDesk : Desk
{
    const int Steps = 5, MostFailures = 5, CheaperByFailure = 10, AllLuck = 10000;
    const long FailuresLast = OneDay;

    static Offset<Fb.EQUIP_GROW_DISTRIBUTE> Grown(FlatBufferBuilder b, long id, short[] levels) => b.EQUIP_GROW_DISTRIBUTE(id, levels);
    static Offset<Fb.EQUIP_GROW_DISTRIBUTE> Grown(FlatBufferBuilder b, Piece? piece) =>
        piece == null ? default : Grown(b, piece.Id, piece.Grown);

    internal void SendProposals() =>
        Send(b => b.GS_EQUIPMENT_REDISTRIBUTE_NFY(Me.Equipment.Where(piece => piece.Proposed.Length > 0)
            .Select(piece => Grown(b, piece.Id, piece.Proposed))));

    static NrEquipGrowDataInfo? Growth(Piece? piece) => piece == null ? null : TableEquipmentGrowInfo.Instance.Get(piece.Kind);

    /// <summary>The options that can still grow.</summary>
    static List<int> CanGrow(NrEquipGrowDataInfo row, short[] grown) =>
        [.. Enumerable.Range(0, row.uidSlots.Length).Where(i => row.uidSlots[i] > 0 && grown[i] < row.maxLevel[i])];

    int Take(int kind, int count)
    {
        if (!Holds([(kind, count)])) return R_FAIL_PRODUCT_CONDITION_ITEM;
        Me.Items[kind] -= count;
        return R_OK;
    }

    /// <summary>Chance decides which option grows.</summary>
    void GS_EQUIPMENT_GROWUP_REQ(Fb.GS_EQUIPMENT_GROWUP_REQ request)
    {
        var piece = Me.Piece(request.BeforeGrow?.EquipID ?? 0);
        var (row, before, total) = (Growth(piece), piece?.Grown.ToArray() ?? [], piece?.Grown.Sum(level => level) ?? 0);
        List<int> places = row == null ? [] : CanGrow(row, piece!.Grown);
        var price = row?.GrowthCost(total) ?? 0;
        var may = places.Count > 0 && price > 0 && total < row!.maxGrowLv && piece!.Proposed.Length == 0
            && piece.Tier >= TableConstData.Instance.CONST_EQUIPMENT_LEVEL_TIER;
        var result = Judge(may ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0) result = Take(row!.growItemKind, price);
        if (result == 0) piece!.Grown[places[Server.Chance.Next(places.Count)]]++;
        Send(b => b.GS_EQUIPMENT_GROWUP_ACK(result, piece == null ? default : Grown(b, piece.Id, before), Grown(b, piece),
            b.ITEM(row?.growItemKind ?? 0, price)));
    }

    /// <summary>Shares out anew what a piece has gained. Nothing changes before the player takes it.</summary>
    void GS_EQUIPMENT_REDISTRIBUTE_REQ(Fb.GS_EQUIPMENT_REDISTRIBUTE_REQ request)
    {
        var piece = Me.Piece(request.Info?.EquipID ?? 0);
        var (row, total) = (Growth(piece), piece?.Grown.Sum(level => level) ?? 0);
        var price = row?.RedistributionCost(total) ?? 0;
        var result = Judge(total < 1 || price < 1 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = Take(row!.redistributeItemKind, price);
        if (result == 0)
        {
            // Nobody pays for what he has already, unless there is but one way to share it out
            var tries = 50;
            do piece!.Proposed = Shared(row!, total);
            while (piece.Proposed.SequenceEqual(piece.Grown) && --tries > 0);
        }
        Send(b => b.GS_EQUIPMENT_REDISTRIBUTE_ACK(result, piece == null ? default : Grown(b, piece.Id, piece.Proposed),
            b.ITEM(row?.redistributeItemKind ?? 0, price)));
    }

    short[] Shared(NrEquipGrowDataInfo row, int total)
    {
        var shared = new short[row.uidSlots.Length];
        for (var left = total; left > 0 && CanGrow(row, shared) is { Count: > 0 } places; left--)
            shared[places[Server.Chance.Next(places.Count)]]++;
        return shared;
    }

    void GS_EQUIPMENT_REDISTRIBUTE_APPLY_REQ(Fb.GS_EQUIPMENT_REDISTRIBUTE_APPLY_REQ request)
    {
        var piece = Me.Piece(request.Info?.EquipID ?? 0);
        var before = piece?.Grown ?? [];
        var result = Judge(piece is { Proposed.Length: > 0 } ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result == 0) (piece!.Grown, piece.Proposed) = (piece.Proposed, []);
        Send(b => b.GS_EQUIPMENT_REDISTRIBUTE_APPLY_ACK(result, piece == null ? default : Grown(b, piece.Id, before), Grown(b, piece)));
    }

    void GS_EQUIPMENT_REDISTRIBUTE_CLEAR_REQ(Fb.GS_EQUIPMENT_REDISTRIBUTE_CLEAR_REQ request)
    {
        var (id, piece) = (request.EquipID, Me.Piece(request.EquipID));
        var result = Judge(piece == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) piece!.Proposed = [];
        Send(b => b.GS_EQUIPMENT_REDISTRIBUTE_CLEAR_ACK(result, id));
    }

    // ---- reforging

    static int HighestTier(Piece piece) =>
        Math.Min(MostTier, TableCraftEquipmentRecipeInfo.Instance.Get(piece.Kind)?.GetMaxTier(piece.Tier) ?? 0);

    static NrWorkshopInfo? Smithy(Piece piece) =>
        TableCraftEquipmentRecipeInfo.Instance.Get(piece.Kind) is { } recipe
        && TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind) is { } set
        ? TableWorkshopInfo.Instance.Get(recipe.setType, set.level) : null;

    internal int Failures(Piece piece) => piece.FailuresUntil > LocalServer.Now ? piece.Failures : 0;

    /// <summary>Stones for a try: in full, and what tries in vain have left of it.</summary>
    (int Full, int Due) Stones(Piece piece, int step)
    {
        var full = (Smithy(piece)?.needGemNums.ElementAtOrDefault(piece.Tier - 1) ?? 0) * step;
        var saved = (full * CheaperByFailure * Failures(piece) + 99) / 100;   // at least one stone
        return (full, Math.Max(1, full - saved));
    }

    /// <summary>
    /// The more stones, the better the chance to rise by a tier or even by two; the rest is the chance that nothing changes.
    /// </summary>
    static List<(int Tier, int Chance)> Chances(Piece piece, int step)
    {
        var (one, two) = (1500 * step, piece.Tier + 2 <= HighestTier(piece) ? 300 * step : 0);
        return [(piece.Tier, AllLuck - one - two), (piece.Tier + 1, one), .. two > 0 ? [(piece.Tier + 2, two)] : Array.Empty<(int, int)>()];
    }

    IEnumerable<Offset<Fb.REFORGE_DATA>> Offers(FlatBufferBuilder b, Piece piece) =>
        piece.Tier >= HighestTier(piece) ? [] : Enumerable.Range(1, Steps).Select(step =>
    {
        var (kind, (full, due)) = (Smithy(piece)?.needGemkind ?? 0, Stones(piece, step));
        return b.REFORGE_DATA(step, Chances(piece, step).Select(chance => b.EQUIP_RATIO(chance.Tier, chance.Chance)),
            Failures(piece) * CheaperByFailure, b.ITEM(kind, full), b.ITEM(kind, due));
    });

    static long CheaperBuff =>
        TableBuffElemInfo.Instance.Keys.Cast<uint>().FirstOrDefault(uid =>
            TableBuffElemInfo.Instance.Get(uid)!.buffProperty.GetKind(0) == (int)RESOURCE_CRAFT_ENCHANT_GOLD_SALE);

    internal Offset<Fb.EQUIP_REFORGE_BUFF> Patience(FlatBufferBuilder b, Piece piece) =>
        b.EQUIP_REFORGE_BUFF(piece.Id, Failures(piece) > 0 ? (int)RESOURCE_CRAFT_ENCHANT_GOLD_SALE : 0, piece.FailuresUntil,
            Failures(piece));

    void GS_EQUIPMENT_REFORGE_DATA_GET_2_REQ(Fb.GS_EQUIPMENT_REFORGE_DATA_GET_2_REQ request)
    {
        var (id, piece) = (request.EquipID, Me.Piece(request.EquipID));
        var result = Judge(piece == null || Smithy(piece) == null || piece.Tier >= HighestTier(piece) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        Send(b => result != 0 ? b.GS_EQUIPMENT_REFORGE_DATA_GET_ACK(result, id)
            : b.GS_EQUIPMENT_REFORGE_DATA_GET_ACK(result, id, CheaperBuff, Patience(b, piece!), Offers(b, piece!)));
    }

    void GS_EQUIPMENT_REFORGE_2_REQ(Fb.GS_EQUIPMENT_REFORGE_2_REQ request)
    {
        var (step, piece) = (request.StepNumber, Me.Piece(request.EquipID));
        var result = Judge(piece == null || Smithy(piece) == null || piece.Tier >= HighestTier(piece) || step is < 1 or > Steps
            ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        var (kind, due) = result == 0 ? (Smithy(piece!)!.needGemkind, Stones(piece!, step).Due) : (0, 0);
        if (result == 0) result = Take(kind, due);
        if (result != 0)
        {
            Send(b => b.GS_EQUIPMENT_REFORGE_ACK(result));
            return;
        }
        var before = piece!.Tier;
        piece.Tier = (short)Draw(Chances(piece, step), Server.Chance);
        if (piece.Tier == before)
            (piece.Failures, piece.FailuresUntil) = (Math.Min(MostFailures, Failures(piece) + 1), LocalServer.Now + FailuresLast);
        else
        {
            (piece.Failures, piece.FailuresUntil) = (0, 0);
            var (recipe, shares, values) = (TableCraftEquipmentRecipeInfo.Instance.Get(piece.Kind)!, piece.Shares, piece.Values);
            Equip(piece, recipe, TableCraftEquipmentSetInfo.Instance.Get(recipe._setKind)!.level, Server.Chance);
            for (var i = 0; i < piece.Options.Length; i++)   // no option gets weaker
                (piece.Shares[i], piece.Values[i]) = (Stronger(shares, piece.Shares, i), Stronger(values, piece.Values, i));
        }
        static float Stronger(float[] old, float[] made, int i) =>
            i < old.Length && Math.Abs(old[i]) > Math.Abs(made[i]) ? old[i] : made[i];

        Send(b => b.GS_EQUIPMENT_REFORGE_ACK(0, before, Equip: Equipment(b, piece), ReforgeBuff: Patience(b, piece),
            ReforgeData: Offers(b, piece), BuffUID: CheaperBuff, MaxGrade: HighestTier(piece), ItemSub: b.ITEM(kind, due),
            ItemTotal: b.ITEM(kind, Me.Items.GetValueOrDefault(kind)), StepNumber: step, StepNumberMax: Steps));
        if (piece.Tier > before && piece.Tier >= RareTier)
            Push(() => Server.Chat.Say(Chat.All, Myself, "UI_CHAT_SYSTEM_BOAST_REFORGED", piece.ToText(),
                eCHAT_TYPE.CHATTYPE_EQUIPMENT_REFORGE));
    }
}
