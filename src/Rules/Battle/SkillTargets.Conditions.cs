using static GaleHarbour.GameDefine.eBATTLE_SKILL_CONDITION;

namespace GaleHarbour;

// Which ships meet the condition of an effect. Every draw counts: one too many, and the battle takes another course.
public sealed partial class SkillTargets
{
    /// <summary>Eight stats that ships are compared by, in the order of the conditions' numbers.</summary>
    static readonly Func<CombatShip, int>[] Stats =
    [
        ship => ship.GetShipStatArmor(), ship => ship.m_MaxDurability, ship => ship.m_Durability, ship => ship.GetShipStatPowerToShip(),
        ship => ship.GetShipStatPowerToTroop(), ship => ship.m_GunPowder, ship => ship.GetShipStatFireSpeed(), ship => ship.GetUnitCount(),
    ];

    const int Gunpowder = 6;

    /// <param name="Answers">Whether the skill answers a hit that was critical.</param>
    readonly record struct Test(SkillEffect Effect, CombatShip Caster, int Turn, bool Answers)
    {
        public eBATTLE_SKILL_CONDITION Condition => Effect.skill_condition;
        public int Value => Effect.condition_value;
    }

    /// <summary>Draws a chance in ten-thousandths.</summary>
    bool Draw(int chance) => Luck.Range(0, 10000) <= chance;

    /// <summary>Adds to the found ships those that pass.</summary>
    /// <param name="byOwnShot">Whether a condition about a shot asks for the one at the ship, not for any.</param>
    void Pass(List<long> ships, CombatUser side, Test test, bool byOwnShot)
    {
        switch (test.Condition)
        {
            case CRITICAL_APPLY_RATE or TURNING_APPLY_RATE when byOwnShot:
                foreach (var uid in ships)
                    if (Shots.Find(shot => shot.IsTarget(uid)) is { } own && Went(own) && Draw(test.Value)) Found.Add(uid);
                break;
            case CRITICAL_APPLY_RATE or TURNING_APPLY_RATE:
                foreach (var shot in Shots)
                {
                    if (!Went(shot) || !Draw(test.Value)) continue;
                    Found.AddRange(ships);
                    break;
                }
                break;
            case APPLY_RATE or TARGETED_CRITICAL_APPLY_RATE:
                if ((test.Condition == APPLY_RATE || test.Answers) && Draw(test.Value)) Found.AddRange(ships);
                break;
            case >= HIGHEST_SHIP_ARMOR_APPLY_RATE and <= LOWEST_TROOP_COUNT_APPLY_RATE:
                var best = Best(ships, side, test);
                if (best != 0 && Draw(test.Value)) Found.Add(best);
                break;
            default:
                foreach (var uid in ships)
                    if (side.GetCombatShip(uid) is { } ship && Passes(ship, test)) Found.Add(uid);
                break;
        }

        bool Went(RandomState shot) => test.Condition == CRITICAL_APPLY_RATE ? shot.IsCritical() : shot.IsTurning();
    }

    bool Passes(CombatShip ship, Test test) => test.Condition switch
    {
        >= HIGHER_SHIP_ARMOR_THAN_ME and <= HIGHER_TROOP_COUNT_THAN_ME => Compare(ship, test, HIGHER_SHIP_ARMOR_THAN_ME) > 0,
        >= LOWER_SHIP_ARMOR_THAN_ME and <= LOWER_TROOP_COUNT_THAN_ME => Compare(ship, test, LOWER_SHIP_ARMOR_THAN_ME) < 0,
        HIGHER_SHIP_HP_RATE_THAN_ME => Hull(ship) > Hull(test.Caster),
        LOWER_SHIP_HP_RATE_THAN_ME => Hull(ship) < Hull(test.Caster),
        SHIP_HP_HIGH => Hull(ship) >= test.Value,
        SHIP_HP_HIGH_APPLY_RATE => Hull(ship) >= test.Value && Draw(test.Effect.condition_value2),
        SHIP_HP_LOW => Hull(ship) <= test.Value,
        SHIP_HP_LOW_APPLY_RATE => Hull(ship) <= test.Value && Draw(test.Effect.condition_value2),
        GUNPOWDER_HIGH => Rate(ship.m_GunPowder, ship.m_MaxGunPowder) >= test.Value,
        GUNPOWDER_LOW => Rate(ship.m_GunPowder, ship.m_MaxGunPowder) <= test.Value,
        HAVE_EFFECT => ship.HaveSpecificEffect((eBATTLE_EFFECT)test.Value, test.Turn),
        HAVE_EFFECT_APPLY_RATE => ship.HaveSpecificEffect((eBATTLE_EFFECT)test.Value, test.Turn) && Draw(test.Effect.condition_value2),
        HAVE_BUFF => ship.HaveBuff(test.Turn),
        HAVE_DEBUFF => ship.HaveDebuff(test.Turn),
        _ => false,
    };

    static int Compare(CombatShip ship, Test test, eBATTLE_SKILL_CONDITION first)
    {
        var stat = Stats[test.Condition - first];
        return stat(ship).CompareTo(stat(test.Caster));
    }

    static long Hull(CombatShip ship) => Rate(ship.m_Durability, ship.m_MaxDurability);
    static long Rate(int value, int max) => max < 1 ? 0 : (long)((double)value / max * 10000);

    /// <summary>
    /// The ship with the most or the least of a stat; among equals the one against whom the caster's element does better.
    /// A ship without gunpowder is neither, unless none has any: then one is drawn by lot.
    /// </summary>
    long Best(List<long> ships, CombatUser side, Test test)
    {
        var highest = test.Condition < LOWEST_SHIP_ARMOR_APPLY_RATE;
        var index = test.Condition - (highest ? HIGHEST_SHIP_ARMOR_APPLY_RATE : LOWEST_SHIP_ARMOR_APPLY_RATE);
        if (index >= Stats.Length) return 0;   // a number between both groups
        var powder = index == Gunpowder - 1;
        long best = ships[0];
        var empty = powder;
        foreach (var uid in ships)
        {
            if (side.GetCombatShip(best) is not { } first || side.GetCombatShip(uid) is not { } other) continue;
            if (powder)
            {
                if (first.m_GunPowder >= 1) empty = false;
                if (other.m_GunPowder < 1) continue;
                empty = false;
            }
            if (uid == best) continue;
            var more = Stats[index](other).CompareTo(Stats[index](first)) * (highest ? 1 : -1);
            if (more > 0 || powder && !highest && first.m_GunPowder == 0 || more == 0 && Relation(other) < Relation(first)) best = uid;
        }
        return !empty ? best : ships.Count == 1 ? ships[0] : ships[Math.Max(0, Luck.Range(0, ships.Count - 1))];

        eATTRIBUTE_RELATION Relation(CombatShip ship) => BattleRules.CalculationAttribute(test.Caster.m_Attribute, ship.m_Attribute);
    }
}
