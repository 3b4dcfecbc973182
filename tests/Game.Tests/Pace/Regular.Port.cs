/*
 * Runs the player's port, one kind of work to a method: taking what is ready, building, studying,
 * training, healing, forging and hastening. Each method reads the state in Me, picks what is worth
 * doing by fixed preferences, and sends it through Tells or Orders. The result says whether
 * something came of it. Where a sent request alone proves too little, the method compares the
 * state before and after. Only _taught is remembered here between calls; all else is judged
 * afresh.
 */
using GaleHarbour.Server;
using static GaleHarbour.GameDefine.eCOMMAND_TYPE;

namespace GaleHarbour.Tests;

// What he does in the port.
sealed partial class Regular
{
    const int FirstField = 23, LastField = 51;
    static readonly int[] _fields = [KIND_BUILD_FARM, KIND_BUILD_LUMBERMILL, KIND_BUILD_SILVERMINE];

    /// <summary>Takes whatever is ready: works, rewards, chests, new ships.</summary>
    bool Collects()
    {
        if (Me.Buildings.Find(building => building.Status is BuildStatus.Locked or BuildStatus.ReadyToUnlock
            && Allows(Row(building)!)) is { } locked)
            return Tells(b => b.GS_BUILDING_UNLOCK_REQ(BuildKind: locked.Kind, PosIndex: locked.Plate));
        if (Me.Results.Count > 0) return Tells(b => b.GS_WORK_REWARD_REQ(Me.Results[0].Id));
        // The return leaves the loop with the first quest that is due, so one call takes one
        // reward, and the request may change the quests without disturbing the walk.
        foreach (var (kind, count) in Me.Quests)
            if (TableQuestInfo.Instance.Get(kind) is { } quest && count >= quest.TargetValue)
                return Tells(b => b.GS_QUEST_REWARD_GET_REQ(kind));
        // Counts the targets reached and compares them with the steps paid. With targets 10, 50
        // and 100, a count of 60 and one step paid, two are reached, so a reward is due.
        foreach (var (kind, steps) in Me.Feats)
            if (TableChallengeQuestInfo.Instance.Get(kind) is { } feat
                && feat.targetValues.Take(feat.MaxLevel).Count(target => steps.Count >= target) > steps.Paid)
                return Tells(b => b.GS_QUEST_CHALLENGE_REWARD_GET_REQ(kind));
        // Paid is also the index of the next target, so its bound is checked before the arrays are
        // read. The target is first adjusted to DayCastle, and the step may need a higher castle
        // as well.
        foreach (var (kind, steps) in Me.Daily)
            if (TableDailyQuestInfo.Instance.Get(kind) is { } quest && steps.Paid < quest.targetValues.Length
                && steps.Count >= GrownGoal.At(Me.DayCastle, quest.conditionKind, quest.targetValues[steps.Paid]) && Castle >= quest.openCastleLevels[steps.Paid])
                return Tells(b => b.GS_QUEST_DAILY_REWARD_GET_REQ(QuestKind: kind));
        foreach (var chest in TableDailyPointInfo.Instance.GetAll().Values)
            if (Me.DailyPoints >= chest.RequiredPoint && !Me.PointsPaid.Contains((byte)chest.Step))
            {
                Chests++;
                return Tells(b => b.GS_DAILY_POINT_REWARD_GET_REQ(RewardLevel: (byte)chest.Step));
            }
        foreach (var chest in (int[])[1900, 1901])
            if (Held(chest) > 0) return Tells(b => b.GS_ITEM_USE_REQ(b.USE_ITEM(chest, 1)));
        // A berth below zero marks a ship that has no place yet. Its berth is read again after the
        // request, so that a ship left without one does not count as something done.
        return Me.Ships.Find(ship => ship.Berth < 0) is { } built && Tells(b => b.GS_SHIP_SET_REQ(ShipID: built.Id)) && built.Berth >= 0;
    }

    /// <summary>New fields, then what the next castle needs, then the house that lags most.</summary>
    bool Builds()
    {
        var rules = TableConstData.Instance;
        const int mindTheGap = 551;
        // The default of 1 matters: a quest that he does not have must not look like one that
        // stands at zero.
        if (Me.Quests.GetValueOrDefault(mindTheGap, 1) == 0 && Best(KIND_BUILD_RAMPART) is { } wall && IsFree(wall)
            && Orders(BUILDING_REPAIR_TYPE, wall.Kind, wall.Plate)) return true;
        // One building work at a time, or two while the second slot is hired. With the slots full
        // he can only hire, and the new slot is used at a later call.
        if (Me.Works.Count(work => work.Type is EXTEND_TYPE) >= (Me.HiredUntil > Now ? 2 : 1))
            return Me.HiredUntil <= Now && Me.Gold >= rules.CONST_CONSTRUCTION_QUEUE_GOLD && Tells(b => b.GS_WORKSLOT_HIRE_REQ());
        foreach (var kind in _fields)
        {
            var (row, stand) = (TableBuildingInfo.Instance.Get(kind)!, Me.Buildings.Count(building => building.Kind == kind));
            // At castle 5 the bound is 1 + 5 / 2 = 3, so a field is added while three or fewer of
            // its kind stand, which ends at four unless the table's own limit is lower.
            if (stand > 1 + Castle / 2 || stand >= TableBuildingInfo.Instance.GetPossessionLimitCount(kind, Castle) || !Allows(row)
                || !Affords(row.buildCostBread, row.buildCostWood, 0)) continue;
            // An order that fails moves on to the next free plate.
            for (var plate = FirstField; plate <= LastField; plate++)
                if (!Me.Buildings.Exists(building => building.Plate == plate) && Orders(BUILD_TYPE, kind, plate)) return true;
        }
        var wanted = ForCastle(Best(KIND_BUILD_CASTLE)!);
        // Nothing to save for, or the needed house is busy: then any price will do for another.
        if (wanted == null || !IsFree(wanted)) return Raises(double.MaxValue);
        var next = Next(wanted)!;
        // When the wanted house is too dear or its order fails, only houses for at most a quarter
        // of its wood may rise, so that the saving goes on. If it costs 40,000 wood, that is
        // 10,000.
        return Affords(next.buildCostBread, next.buildCostWood, next.buildCostSilver)
            && Orders(EXTEND_TYPE, wanted.Kind, wanted.Plate) || Raises(next.buildCostWood * 0.25);
    }

    static NrBuildingDataInfo? Next(Building building) =>
        TableBuildingInfo.Instance.GetNext(building.Kind, building.Level, building.SubLevel);

    /// <summary>What must rise next: the house itself, or what it waits for.</summary>
    Building? ForCastle(Building goal)
    {
        // Follows the first need that is not met down to a house whose own needs are met. A needed
        // kind that he has not built at all is passed over, and a house without a next level gives
        // null.
        if (Next(goal) is not { } next) return null;
        foreach (var (kind, level) in next.dicNeedBuilding)
            if (Best(kind) is { } lower && lower.Level < level) return ForCastle(lower);
        return goal;
    }

    /// <summary>
    /// The lowest product of level and patience comes first: a forge at 10 counts 6, a farm at 8
    /// counts 6.4, so the forge goes ahead. The array keeps the walk apart from changes that an
    /// order makes to the buildings.
    /// </summary>
    bool Raises(double most) =>
        Me.Buildings.Where(IsFree).OrderBy(building => building.Level * Patience(building.Kind)).ToArray().Any(building =>
            Next(building) is { buildCostWood: > 0 } next && next.buildCostWood <= most && Allows(next)
            && next.buildCostBread <= Me.Bread && next.buildCostWood <= Me.Wood && next.buildCostSilver <= Me.Silver
            && Orders(EXTEND_TYPE, building.Kind, building.Plate));

    static double Patience(int kind) => kind switch
    {
        KIND_BUILD_FORGE or KIND_BUILD_BOOMHOUSE => 0.6,
        KIND_BUILD_DEPOT or KIND_BUILD_SHIPYARD or KIND_BUILD_BARRACK => 0.75,
        KIND_BUILD_FARM or KIND_BUILD_LUMBERMILL or KIND_BUILD_SILVERMINE => 0.8,
        _ => 1.1,
    };

    /// <summary>What opens something new, what helps the harvest, then what is done soonest.</summary>
    bool Studies()
    {
        if (Best(KIND_BUILD_ROYALSOCIETY) is not { } society || !IsFree(society)) return false;
        var table = TableRoyalSocietyInfo.Instance;
        return TableRoyalSocietyUIInfo.Instance.Keys.Cast<int>().Where(kind => table.GetAny(kind, Learned(kind) + 1) != null)
            .Select(kind => table.GetAny(kind, Learned(kind))!)
            .Where(row => row._reqBread <= Me.Bread && row._reqWood <= Me.Wood && row._reqSilver <= Me.Silver
                && row._reqReserches.TrueForAll(need => Learned(need._kind) >= need._level)
                && row._reqBuildings.TrueForAll(need => Best(need._buildingKind)?.Level >= need._buildingLevel))
            .OrderBy(row => row._reqTime * Later(row)).ToArray()
            .Any(row => Orders(ROYALSOCIETY_SKILL_TYPE, row._kind, society.Plate, row._level + 1));
    }

    /// <summary>
    /// Factors on the study time, the smallest first in line: at 0.02, fifty hours weigh as one.
    /// The order of the arms counts, since 211 to 213 also lie in the range below them.
    /// </summary>
    static double Later(NrRoaySocietyDataInfo row) => row._kind switch
    {
        211 or 212 or 213 or 2001 or 2002 => 0.02,
        > 200 and < 310 when row._level < 3 => 0.05,
        < 107 => 0.5,
        _ => 1,
    };

    /// <summary>The best troops that there are arms for, until the ships are full; a third of the stocks at most.</summary>
    bool Trains()
    {
        if (Best(KIND_BUILD_BARRACK) is not { } barracks || !IsFree(barracks)) return false;
        var most = (long)Row(barracks)!.Batch;
        NrBarrackDataInfo[] troops =
        [
            .. TableBarrackInfo.Instance.GetAll().Values.Where(row => row.Army_Type == 2 && row.HireBarrackLevel <= barracks.Level
                && (row.SkillKind == 0 || Learned(row.SkillKind) >= row.SkillLevel)).OrderByDescending(row => row.Tier),
        ];
        var good = Me.Troops.Where(unit => unit.Key >= troops[0].Tier - 1).Sum(unit => unit.Value);
        // No more are trained once the good troops outnumber the places on all ships.
        if (good > Me.Ships.Sum(ship => ship.Row!.specPirates)) return false;
        return troops.TakeWhile(row => row.Tier >= troops[0].Tier - 2).Any(row =>
        {
            // The smallest of batch, arms held and a third of each stock. With a batch of 100, 60
            // arms, 9,000 bread at 50 each and 3,000 wood at 20 each, the limits are 100, 60, 60
            // and 50, so 50 are hired.
            var count = Math.Min(row.HireItemKind > 0 ? Math.Min(most, Held(row.HireItemKind)) : most,
                Math.Min(Me.Bread / 3 / row.HireBread, Me.Wood / 3 / row.HireWood));
            // Fewer than ten are not worth the barracks, unless the batch itself is smaller. Then
            // the next lower tier is tried, down to two below the best.
            return count >= Math.Min(10, most) && Orders(ARMY_TYPE, row.Kind, barracks.Plate, (int)count);
        });
    }

    /// <summary>
    /// A field is ripe for him after more than 360 seconds. That its production starts again at
    /// this moment proves that the harvest was taken.
    /// </summary>
    bool Harvests() => Me.Buildings.Find(building => _fields.Contains(building.Kind) && Now - building.ProductionStart > 360) is { } field
        && Tells(b => b.GS_PRODUCTION_REQ(field.Id)) && field.ProductionStart == Now;

    bool Heals()
    {
        if (Best(KIND_BUILD_HOSPITAL) is not { } hospital || !IsFree(hospital)) return false;
        var hurt = Me.Wounded.Where(unit => unit.Value > 0).ToArray();
        // Counted beforehand, because only an added work shows that the healing has begun.
        var works = Me.Works.Count;
        return hurt.Length > 0
            && Tells(b => b.GS_WORK_HOSPITAL_SET_REQ(hospital.Id,
                UnitKind: hurt.Select(unit => unit.Key), UnitCount: hurt.Select(unit => unit.Value)))
            && Me.Works.Count > works;
    }

    /// <summary>Arms for the next order of troops, guns for the next ship.</summary>
    bool Forges()
    {
        (int, eCOMMAND_TYPE, int, int)[] forges = [(KIND_BUILD_FORGE, FORGE_TYPE, 31000, 2), (KIND_BUILD_BOOMHOUSE, CANNON_TYPE, 32000, 3)];
        foreach (var (kind, order, first, simple) in forges)
        {
            if (Best(kind) is not { } forge || !IsFree(forge)) continue;
            var best = (int)Row(forge)!.TopTier;
            // Guns are held to what the shipyard can use and to what he has studied: tier 10 with
            // 2002, tier 8 with 2001, otherwise 4.
            if (order == CANNON_TYPE)
                best = new[] { best, (int)Row(Best(KIND_BUILD_SHIPYARD)!)!.TopTier,
                    Learned(2002) > 0 ? 10 : Learned(2001) > 0 ? 8 : 4 }.Min();
            for (var tier = best; tier > simple; tier--)
            {
                // Arms are made by the batch, guns by tier: 14 of them at tier 5. If he already
                // holds that many, a lower tier gets its turn.
                var count = order == FORGE_TYPE ? (int)Row(forge)!.Batch : 4 + tier * 2;
                if (TableItemInfo.Instance.Get(first + tier - 1) is not { } arms || Held(arms.itemKind) >= count) continue;
                // He must own twice the price in wood and silver, so an order never takes more
                // than half of either.
                if (arms.itemvalue2 * count * 2 <= Me.Wood && arms.itemvalue4 * count * 2 <= Me.Silver
                    && Orders(order, arms.itemKind, forge.Plate, count)) return true;
            }
        }
        return false;
    }

    /// <summary>Barrels drift in the harbour, and raiders come to be sunk.</summary>
    bool Fishes() => Me.Barrels > 0 && Tells(b => b.GS_LIGHTHOUSE_REWARD_REQ(Me.Uid))
        || Array.FindIndex(Me.Raiders, raider => raider > 0) is >= 0 and var raider
            && Tells(b => b.GS_EMPIRE_EVENT_REWARD_REQ(RewardSlotIndex: raider));

    /// <summary>The lord's skills, in their order; the server says no when no point is left.</summary>
    bool Learns()
    {
        // Once a whole pass raises nothing, the level is noted and he asks no more until it
        // changes. After a success it is not noted, so the next call tries again.
        if (Me.Level == _taught) return false;
        var skills = Me.Skills.GetValueOrDefault<byte, Dictionary<int, short>>(0, []);
        for (var kind = SKILL_LORDSKILL_KIND + 1; TableLordSkillInfo.Instance.Get(kind, 0) != null; kind++)
        {
            // Read before the request, as only a higher level afterwards shows that the point was
            // spent.
            var level = skills.GetValueOrDefault(kind);
            Tells(b => b.GS_LORD_SKILLUPGRADE_REQ(SkillKind: kind, SkillPointCnt: 1));
            if (Me.Skills[0].GetValueOrDefault(kind) > level) return true;
        }
        _taught = Me.Level;
        return false;
    }

    /// <summary>The level at which no skill point was left.</summary>
    int _taught;

    /// <summary>The largest hourglass that is not wasted, for builders first.</summary>
    bool Hurries()
    {
        foreach (var work in Me.Works.Where(work => work.End - Now > 50 && OrderKind.Of(work.Type).Place >= 0)
            .OrderByDescending(work => work.Type == EXTEND_TYPE))
        {
            // The values of hourglasses are negative seconds, so the smallest is the largest
            // glass. With 600 seconds left, one of 600 passes and one of 900 does not, as at most
            // 20 may be lost. Glasses for common use are kept for building.
            var glass = Me.Items.Where(item => item.Value > 0).Select(item => TableItemInfo.Instance.Get(item.Key)!)
                .Where(item => item.itemType == (int)eITEM_TYPE.ITEM_TYPE_ACCELATOR && -item.itemvalue1 <= work.End - Now + 20
                    && OrderKind.Of(work.Type).IsHurriedBy(item)
                    && (work.Type == EXTEND_TYPE || item.itemUseType != (int)eITEM_USE_TYPE.ACCELATOR_COMMON))
                        .MinBy(item => item.itemvalue1);
            // The end is noted first, to see afterwards whether the glass took effect. The target
            // may be a ship or a building; whichever is not found is sent as 0.
            var (end, ship) = (work.End, Me.Ships.Find(ship => ship.Id == work.Target));
            if (glass == null) continue;
            Orders(ACCELERATION, work.Kind, Me.Buildings.Find(building =>
                building.Id == work.Target)?.Plate ?? 0, ship: ship?.Id ?? 0, item: glass.itemKind);
            if (work.End < end) return true;
        }
        return false;
    }
}
