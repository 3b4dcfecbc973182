using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// Skills are told by their names, and what they leave on a ship by its icon.
public sealed partial class R_S_Fire
{
    static readonly Color Skill = Color.White, Helps = Color.Bytes(146, 210, 255), Harms = Color.Bytes(255, 160, 150);

    /// <summary>Each skill is named once a turn.</summary>
    readonly HashSet<(long Ship, int Skill)> _named = [];

    /// <summary>Skills that came along with a shot; the shot itself needs no name.</summary>
    void useSkillNamePopup(DamageFireData hit, IReadOnlyCollection<BattleDirectSkillInfo> known)
    {
        foreach (var skill in hit.fHitSkill)
            if (skill.effectType is not (COMMON_POWER_TO_SHIP or COMMON_POWER_TO_TROOP)) Name(skill);
        foreach (var buff in hit.fHitBuff) Name(buff);

        void Name(BattleSkillBuffInfo told)
        {
            if (told.isSkillNameUse && known.All(skill => skill.skillKind != told.skillKind))
                NameSkill(told.useSkillShipUid, told.skillKind);
        }
    }

    /// <summary>Whoever answers a hit has been named as she fired.</summary>
    void NameSkill(long uid, int kind)
    {
        if (shipListDic.GetValueOrDefault(uid) is not { IsSunk: false } ship
            || TableSkillBaseInfo.Instance.Get(kind) is not { situation: eBATTLE_SITUATION.ATTACK } skill) return;
        if (_named.Add((uid, kind))) Say(ship, Text(skill.SkillTextKey), skill.IconName, Skill);
    }

    /// <summary>How an effect is shown: as what helps, or as what harms.</summary>
    internal static (string Name, string Icon, bool Harms) LookOf(eBATTLE_EFFECT effect, bool isDeBuff) =>
        TableSkillIconInfo.Instance.Get(effect) switch
    {
        { } row when row.effType == 2 || row.effType == 3 && isDeBuff => (Text(row.deBuffName), row.deBuffIconName, true),
        { } row => (Text(row.buffName), row.buffIconName, false),
        _ => ("", "", isDeBuff),
    };

    /// <summary>What a ship has had from the first shot on, she tells once; her plate goes on showing it.</summary>
    void TellPassives()
    {
        foreach (var (uid, effect) in _record.PassiveBuffs)
        {
            if (shipListDic.GetValueOrDefault(uid) is not { } ship) continue;
            var look = LookOf(effect.effect, effect.IsDebuff);
            if (look.Name == "") continue;
            Say(ship, look.Name, look.Icon, look.Harms ? Harms : Helps);
            ship.Plate?.setSkillIcon(effect.effect, effect.IsDebuff, false, look.Icon, 0);
        }
    }

    /// <summary>A ship whose crew is stunned does nothing, and one that cannot be hurt is fired at in vain.</summary>
    void TellState(BattleShip ship, eBATTLE_EFFECT state)
    {
        var look = LookOf(state, state == STUN);
        if (!ship.IsSunk && look.Name != "" && _named.Add((ship.GetShipUId, -(int)state)))
            Say(ship, look.Name, look.Icon, look.Harms ? Harms : Helps);
    }

    /// <summary>The ball is there: what it brought besides its iron is told over the ship that has it now.</summary>
    void hitDamageBuff(DamageFireData hit)
    {
        foreach (var buff in hit.fHitBuff)
        {
            if (!buff.isSkillNameUse || shipListDic.GetValueOrDefault(buff.targetShipUid) is not { IsSunk: false } ship) continue;
            var look = LookOf(buff.effectType, buff.isDeBuff);
            if (look.Name != "") Say(ship, look.Name, look.Icon, look.Harms ? Harms : Helps);
        }
    }

    void hitDamageDotBuff(BattleDotBuffInfo due, BattleShip ship) =>
        ship.Change(due.damageValue, due.healValue, LookOf(due.effectType, due.isDeBuff).Name);

    /// <summary>At the end of a turn the plates show what is at work then, whether its shot was seen or not.</summary>
    void SetIcons(StepFireEvent step)
    {
        foreach (var (uid, told) in step.fDData)
            if (told.fDotBuff.Count > 0) shipListDic.GetValueOrDefault(uid)?.Plate?.UpdateDotBuff();
        foreach (var hits in step.fSData.Values)
            foreach (var hit in hits.damageData.Values)
            {
                foreach (var buff in hit.fHitBuff)
                    if (buff.duration > 0)
                        shipListDic.GetValueOrDefault(buff.targetShipUid)?.Plate?.setSkillIcon(buff.effectType, buff.isDeBuff,
                            buff.isDotSkill,
                            LookOf(buff.effectType, buff.isDeBuff).Icon, buff.duration);
                foreach (var gone in hit.fDelBuff)
                    shipListDic.GetValueOrDefault(gone.targetShipUID)?.Plate?.removeBuffIcon(gone.effectKind, gone.isDeBuff);
            }
    }
}
