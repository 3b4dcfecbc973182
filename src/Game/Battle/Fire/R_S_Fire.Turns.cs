using System.Collections;
using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// What happens in a turn: who fires at whom, and what it does.
public sealed partial class R_S_Fire
{
    /// <summary>The broadsides of a turn roll along the lines within so many seconds.</summary>
    const float Rolling = 0.55f;

    static float TurnTime => TableConstData.Instance.CONST_REPLAY_TURN_TIME / 100f;

    IEnumerator Play(StepFireEvent step)
    {
        _named.Clear();
        foreach (var (uid, ratio) in step.fShipStamina) shipListDic.GetValueOrDefault(uid)?.Plate?.updateStaminaGage(ratio);
        foreach (var (uid, told) in step.fDData)
        {
            if (shipListDic.GetValueOrDefault(uid) is not { } ship) continue;
            if (told is { isTakeCC: true, isRemoveCC: false }) TellState(ship, STUN);
            foreach (var due in told.fDotBuff) hitDamageDotBuff(due, ship);
            foreach (var skill in told.fDirSkill)
            {
                NameSkill(skill.useSkillShipUid, skill.skillKind);
                shipListDic.GetValueOrDefault(skill.targetShipUid)?.Change(0, skill.healValue);
            }
            foreach (var own in told.damageMeData) ship.shipDamege(own);
        }
        FrameMoment(step);
        yield return Fire(step, told => told.targetID, 0);
        if (step.fDData.Values.Any(told => told.cntAttTargetID.Count > 0))
            yield return Fire(step, told => told.cntAttTargetID, SeaFireRecord.TARGETEDATTACK_BASEID);
        EndTurn(step);
    }

    /// <summary>The ships fire one after the other, and the balls have time to land.</summary>
    /// <param name="key">Added to the uid of who fires: the answers to hits are told apart from first shots.</param>
    IEnumerator Fire(StepFireEvent step, Func<FireDirectData, List<long>> targets, long key)
    {
        var shots = step.fDData.SelectMany(told => targets(told.Value), (told, to) => (From: told.Key, To: to)).ToList();
        var gap = Rolling / Math.Max(1, shots.Count);
        foreach (var (from, to) in shots)
        {
            if (Hud.IsSkipped) break;
            if (shipListDic.GetValueOrDefault(from) is not { IsSunk: false } ship) continue;
            if (shipListDic.GetValueOrDefault(to) is not { } target) continue;
            var (data, skills) = (step.fSData.GetValueOrDefault(to)?.damageData.GetValueOrDefault(from + key),
                step.fDData.GetValueOrDefault(from)?.fDirSkill ?? []);
            if (target.IsOwn == ship.IsOwn)
            {
                if (data != null) PlayHelp(data, skills);
                continue;
            }
            if (key > 0) Say(ship, Text("BATTLE_EFFECT_COUNTER"), "swords", Skill);
            PlayAttack(ship, target, data, skills);
            yield return Pause(gap);
        }
        yield return Pause(Math.Max(TurnTime - Rolling, BulletTime + 0.1f));
        Fleet.LandAll();
    }

    /// <summary>What a ship does for herself or for her own side takes no shot.</summary>
    void PlayHelp(DamageFireData data, List<BattleDirectSkillInfo> told)
    {
        useSkillNamePopup(data, told);
        ShowHeals(data);
        hitDamageBuff(data);
    }

    void ShowHeals(DamageFireData data)
    {
        foreach (var skill in data.fHitSkill)
            if (skill.healValue > 0) shipListDic.GetValueOrDefault(skill.targetShipUid)?.Change(0, skill.healValue);
    }

    void PlayAttack(BattleShip ship, BattleShip target, DamageFireData? data, List<BattleDirectSkillInfo> told)
    {
        var hit = data?.damageMeFireData;
        var hits = hit is { m_decHPShip: > 0 } or { m_deadUnit.Count: > 0 } || data is { damageImmuneData.isTargetDamageImmune: true };
        SoundOfGun(ship.Node.Pos);
        if (data != null) useSkillNamePopup(data, told);
        Fleet.Fire(ship.Look, target.Look, hits, BulletTime, () =>
        {
            Sound(hits ? "SFX_B_ShipHit" : "SFX_B_ColumnWater", target.Node.Pos);
            if (hits) target.shipDamege(hit!);
            if (data is { damageImmuneData: { isTargetDamageImmune: true } immune } && immune.damageImmuneTargetID == target.GetShipUId)
                TellState(target, IMMUNE_DAMAGE);
            if (data == null) return;
            ShowHeals(data);
            hitDamageBuff(data);
        });
    }

    void EndTurn(StepFireEvent step)
    {
        SetIcons(step);
        foreach (var (uid, ship) in shipListDic)
        {
            var told = step.fDData.GetValueOrDefault(uid);
            int? left = step.turnEndHp.TryGetValue(uid, out var hull) ? hull : null;
            ship.EndTurn(left, told?.decPowerderNum ?? 0, told?.allPowerderNum ?? 0, Rules.NeedGunpowder);
        }
    }

    /// <summary>The eye keeps to those afloat, and leans to the ship that goes down in this turn or is hit hardest.</summary>
    void FrameMoment(StepFireEvent step)
    {
        if (step.fSData.Count == 0) return;
        var hardest = step.fSData.MaxBy(hits => (step.turnEndHp.GetValueOrDefault(hits.Key, 1) < 1 ? 1e9 : 0)
            + hits.Value.damageData.Values.Sum(hit => (double)hit.damageMeFireData.m_decHPShip));
        var afloat = shipListDic.Values.Where(ship => !ship.IsSunk).Select(ship => ship.Node.Pos).ToList();
        if (afloat.Count == 0 || shipListDic.GetValueOrDefault(hardest.Key) is not { } ship) return;
        Eye.LeanTo((afloat.Aggregate(Vector3.Add) / afloat.Count + ship.Node.Pos) / 2);
    }
}
