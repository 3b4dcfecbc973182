using System.Collections;

namespace GaleHarbour;

// What happens in a turn: who fires at whom, and what it does.
public sealed partial class R_S_Fire
{
    /// <summary>The broadsides of a turn roll along the lines within so many seconds.</summary>
    const float Rolling = 0.55f;

    readonly List<N3DFReplayShipDamageDlg> _numbers = [];

    static float TurnTime => TableConstData.Instance.CONST_REPLAY_TURN_TIME / 100f;
    static float BulletTime => TableConstData.Instance.CONST_REPLAY_BULLET_TIME / 100f;

    IEnumerator Play(StepFireEvent step)
    {
        foreach (var (uid, ratio) in step.fShipStamina) shipListDic.GetValueOrDefault(uid)?.Plate?.updateStaminaGage(ratio);
        foreach (var (uid, told) in step.fDData)
        {
            if (shipListDic.GetValueOrDefault(uid) is not { } ship) continue;
            foreach (var due in told.fDotBuff) ship.Change(due.damageValue, due.healValue);
            foreach (var skill in told.fDirSkill) shipListDic.GetValueOrDefault(skill.targetShipUid)?.Change(0, skill.healValue);
            foreach (var own in told.damageMeData) ship.shipDamege(own);
        }
        FrameMoment(step);
        yield return Fire(step, told => told.targetID, 0);
        if (step.fDData.Values.Any(told => told.cntAttTargetID.Count > 0)) yield return Fire(step, told => told.cntAttTargetID, SeaFireRecord.TARGETEDATTACK_BASEID);
        EndTurn(step);
    }

    /// <summary>The ships fire one after the other, and the balls have time to land.</summary>
    /// <param name="key">Added to the uid of who fires: the answers to hits are told apart from first shots.</param>
    IEnumerator Fire(StepFireEvent step, Func<FireDirectData, List<long>> targets, long key)
    {
        var shots = (from told in step.fDData from target in targets(told.Value) where target != told.Key select (From: told.Key, To: target)).ToList();
        var gap = Rolling / Math.Max(1, shots.Count);
        foreach (var (from, to) in shots)
        {
            if (shipListDic.GetValueOrDefault(from) is { IsSunk: false } ship && shipListDic.GetValueOrDefault(to) is { } target)
                PlayAttack(ship, target, step.fSData.GetValueOrDefault(to)?.damageData.GetValueOrDefault(from + key));
            yield return Pause(gap);
        }
        yield return Pause(Math.Max(TurnTime - Rolling, BulletTime + 0.1f));
        _fleet.LandAll();
    }

    void PlayAttack(BattleShip ship, BattleShip target, DamageFireData? data)
    {
        var hit = data?.damageMeFireData;
        var hits = hit is { m_decHPShip: > 0 } or { m_deadUnit.Count: > 0 } || data is { damageImmuneData.isTargetDamageImmune: true };
        if (!_hud.IsSkipped) Sound($"SFX_B_Cannon0{Random.Shared.Next(1, 3)}");
        _fleet.Fire(ship.Look, target.Look, hits, BulletTime, () =>
        {
            if (!_hud.IsSkipped) Sound(hits ? "SFX_B_WoodBreak" : "SFX_B_ColumnWater");
            if (hits) target.shipDamege(hit!);
            foreach (var skill in data?.fHitSkill ?? [])
                if (skill.healValue > 0) shipListDic.GetValueOrDefault(skill.targetShipUid)?.Change(0, skill.healValue);
        });
    }

    void EndTurn(StepFireEvent step)
    {
        foreach (var (uid, ship) in shipListDic)
        {
            var told = step.fDData.GetValueOrDefault(uid);
            ship.EndTurn(step.turnEndHp.TryGetValue(uid, out var hull) ? hull : null, told?.decPowerderNum ?? 0, told?.allPowerderNum ?? 0, _rules.NeedGunpowder);
        }
    }

    /// <summary>The eye leans to the ship that goes down in this turn, or is hit hardest.</summary>
    void FrameMoment(StepFireEvent step)
    {
        if (step.fSData.Count == 0) return;
        var hardest = step.fSData.MaxBy(hits => (step.turnEndHp.GetValueOrDefault(hits.Key, 1) < 1 ? 1e9 : 0)
            + hits.Value.damageData.Values.Sum(hit => (double)hit.damageMeFireData.m_decHPShip));
        _camera.LeanTo(shipListDic.GetValueOrDefault(hardest.Key)?.Node.Pos);
    }

    static void Sound(string name) => AudioManager.Instance.PlaySFX(null, name, AudioManager.ePlayType.OVERLAP);

    // ---- what the ships tell

    public void Tell(BattleShip ship) => _hud.updateAllInfoShip(ship);
    public void ShowNumber(BattleShip ship, int hull, int crew, bool isCritical) => Number()?.Show(Camera, Above(ship), 0, hull, crew, isCritical);
    public void ShowHeal(BattleShip ship, int heal) => Number()?.Show(Camera, Above(ship), heal, 0, 0, false);

    static Vector3 Above(BattleShip ship) => ship.Node.Pos + new Vector3(0, 0.75f, 0);

    /// <summary>One that has faded, or a new one; none while turns are skipped.</summary>
    N3DFReplayShipDamageDlg? Number()
    {
        if (_hud.IsSkipped) return null;
        foreach (var known in _numbers)
            if (!known.Node.On) return known;
        var made = UIFormManager.Instance.InstantiateUIForm3D<N3DFReplayShipDamageDlg>(nameof(N3DFReplayShipDamageDlg), Node, Camera);
        if (made != null) _numbers.Add(made);
        return made;
    }
}
