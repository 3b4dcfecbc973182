namespace GaleHarbour;

/// <summary>
/// A battle, fought out phase by phase from its report.
/// Client and server fight it by the same rules and draw the same luck from its number, so it always ends alike.
/// </summary>
public sealed class Battle
{
    public readonly BattleRules Rules;

    /// <summary>The sides as they stand.</summary>
    public readonly CombatUser Attacker, Defender;

    /// <summary>Luck in choosing skills and targets, in shots, and in their damage.</summary>
    public readonly WellRandom.Random WellRand, WellRandTurn, WellRandDamage;

    public readonly BattleChecks Checks = new();

    public WinType Winner { get; internal set; }

    /// <summary>The phase that <see cref="Run"/> fights out.</summary>
    public BattlePhase Next { get; private set; }

    /// <summary>Whether the viewer attacks, or only looks on.</summary>
    public readonly bool attackMe;

    /// <param name="viewer">The player who sees the battle; to him alone his ships have names.</param>
    public Battle(GS_MAIL_BATTLE_REPORT report, long viewer = 0)
    {
        var about = report.Base ?? throw new InvalidDataException("A battle report without its base");
        Rules = new(report.ConstValue);
        Attacker = Side(report.Attackers, about.AttackerLeaderID, true);
        Defender = Side(report.Defenders, about.DefenderLeaderID, false);
        attackMe = !report.Defenders.Any(lord => lord.UID == viewer);
        var seed = (int)(about.BattleID >> 32) & 0xFFFFFFF;
        WellRand = new(seed);
        WellRandTurn = new(seed);
        WellRandDamage = new(seed);
        GoOn(BattlePhase.None);

        CombatUser Side(IEnumerable<MAIL_USER> lords, long leader, bool attacks) =>
            new(leader, [.. lords.Select(lord => new CombatUser(Rules, lord, attacks, viewer))]);
    }

    public PhaseRecord Run()
    {
        var phase = Next;
        PhaseRecord record = phase switch
        {
            BattlePhase.SeaFire => new SeaFire(this).Run(),
            BattlePhase.SeaCombat => new SeaCombat(this).Run(),
            BattlePhase.FortressFire => new FortressFire(this).Run(),
            BattlePhase.LandingCombat => new LandingCombat(this).Run(),
            _ => throw new InvalidOperationException("The battle is over."),
        };
        GoOn(phase, record is SeaCombatRecord { IsFinished: true });
        Checks.Close(phase, this);
        return record;
    }

    /// <summary>Nobody boards what many lords fight: when its time is up it dives, and is met again.</summary>
    bool Dives => TableMonsterInfo.IsShared(Defender.m_uid);
    /// <summary>It has dived, and the attackers are still there: nobody has won.</summary>
    public bool IsOpen => Next == BattlePhase.None && Dives && Attacker.GetShipCount() > 0 && Defender.GetShipCount() > 0;

    /// <summary>The port is reached when no ship defends it any more, and landing follows upon fire.</summary>
    void GoOn(BattlePhase last, bool stalemate = false)
    {
        stalemate |= last == BattlePhase.SeaFire && Dives;
        bool ships = Attacker.GetShipCount() > 0, enemies = Defender.m_ListShips.Count > 0, troops = Defender.GetTerritoryUnitCount() > 0;
        Next = !ships || stalemate && enemies ? BattlePhase.None
            : enemies ? last == BattlePhase.None ? BattlePhase.SeaFire : BattlePhase.SeaCombat
            : last < BattlePhase.FortressFire && (troops || Defender.m_Wall.GetCurDurability() > 0) ? BattlePhase.FortressFire
            : last == BattlePhase.FortressFire && troops ? BattlePhase.LandingCombat
            : BattlePhase.None;
        if (Next == BattlePhase.None && Winner == WinType.DRAW) Winner = ships && !enemies ? WinType.ATTACK : WinType.DEFENDER;
    }

    internal CombatUser SideOf(CombatShip ship) => ship.m_Attacker ? Attacker : Defender;
    internal CombatUser EnemyOf(CombatShip ship) => ship.m_Attacker ? Defender : Attacker;

    /// <summary>The enemy at the same place of the line.</summary>
    internal CombatShip Faced(CombatShip ship)
    {
        var enemy = EnemyOf(ship);
        return enemy.GetCombatShip(enemy.GetShipForNearTarget(SideOf(ship).m_ListShips.IndexOf(ship)))!;
    }

    internal CombatShip? GetCombatShip(long uid) => Attacker.GetCombatShip(uid) ?? Defender.GetCombatShip(uid);
}
