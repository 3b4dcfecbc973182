using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

/// <summary>The gunfire of a battle in words: what each ship does in a turn, and what comes of it.</summary>
/// <param name="oursAttack">Whether the player's side attacks.</param>
public sealed class SeaFireLog(SeaFireRecord fire, bool oursAttack)
{
    /// <summary>What a ship does in a turn.</summary>
    /// <param name="Turn">From 1 up; 0 for all but the first of a turn.</param>
    /// <param name="Skills">By what name her lord knows it.</param>
    /// <param name="Left">Of her own hull, when the turn is over.</param>
    /// <param name="Details">A line for each ship that she hits or helps, and for what happens to herself.</param>
    public sealed record Act(int Turn, CombatShip Ship, bool IsOurs, string Skills, int Damage, int Dead, int Healed,
        int Left, string Details);

    const int Shot = 1000;

    readonly CombatShip[] _ships = [.. fire.Attacker.m_ListShips, .. fire.Defender.m_ListShips];

    /// <summary>Turn by turn, in the order of the lines, the player's first.</summary>
    public IEnumerable<Act> Acts =>
        from turn in Enumerable.Range(0, fire.Steps.Count)
        from act in In(turn).Index()
        select act.Item with { Turn = act.Index == 0 ? turn + 1 : 0 };

    IEnumerable<Act> In(int turn) =>
        from ours in (bool[])[true, false]
        from ship in (ours == oursAttack ? fire.Attacker : fire.Defender).m_ListShips
        select Of(turn, ship, ours) into act
        where act != null
        select act;

    Act? Of(int turn, CombatShip ship, bool isOurs)
    {
        var (step, uid) = (fire.Steps[turn], ship.GetShipUID());
        if (!step.fDData.TryGetValue(uid, out var does)) return null;
        List<string> lines = [];
        HashSet<int> skills = [.. does.fDirSkill.Select(skill => skill.skillKind)];
        int damage = 0, dead = 0, healed = does.fDirSkill.Sum(skill => skill.healValue) + does.fDotBuff.Sum(due => due.healValue);
        foreach (var due in does.fDotBuff.Where(due => due.damageValue > 0))
            lines.Add(Say("UI_BATTLE_LOG_ATTACKER_DAMAGE_PER_TURN_DETAIL", due.damageValue));
        // All that goes out from her, whomever it reaches; some of it is told with the ship that she aims at first
        DamageFireData[] all = [.. from hits in step.fSData.Values
                                   from key in (long[])[uid, uid + SeaFireRecord.TARGETEDATTACK_BASEID]
                                   let hit = hits.damageData.GetValueOrDefault(key)
                                   where hit != null
                                   select hit];
        foreach (var skill in all.SelectMany(hit => hit.fHitSkill))
        {
            healed += skill.healValue;
            if (skill.effectType is not (COMMON_POWER_TO_SHIP or COMMON_POWER_TO_TROOP)) skills.Add(skill.skillKind);
        }
        var buffs = all.SelectMany(hit => hit.fHitBuff).Where(buff => buff.isSkillNameUse).ToArray();
        skills.UnionWith(buffs.Select(buff => buff.skillKind));
        foreach (var other in _ships)
        {
            var target = other.GetShipUID();
            var gets = buffs.Where(buff => buff.targetShipUid == target)
                .Select(buff => R_S_Fire.LookOf(buff.effectType, buff.isDeBuff).Name).Where(name => name != "").Distinct().ToArray();
            var left = step.turnEndHp.GetValueOrDefault(target);
            if (IsOurs(other) == isOurs)
            {
                var heal = all.SelectMany(hit => hit.fHitSkill).Where(skill => skill.targetShipUid == target).Sum(skill => skill.healValue);
                if (heal > 0 || gets.Length > 0)
                    lines.Add(Line(other, left, [.. heal > 0 ? [Say("UI_BATTLE_LOG_AVG_HEAL_MAIN", $"{heal:N0}")] : Array.Empty<string>(),
                        .. gets]));
                continue;
            }
            foreach (var (answers, aims) in ((bool, List<long>)[])[(false, does.targetID), (true, does.cntAttTargetID)])
            {
                // A skill may reach more than those whom she aims at
                var hit = step.fSData.GetValueOrDefault(target)?.damageData.GetValueOrDefault(answers
                    ? uid + SeaFireRecord.TARGETEDATTACK_BASEID : uid);
                if (hit == null && !aims.Contains(target)) continue;
                var (lost, fallen) = (hit?.damageMeFireData.m_decHPShip ?? 0,
                    hit?.damageMeFireData.m_deadUnit.Sum(troops => troops.deadCount) ?? 0);
                (damage, dead) = (damage + lost, dead + fallen);
                lines.Add(Line(other, left, [.. Hit(lost, fallen, answers, hit), .. gets]));
            }
        }
        if (lines.Count == 0 && skills.Count == 0 && healed == 0) return null;
        return new(turn, ship, isOurs, Names(skills), damage, dead, healed, step.turnEndHp.GetValueOrDefault(uid),
            string.Join('\n', lines));
    }

    bool IsOurs(CombatShip ship) => (oursAttack ? fire.Attacker : fire.Defender).m_ListShips.Contains(ship);

    static List<string> Hit(int lost, int fallen, bool answers, DamageFireData? hit)
    {
        List<string> facts = lost + fallen == 0
            ? [Text(hit?.damageImmuneData.isTargetDamageImmune == true ? "UI_BATTLE_LOG_IMMUNE" : "UI_BATTLE_LOG_MISSED")]
            : [Say("UI_BATTLE_LOG_SHIP_DAMAGE_DETAIL", $"{lost:N0}"), Say("UI_BATTLE_LOG_TROOP_DAMAGE_DETAIL", fallen)];
        if (hit?.damageMeFireData.isCritical == true && lost > 0) facts.Add(Text("UI_BATTLE_LOG_TARGET_CRITICAL_DETAIL"));
        if (answers) facts.Insert(0, Text("UI_BATTLE_LOG_ANSWER"));
        return facts;
    }

    static string Line(CombatShip target, int left, IEnumerable<string> facts)
    {
        var hull = left > 0 ? Say("UI_BATTLE_LOG_SHIP_HP_DETAIL", $"{left:N0}", $"{target.m_MaxDurability:N0}")
            : Text(target.End());
        return $"[b]{Markup.Escape(target.ShownName())}[/b]: {string.Join(", ", facts.Append(hull))}";
    }

    static string Names(HashSet<int> skills)
    {
        if (skills.Count == 0) skills.Add(Shot);
        return string.Join(", ", skills.Select(kind => Text(TableSkillBaseInfo.Instance.Get(kind)?.SkillTextKey ?? ""))
            .Where(name => name != ""));
    }

    static string Say(string key, params object[] facts) => Text(key, facts);
}
