namespace GaleHarbour;

// What the ship and her crew are worth in a battle.
public sealed partial class Ship
{
    /// <param name="IsUser">The player's own ship, with all that makes it better; otherwise as the table has it.</param>
    public int GetBattlePower(bool IsUser = false) => (int)(GetShipBattlePower(IsUser) + GetUnitBattlePower(IsUser));

    /// <summary>What the player's ship is worth in a fight as she lies there, with the crew and the hull that she has.</summary>
    public long FightingPower => (long)PowerAt(baseCurDurability / Math.Max(1.0, baseMaxDurability));

    /// <summary>The same with a whole hull, as for a fight that costs nothing.</summary>
    public double WholePower => PowerAt(sound: 1);

    double PowerAt(double sound) => BattlePower.AsSheSails(GetShipBattlePower(true), GetUnitBattlePower(true),
        GetUnitCount() / Math.Max(1.0, buffedCabin), sound);

    /// <summary>What the player gets for her.</summary>
    public string SaleText => GetShipInfo is { } row && ShipSale.Of(row) is var gain
        ? string.Format(Text("UI_DOCK_SELLING_SHIP_GAIN"), $"{gain.Bread:N0}", $"{gain.Wood:N0}", $"{gain.Silver:N0}") : "";

    /// <summary>The ship as she would go into battle now.</summary>
    public ReportShip ForBattle =>
        new ReportShip(shipUID, shipKind, shipLevel, _buffed, baseCurDurability / Math.Max(1.0, baseMaxDurability),
            Crew(stats => BuffAssistant.GetTotalsOnUser(stats))).WithOwnHands();

    /// <summary>Somebody else's: of her nothing is known but what she is, and who is aboard.</summary>
    public ReportShip AsTheTableHasHer => new ReportShip(shipUID, shipKind, shipLevel, GetShipInfo is { } row ? ShipStats.Of(row) : new(),
        1, Crew()).WithOwnHands();

    ReportTroops[] Crew(Action<MultiStatTable>? buff = null) => ReportTroops.Of(
        freightInfoDic.Values.Where(load => load.freightType == 0).Select(load => KeyValuePair.Create(load.freightKind, load.curLoadage)),
        buff);

    public double GetShipBattlePower(bool IsUser = false) => IsUser
        ? BattlePower.OfShip(buffedGunPowerToShip, buffedGunPowerToTroop, buffedFireSpeed, buffedArmor, buffedMaxDurability,
            buffedTurn, buffedCabin)
        : BattlePower.OfShip(baseGunPowerToShip, baseGunPowerToTroop, baseFireSpeed, baseArmor, baseMaxDurability,
            baseTurn + TableConstData.Instance.CONST_MONSTER_SHIP_SPEC_TURN, baseCabin);

    public double GetUnitBattlePower(bool IsUser = false)
    {
        double power = 0;
        foreach (var load in freightInfoDic.Values)
            if (load.freightType == 0 && TableBarrackInfo.Instance.Get(load.freightKind) is { Army_Class: not 0 } troop)
                power += GetUnitPower(troop, IsUser);
        return power;
    }

    /// <summary>All troops of that kind that are aboard.</summary>
    public double GetUnitPower(NrBarrackDataInfo target, bool IsUser = false) =>
        GetUnitCount(target.Kind) * (IsUser ? OfMyTroop(target) : BattlePower.OfTroop(target));

    static double OfMyTroop(NrBarrackDataInfo troop) => BattlePower.OfTroop(troop, stats => BuffAssistant.GetTotalsOnUser(stats));
}
