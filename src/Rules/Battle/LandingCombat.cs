namespace GaleHarbour;

/// <summary>The last phase: the crews of the attackers' ships land and fight the port's troops. Nothing is left to luck.</summary>
sealed class LandingCombat(Battle battle)
{
    readonly CombatUser _attacker = battle.Attacker, _defender = battle.Defender;

    public LandingCombatRecord Run()
    {
        var record = new LandingCombatRecord(battle);
        var melee = new Melee(battle.Rules);
        List<UnitDeadData> attackers = [], defenders = [];
        _attacker.GroupShip(1, 10000);
        var line = _attacker.m_GroupList.Count > 0 ? _attacker.m_GroupList[0] : [];
        if (line.Count == 0) battle.Winner = WinType.DEFENDER;   // nobody can land

        for (var round = 0; round < Melee.MaxRounds && line.Count > 0 && _defender.GetTotalUnitCount() >= 1; round++)
        {
            melee.Begin();
            melee.Strike(Melee.Attack(line), _defender);
            melee.Strike(Melee.Attack(_defender), line);
            melee.Bleed(line, _attacker, attackers);
            melee.Bleed(_defender, defenders);
            if (!melee.Tells) break;
        }
        if (_attacker.m_ListShips.Count == 0) battle.Winner = WinType.DEFENDER;
        else if (_defender.GetTotalUnitCount() < 1) battle.Winner = WinType.ATTACK;
        record.Dead = new(attackers, defenders);
        return record;
    }
}
