namespace GaleHarbour;

// What the ship and her crew are worth in a battle.
public sealed partial class Ship
{
    enum TroopStat { Attack = 1, Defense, Health, AttackSpeed }

    /// <param name="IsUser">The player's own ship, with all that makes it better; otherwise as the table has it.</param>
    public int GetBattlePower(bool IsUser = false) => (int)(GetShipBattlePower(IsUser) + GetUnitBattlePower(IsUser));

    public double GetShipBattlePower(bool IsUser = false) => IsUser
        ? BattlePower.OfShip(buffedGunPowerToShip, buffedGunPowerToTroop, buffedFireSpeed, buffedArmor, buffedMaxDurability, buffedTurn, buffedCabin)
        : BattlePower.OfShip(baseGunPowerToShip, baseGunPowerToTroop, baseFireSpeed, baseArmor, baseMaxDurability, baseTurn + TableConstData.Instance.CONST_MONSTER_SHIP_SPEC_TURN, baseCabin);

    public double GetUnitBattlePower(bool IsUser = false)
    {
        double power = 0;
        foreach (var load in freightInfoDic.Values)
            if (load.freightType == 0 && TableBarrackInfo.Instance.Get(load.freightKind) is { Army_Class: not 0 } troop) power += GetUnitPower(troop, IsUser);
        return power;
    }

    /// <summary>All troops of that kind that are aboard.</summary>
    public double GetUnitPower(NrBarrackDataInfo target, bool IsUser = false) => GetUnitCount(target.Kind) * (IsUser ? OfMyTroop(target) : BattlePower.OfTroop(target));

    static double OfMyTroop(NrBarrackDataInfo troop)
    {
        var (stats, immortal) = (new MultiStatTable(), PublicMethod.IsImmortal(troop.Kind));
        void Add(TroopStat stat, int value, eBUFF_STAT_KIND ofTier, int ofImmortals, eBUFF_STAT_KIND ofNavigators)
        {
            stats[(int)stat] = value;
            stats.SetStatKinds((int)stat, (int)ofTier + troop.Tier, immortal ? ofImmortals : 0, (int)ofNavigators);
        }
        Add(TroopStat.Attack, troop.Army_Attack, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_ATTACK + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_ATTACK);
        Add(TroopStat.Defense, troop.Army_Defense, eBUFF_STAT_KIND.BATTLE_TROOP_DEFENSE, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_DEFENSE + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_DEFENSE);
        Add(TroopStat.Health, troop.Army_Health, eBUFF_STAT_KIND.BATTLE_TROOP_HEALTH, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_HEALTH + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_HEALTH);
        Add(TroopStat.AttackSpeed, troop.Army_AttackSpeed, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACKSPEED, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_ATTACKSPEED, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_ATTACKSPEED);
        BuffAssistant.GetTotalsOnUser(stats);
        return BattlePower.OfTroop((int)stats[(int)TroopStat.Attack], (int)stats[(int)TroopStat.Defense], (int)stats[(int)TroopStat.Health], (int)stats[(int)TroopStat.AttackSpeed]);
    }
}
