using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// Skills are told by their names.
public sealed partial class R_S_Fire
{
    /// <summary>Each skill is named once a turn.</summary>
    readonly HashSet<(long Ship, int Skill)> _named = [];

    /// <summary>Skills that came along with a shot; the shot itself needs no name.</summary>
    void useSkillNamePopup(DamageFireData hit)
    {
        foreach (var skill in hit.fHitSkill)
            if (skill.isSkillNameUse && skill.effectType is not (COMMON_POWER_TO_SHIP or COMMON_POWER_TO_TROOP))
                NameSkill(skill.useSkillShipUid, skill.skillKind);
        foreach (var buff in hit.fHitBuff)
            if (buff.isSkillNameUse) NameSkill(buff.useSkillShipUid, buff.skillKind);
    }

    void NameSkill(long uid, int kind)
    {
        if (shipListDic.GetValueOrDefault(uid) is not { IsSunk: false } ship || TableSkillBaseInfo.Instance.Get(kind) is not { } skill) return;
        if (_named.Add((uid, kind))) Say(ship, Text(skill.SkillTextKey), skill.IconName);
    }
}
