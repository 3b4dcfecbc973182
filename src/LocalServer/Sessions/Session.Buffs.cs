/*
 * Sums up what buffs the player from buildings, research, alliance, cities, skills, running works,
 * treasures and equipment. Buffs() goes through all these sources and fills a new BuffTable at
 * each call, so a change in the player's state shows at the next call and never in a table taken
 * before. OfMine is the filter with which totals are read from it, and Buffed does both steps for
 * a single stat.
 */
using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.Server;

/// <summary>What buffs the player, summed as the client does it: nobody pays another price than the one on the screen.</summary>
public sealed partial class Session
{
    const int OfUser = (int)eBUFF_OWNERTYPE.USER;

    /// <summary>All that counts at this moment; take it once for several stats.</summary>
    BuffTable Buffs()
    {
        var table = new BuffTable();
        table.SetTag(Me.Uid, OfUser);
        // A row missing from its table arrives as null and adds nothing, so lookups can be passed
        // on unchecked.
        void Add(int level, IEnumerable<NrBuffElemInfo>? elems) =>
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(Me.Uid, OfUser, level, elems ?? []));

        // A kind counts once
        foreach (var building in Me.Buildings.GroupBy(building => building.Kind).Select(kind => kind.Last()))
            Add(building.Level, building.Row?.buffElems);
        foreach (var (kind, level) in Me.Research) Add(level, TableRoyalSocietyInfo.Instance.GetAny(kind, level)?.buffElems);
        // Research counts at all times, other studies only while IsUsed holds. Add is not used
        // because each buff must pass through Received() first.
        foreach (var (kind, study) in MyAlliance?.Studies ?? [])
            if (GuildLearning.IsResearch(kind) || Alliances.IsUsed(study))
                table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnits(Me.Uid, OfUser, study.Level,
                    GuildLearning.Row(kind, study.Level)?.buffElems ?? []).Select(buff => buff.Received()));
        foreach (var (city, level) in CityGift.Counted(At<CitiesDesk>().Held)) Add(level, city.buffElems);
        // Only the skills of the chosen preset count; a preset without skills adds nothing.
        foreach (var (kind, level) in Me.Skills.GetValueOrDefault(Me.SkillPreset) ?? [])
            Add(level, TableLordSkillInfo.Instance.Get(kind, level)?.buffElems);
        Add(PatronLevel, TableVipInfo.Instance.Get(PatronLevel)?.buffElems);
        if (HoldsCharter) Add(1, TableBuffPackageInfo.Instance.Get(Charter?.Product_BuffPackage ?? 0)?.buffElems);
        foreach (var work in Me.Works.Where(IsEffect)) Add((int)work.Level, TableItemInfo.Instance.Get(work.Kind)?.buffElems);
        // A prize keeps the buff's own ID in Kind and its level in Slot, unlike effects, which are
        // looked up as items.
        foreach (var prize in Me.Works.Where(IsPrize))
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, (int)prize.Slot, [(uint)prize.Kind]));
        // A blessing's Kind names a reward row; there itemKind is the buff's ID and itemCnt its
        // level.
        foreach (var work in Me.Works.Where(IsBlessing))
            if (TableMarentineRewardInfo.Instance.Get(work.Kind) is { rwdItemData: var gift })
                table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, gift.itemCnt, [(uint)gift.itemKind]));
        table.AddBuffs(TreasureBuffs());
        foreach (var kind in Me.Powers.Keys.Where(IsActive))
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, LevelOf(kind),
                TableTreasureCollectionInfo.Instance.GetFromSkillKind(kind)?.GetUIDs() ?? []));
        if (Me.IsHungry)
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, 1, [(uint)TableConstData.Instance.CONST_SYSTEMBUFF_MEALPLACE]));
        foreach (var (level, buffs) in At<MastersDesk>().Buffs())
            table.AddBuffs(TableBuffElemInfo.Instance.MakeBuffUnitsByID(Me.Uid, OfUser, level, buffs));
        Piece[] worn = [.. Me.Equipment.Where(piece => piece.Worn)];
        foreach (var piece in worn) piece.AddBuffs(table, Me.Uid, OfUser);
        // A full set adds its own buffs on top of those of each piece.
        if (EquipmentBuffs.IsFullSet(worn
            .Select(piece => (TableCraftEquipmentRecipeInfo.Instance.Get(piece.Kind)?._setKind ?? 0, (int)piece.Tier)), out var set,
            out var tier))
            table.AddBuffs(EquipmentBuffs.OfSet(Me.Uid, OfUser, set, tier));
        return table;
    }

    BuffPredicator OfMine => new BuffPredUserDefault().Option(Me.Uid, 0, 0);

    /// <summary>
    /// Builds the whole table for one value.
    /// </summary>
    double Buffed(double value, eBUFF_STAT_KIND stat) => Buffs().GetTotal((int)stat, value, OfMine);
}
