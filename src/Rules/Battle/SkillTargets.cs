using static GaleHarbour.GameDefine.eBATTLE_CONDITION_TARGET;
using static GaleHarbour.GameDefine.eBATTLE_TARGET_TYPE;

namespace GaleHarbour;

/// <summary>Finds the ships that an effect of a skill reaches, and keeps those of the first effect for the later ones.</summary>
public sealed partial class SkillTargets(Battle battle)
{
    /// <summary>The shots of the skill in use.</summary>
    public readonly List<RandomState> Shots = [];

    /// <summary>The uids of the ships that were found last.</summary>
    public readonly List<long> Found = [];

    WellRandom.Random Luck => battle.WellRand;

    /// <param name="target">The ship that the caster aims at.</param>
    /// <param name="answers">Whether the skill answers a hit that was critical.</param>
    public void Find(CombatSkill skill, int index, SkillEffect effect, CombatShip caster, CombatShip target, int turn, bool answers = false)
    {
        var to = skill.m_pSkillBase.battle_target_list[index];
        Found.Clear();
        ChooseConditionTarget(skill, to.condition_target, new(effect, caster, turn, answers), target);
        if (index == 0) skill.m_ZeroTargets.AddRange(Found);
        if (Found.Count > 0) ChooseBattleTarget(skill, to.target_type, caster, target);
        if (index == 0) skill.m_ZeroBattleTargets.AddRange(Found);
    }

    /// <summary>Each effect has its own target; what is left over of either does nothing.</summary>
    public static int EffectCount(CombatSkill skill) =>
        Math.Min(skill.m_pSkillBase.battle_target_list.Count, skill.m_pSkillDetail.effect_list.Count);

    /// <summary>A ship's passive skills that raise or lower something, with the index of each such effect.</summary>
    public static IEnumerable<(CombatSkill Skill, int Index, SkillEffect Effect)> Passives(CombatShip ship)
    {
        foreach (var skill in ship.m_OwnSkills)
        {
            if (skill.m_pSkillBase.skill_type != eBATTLE_SKILL_TYPE.PASSIVE) continue;
            for (var i = 0; i < EffectCount(skill); i++)
            {
                var effect = skill.m_pSkillDetail.effect_list[i];
                if (!effect.IsInvalid && (effect.IsBuff || effect.IsDebuff)) yield return (skill, i, effect);
            }
        }
    }

    /// <summary>The ships that meet the effect's condition.</summary>
    void ChooseConditionTarget(CombatSkill skill, eBATTLE_CONDITION_TARGET which, Test test, CombatShip target)
    {
        if (which == SELF) Found.Add(test.Caster.m_ShipUID);
        else Gather(which, test.Caster, target);
        if (test.Effect.skill_condition == eBATTLE_SKILL_CONDITION.CONDITION0)
        {
            Found.AddRange(skill.m_ZeroTargets);
            return;
        }
        if (Found.Count > 0)
        {
            var side = battle.SideOf(which is >= ENEMY and <= ENEMY_ALL ? target : test.Caster);
            List<long> candidates = [.. Found];
            Found.Clear();
            Pass(candidates, side, test, false);
        }
        if (which == TARGET0 && skill.m_ZeroTargets.Count > 0 && battle.GetCombatShip(skill.m_ZeroTargets[0]) is { } first)
            Pass(skill.m_ZeroTargets, battle.SideOf(first), test, true);
    }

    /// <summary>The ships that the effect then lands on. Unless it names others, they are those that met the condition.</summary>
    void ChooseBattleTarget(CombatSkill skill, eBATTLE_TARGET_TYPE which, CombatShip caster, CombatShip target)
    {
        if (which is eBATTLE_TARGET_TYPE.NONE or CONPASS || !Enum.IsDefined(which)) return;
        Found.Clear();
        if (which == TARGET_SELF) Found.Add(caster.m_ShipUID);
        else if (which == BATTLE_TARGET0) Found.AddRange(skill.m_ZeroBattleTargets);
        else if (which == TARGET_ENEMY_ALL) AddAll(battle.EnemyOf(caster));
        else Gather(which - TARGET_ENEMY + ENEMY, caster, target);   // both name ships alike
    }

    /// <summary>The last two digits say how many ships; without any it is one.</summary>
    void Gather(eBATTLE_CONDITION_TARGET which, CombatShip caster, CombatShip target)
    {
        if (!Enum.IsDefined(which)) return;
        var count = Math.Max(1, (int)which % 100);
        var (own, me) = (battle.SideOf(caster), caster.m_ShipUID);
        switch (which)
        {
            case >= ENEMY and < ENEMY_ALL:
                var place = own.m_ListShips.IndexOf(caster);
                battle.SideOf(target).GetShipsNearbyByAttribute(count - 1, Found, place < 0 ? own.m_ListShips.Count : place,
                    me, caster.m_Attribute, Luck, target.m_ShipUID);
                Found.Add(target.m_ShipUID);
                break;
            case ENEMY_ALL: AddAll(battle.SideOf(target)); break;
            case >= OUR and < OUR_ALL: own.GetShipsNearbyByUserID(count, Found, Luck, me, 0); break;
            case OUR_ALL: AddAll(own); break;
            case >= FRIEND and < FRIEND_ALL: own.GetShipsNearbyByUserID(count, Found, Luck, me, me); break;
            case FRIEND_ALL:
                AddAll(own);
                Found.Remove(me);
                break;
        }
    }

    void AddAll(CombatUser side)
    {
        foreach (var ship in side.m_ListShips) Found.Add(ship.m_ShipUID);
    }
}
