using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.SampleData;

partial class Harbour
{
    /// <summary>What players read for each stat that something changes.</summary>
    static readonly Dictionary<eBUFF_STAT_KIND, string> _stats = new()
    {
        [TIME_BUILD] = "Construction time saved", [RUM_GLASS_SIZE] = "Room in the glass",
        [RESOURCE_CRAFT_ENCHANT_GOLD_SALE] = "The smith knows this piece: {0}% fewer stones", [TIME_RESEARCH] = "Research time saved",
        [TIME_CRAFT] = "Crafting time saved", [TIME_SHIP_BUILDING] = "Shipbuilding time saved",
        [TIME_SHIP_UPGRADE] = "Ship upgrade time saved", [TIME_TRAIN_TROOPS] = "Training time saved", [TIME_HOSPITAL_CURE] = "Healing time saved",
        [TIME_PRODUCE_WEAPON] = "Weapon forging time saved", [TIME_PRODUCE_CANNON] = "Cannon casting time saved",
        [TIME_TREASURE_COOLDOWN] = "Treasure cool-down saved",
        [RESOURCE_BUILD] = "Construction cost saved", [RESOURCE_RESEARCH] = "Research cost saved", [RESOURCE_SHIP_BUILDING] = "Shipbuilding cost saved",
        [RESOURCE_SHIP_REPAIR] = "Ship repair cost saved", [RESOURCE_TRAIN_TROOPS] = "Training cost saved", [RESOURCE_HOSPITAL_CURE] = "Healing cost saved",
        [RESOURCE_PRODUCE_CANNON] = "Cannon cost saved",
        [RESOURCE_TROOP_FOODCONSUMPTION] = "Bread saved by troops", [AMOUNT_TRAIN_TROOPS] = "Troops trained at once",
        [AMOUNT_HOSPITAL_CAPACITY] = "Hospital beds", [AMOUNT_WAREHOUSE_CAPACITY] = "Warehouse room", [AMOUNT_MAXFLEETS] = "Fleets at sea",
        [AMOUNT_SHIP_MAXLOADAGE] = "Ship load", [AMOUNT_DEPOT_PROTECTED_CAPACITY] = "Resources safe from raids",
        [SPEED_COLLECT_ISLE] = "Gathering speed",
        [AMOUNT_PRODUCE_RESOURCE] = "Resource output", [AMOUNT_PRODUCE_RESOURCE_BREAD] = "Bread output",
        [AMOUNT_PRODUCE_RESOURCE_WOOD] = "Wood output",
        [AMOUNT_PRODUCE_RESOURCE_SILVER] = "Silver output", [AMOUNT_MAXMEMBER_ASSEMBLY] = "Ships in a rally",
        [AMOUNT_MONSTER_REWARD] = "Finds on monsters",
        [LORD_MAXSTAMINA] = "Highest stamina", [LORD_EXPERIENCE] = "Lord's experience", [TREASURE_EXPERIENCE] = "Treasure experience",
        [BATTLE_SHIP_GUNPOWER_SHIP] = "Gun power against ships", [BATTLE_SHIP_GUNPOWER_TROOP] = "Gun power against troops",
        [BATTLE_SHIP_ARMOR] = "Ship armour",
        [BATTLE_SHIP_MAX_ENDURANCE] = "Ship durability", [BATTLE_SHIP_CABIN] = "Cabin room", [BATTLE_SHIP_FIRESPEED] = "Firing speed",
        [BATTLE_SHIP_TURNINGABILITY] = "Turning", [BATTLE_SHIP_CAPACITY] = "Load of the ship",
        [BATTLE_SHIP_CAPACITY_GUNPOWDER] = "Powder room", [BATTLE_SHIP_CRITICAL_RATE] = "Critical hits",
        [BATTLE_SHIP_CRITICAL_DAMAGE_RATE] = "Critical damage",
        [MATE_BATTLE_SHIP_GUNPOWER_SHIP] = "Guns", [MATE_BATTLE_SHIP_ARMOR] = "Armour", [MATE_BATTLE_SHIP_MAX_ENDURANCE] = "Hull",
        [MATE_BATTLE_TROOP_ATTACK] = "Crew's attack",
        [MATE_BATTLE_TROOP_DEFENSE] = "Crew's defence",
        [BATTLE_TROOP_ATTACK] = "Troop attack", [BATTLE_TROOP_DEFENSE] = "Troop defence", [BATTLE_TROOP_HEALTH] = "Troop health",
        [BATTLE_RAMPART_MAXENDURANCE] = "Rampart durability", [BATTLE_RAMPART_CANNONTOWER] = "Rampart guns", [SPEED_SAIL] = "Sailing speed",
        [TRADE_DISCOUNT] = "Trade discount", [TRADE_TAX] = "Trade tax saved", [GUILD_MAXMEMBER] = "Alliance members",
        [GUILD_TIME_SUPPORT] = "Seconds saved by each helper",
        [VIP_FREE_TIME_BUILD] = "Free last minutes of construction", [ITEM_PROTECT] = "Harbour protected",
        [ITEM_INTERRUPTSCOUT] = "Scouts kept away",
    };

    readonly Dictionary<(eBUFF_STAT_KIND, double, string), uint> _buffs = [];
    readonly HashSet<(eBUFF_STAT_KIND, eBUFF_TARGET)> _defined = [];
    readonly HashSet<eBUFF_STAT_KIND> _shared = [];
    readonly HashSet<uint> _numbered = [];

    /// <summary>A buff that changes a stat by so many percent a level; times, costs and taxes go down.</summary>
    uint Percent(eBUFF_STAT_KIND stat, double step) => Buff(stat, step, Falls(stat) && stat != Appetite ? "DISCOUNT" : "MULTIPLY");

    /// <summary>
    /// What an alliance gives its members. A ship heeds only what is meant for her lord's allies; everything else counts in any case.
    /// </summary>
    uint Shared(eBUFF_STAT_KIND stat, double step)
    {
        const int First = 51;   // the numbers before it are for the lord's own, which saved equipment names
        if (stat != SPEED_SAIL && !stat.ToString().StartsWith("BATTLE_SHIP_")) return By(stat, step);
        var uid = (uint)((int)stat * 100 + First);
        if (!_shared.Add(stat)) return uid;
        Define(stat, eBUFF_TARGET.ALLIENCE);
        AddBuff(uid, stat, step, "MULTIPLY", eBUFF_TARGET.ALLIENCE);
        return uid;
    }

    /// <summary>
    /// An option of equipment, which knows factors but no discounts. The first is felt already, the best is no wonder, and each tier adds a
    /// tenth of what the first one of its set brings.
    /// </summary>
    uint Option(eBUFF_STAT_KIND stat)
    {
        const int Number = 41;
        Buff(stat, 0.5, "MULTIPLY");   // saved equipment names it
        return Gentle(Number, stat, "MULTIPLY", 0.08, more: 0.1);
    }

    /// <summary>What each tier of a full set adds.</summary>
    uint OfSet(eBUFF_STAT_KIND stat)
    {
        const int Number = 42;
        return Gentle(Number, stat, Falls(stat) ? "DISCOUNT" : "MULTIPLY", 0.05);
    }

    uint Gentle(int number, eBUFF_STAT_KIND stat, string calc, double step, double more = 0)
    {
        var uid = (uint)((int)stat * 100 + number);
        if (_numbered.Add(uid)) AddBuff(uid, stat, step, calc, first: 1, more: more);
        return uid;
    }

    /// <summary>What grows by so little at a time that it has twice as many levels as anything else.</summary>
    uint InSmallSteps(eBUFF_STAT_KIND stat, double step)
    {
        const int Number = 44;
        var uid = (uint)((int)stat * 100 + Number);
        if (!_numbered.Add(uid)) return uid;
        Define(stat);
        AddBuff(uid, stat, step, "MULTIPLY", levels: HighLevels);
        return uid;
    }

    /// <summary>A buff that adds so much a level; times are minutes.</summary>
    uint Plus(eBUFF_STAT_KIND stat, double step) => Buff(stat, step, "ADD");

    /// <summary>A buff that adds the same amount at each of these levels, and nothing in between.</summary>
    uint MoreAt(eBUFF_STAT_KIND stat, int amount, params int[] levels)
    {
        const int Number = 43;
        var uid = (uint)((int)stat * 100 + Number);
        Define(stat);
        Of<TableBuffElemInfo>().Add(new
        {
            uid, buffDescKind = stat, buffName = new Say(_stats[stat], $"STAT_DEFINE_{(int)stat}_CALCBUFFNAMES"), statKinds = Changed(stat),
            calc = "ADD", cell = Enumerable.Range(1, 50).Select(level => $"{amount * levels.Count(from => from <= level)}").Append(""),
        });
        return uid;
    }

    /// <summary>Of these there are so few that a percentage would often add none.</summary>
    static bool IsCounted(eBUFF_STAT_KIND stat) => stat is AMOUNT_MAXFLEETS or AMOUNT_MAXMEMBER_ASSEMBLY or GUILD_MAXMEMBER or ITEM_PROTECT
        or GUILD_TIME_SUPPORT;
    uint By(eBUFF_STAT_KIND stat, double step) => IsCounted(stat) ? Plus(stat, step) : Percent(stat, step);

    static object MeasureOf(eBUFF_STAT_KIND stat) => IsCounted(stat) ? "" : new Say("%", "MEASURE_PERCENT");

    /// <summary>Blessings bring their own amounts, in ten-thousandths of a point. Each number begins with the stat.</summary>
    void Blessings()
    {
        foreach (var uid in (int[])
            [
                NrShipBlessingDataInfo.BUFF_UID_MAX_LOADAGE, NrShipBlessingDataInfo.BUFF_UID_DURABILITY,
                NrShipBlessingDataInfo.BUFF_UID_GUNPOWERTOSHIP, NrShipBlessingDataInfo.BUFF_UID_GUNPOWERTOTROOP,
                NrShipBlessingDataInfo.BUFF_UID_FIRESPEED, NrShipBlessingDataInfo.BUFF_UID_ARMOR, NrShipBlessingDataInfo.BUFF_UID_SPEED,
                NrShipBlessingDataInfo.BUFF_UID_TURN, NrShipBlessingDataInfo.BUFF_UID_GUNPOWDER,
            ])
        {
            var stat = (eBUFF_STAT_KIND)(uid / 10_000);
            Define(stat);
            Of<TableBuffElemInfo>().Add(new { uid, buffDescKind = stat, statKinds = stat, calc = "ADD", unit = "BP" });
        }
    }

    /// <summary>Troops without bread hit a fifth less hard.</summary>
    void Hunger()
    {
        const uint Kind = 141_005_002;   // as the client knows it
        Define(BATTLE_TROOP_ATTACK);
        Of<TableBuffElemInfo>().Add(new
        {
            uid = Kind, buffDescKind = BATTLE_TROOP_ATTACK,
            buffName = new Say(_stats[BATTLE_TROOP_ATTACK], $"STAT_DEFINE_{(int)BATTLE_TROOP_ATTACK}_CALCBUFFNAMES"),
            statKinds = BATTLE_TROOP_ATTACK, calc = "MULTIPLY", unit = "BP", cell = new[] { "-2000", "" },
        });
    }

    /// <summary>What players read of a stat, told once.</summary>
    void Define(eBUFF_STAT_KIND stat, eBUFF_TARGET target = eBUFF_TARGET.OWNER)
    {
        if (_defined.Add((stat, target)))
            Of<TableStatDefineInfo>().Add(new
            {
                descKind = stat, targetType = target == eBUFF_TARGET.OWNER ? "" : $"{(int)target}",
                declineType = Falls(stat) && stat != Appetite ? -1 : 1, calcBuffNames = Enumerable.Repeat(_stats[stat], 4),
                multiplyMeasureSuffix = new Say("%", "MEASURE_PERCENT"),
            });
    }

    /// <summary>Its factor is what troops do without.</summary>
    const eBUFF_STAT_KIND Appetite = RESOURCE_TROOP_FOODCONSUMPTION;

    static bool Falls(eBUFF_STAT_KIND stat) =>
        stat.ToString() is var name && (name.StartsWith("TIME_") || name.StartsWith("RESOURCE_")) || stat is TRADE_TAX or TRADE_DISCOUNT;

    uint Buff(eBUFF_STAT_KIND stat, double step, string calc)
    {
        if (_buffs.TryGetValue((stat, step, calc), out var uid)) return uid;
        var number = _buffs.Keys.Count(buff => buff.Item1 == stat);
        Define(stat);
        uid = _buffs[(stat, step, calc)] = (uint)((int)stat * 100 + number + 1);
        AddBuff(uid, stat, step, calc);
        return uid;
    }

    /// <summary>What grows faster needs more room, else nothing is left of it after a night.</summary>
    static string Changed(eBUFF_STAT_KIND stat) => stat is >= AMOUNT_PRODUCE_RESOURCE and <= AMOUNT_PRODUCE_RESOURCE_SILVER
        ? $"{(int)stat}:{(int)stat - (int)AMOUNT_PRODUCE_RESOURCE + (int)AMOUNT_KEEP_RESOURCE_CAPACITY}" : $"{(int)stat}";

    /// <param name="more">What each level of a set of ten adds to the first of them, as a part of it.</param>
    void AddBuff(uint uid, eBUFF_STAT_KIND stat, double step, string calc, eBUFF_TARGET target = eBUFF_TARGET.OWNER, double first = 0,
        int levels = 50, double more = 0)
    {
        var (falls, adds) = (Falls(stat), calc == "ADD");
        var whole = adds && step % 1 == 0;
        Of<TableBuffElemInfo>().Add(new
        {
            uid, targetType = target == eBUFF_TARGET.OWNER ? "" : $"{(int)target}", buffDescKind = stat,
            buffName = new Say(_stats[stat], $"STAT_DEFINE_{(int)stat}_CALCBUFFNAMES"), statKinds = Changed(stat), calc,
            unit = whole ? "" : "BP",
            cell = Enumerable.Range(1, levels).Select(level => $"{Amount(level)}").Append(""),   // an empty cell ends the levels
        });

        // Percents are written as hundredths; nothing gets cheaper or faster than a tenth.
        double Amount(int level) => whole ? step * level : adds ? Math.Round(step * level * 10_000)
            : Math.Min(Math.Round(Share(level) * 100), falls ? 9000 : double.MaxValue) * (falls && stat != Appetite ? -1 : 1);
        double Share(int level)
        {
            var tier = more > 0 ? (level - 1) % 10 : 0;
            return (first + step * (level - tier)) * (1 + more * tier);
        }
    }
}
