namespace GaleHarbour;

/// <summary>A battle that has been fought out, and its report.</summary>
public sealed class FoughtBattle
{
    readonly Dictionary<long, CombatShip> _ships;
    readonly Battle _battle;

    public readonly Encounter Sides;
    public bool AttackerWins => _battle.Winner == WinType.ATTACK;
    /// <summary>How long the ships have fired at each other.</summary>
    public int Turns { get; }
    public IReadOnlyList<long> Checks => _battle.Checks.Values;

    /// <summary>The report as others will read it; see <see cref="BattleReport"/>.</summary>
    public byte[] Report { get; private set; } = [];

    public readonly Aftermath Aftermath = new();
    /// <summary>The report tells of the aftermath, too.</summary>
    public void Amend() => Report = ReportWriter.Write(Sides, this);

    /// <summary>It is fought by what its report says, so that a fact which the report lacks is missing here too.</summary>
    FoughtBattle(Encounter sides, byte[] report)
    {
        (Sides, _battle) = (sides, new(BattleReport.Read(report)));
        _ships = _battle.Attacker.m_ListShips.Concat(_battle.Defender.m_ListShips).ToDictionary(ship => ship.m_ShipUID);
        while (_battle.Next != BattlePhase.None)
            if (_battle.Run() is SeaFireRecord fire) Turns += fire.Steps.Count;
    }

    FoughtBattle(FoughtBattle draft, byte[] report) : this(draft.Sides, report) => Report = report;

    /// <summary>Fights it only to see how it ends.</summary>
    public static FoughtBattle Try(Encounter sides) => new(sides, ReportWriter.Write(sides));

    /// <summary>Fights it and writes its report. Whoever fights by that must come to the same end.</summary>
    public static FoughtBattle Fight(Encounter sides)
    {
        var draft = Try(sides);
        var final = new FoughtBattle(draft, ReportWriter.Write(sides, draft));
        if (!final.Checks.SequenceEqual(draft.Checks)) Log.Error($"Battle {sides.Id} ends otherwise by its own report");
        return final;
    }

    /// <summary>What is left of a ship's hull, as a share of it.</summary>
    public double Sound(ReportShip ship) => _ships.GetValueOrDefault(ship.Uid)?.RatioDurability() ?? ship.Sound;
    public int Durability(ReportShip ship) => _ships.GetValueOrDefault(ship.Uid)?.GetCurDurability() ?? ship.Durability;

    /// <summary>What is left of the wall.</summary>
    public int WallLeft => _battle.Defender.m_Wall.GetCurDurability();

    /// <summary>What a lord has lost of his strength.</summary>
    public long LostPower(ReportLord lord)
    {
        var ships = lord.Ships.Sum(ship => ship.Power * Math.Max(0, ship.Durability - Durability(ship)) / Math.Max(1,
            ship[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY]));
        var stats = lord.Ships.SelectMany(ship => ship.Crew).Concat(lord.Troops).ToLookup(troops => troops.Kind, troops => troops.Stats);
        var troops = lord.Ships.SelectMany(Losses).Concat(Losses(lord))
            .Sum(left => (left.Injured + left.Dead) * BattlePower.OfTroop(stats[left.Kind].First()));
        return (long)(ships + troops);
    }

    public IEnumerable<TroopLosses> Losses(ReportShip ship) => Losses(ship.Crew, _ships.GetValueOrDefault(ship.Uid)?.m_ListUnits);

    /// <summary>Those of a lord's port.</summary>
    public IEnumerable<TroopLosses> Losses(ReportLord lord) =>
        Losses(lord.Troops, lord.Uid == _battle.Defender.m_uid ? _battle.Defender.m_ListUnits : null);

    /// <summary>Of all who fight for a lord, with the number of their ship; those of his port have none.</summary>
    public IEnumerable<(long Ship, TroopLosses Left)> AllLosses(ReportLord lord) =>
        [.. lord.Ships.SelectMany(ship => Losses(ship).Select(left => (ship.Uid, left))), .. Losses(lord).Select(left => (0L, left))];

    IEnumerable<TroopLosses> Losses(ReportTroops[] before, List<CombatUnit>? after) => before.Select(troops =>
        TroopLosses.Of(troops, after == null ? troops.Count : after.Find(unit => unit.m_Kind == troops.Kind)?.m_Count ?? 0, Sides.IsHunt));
}
