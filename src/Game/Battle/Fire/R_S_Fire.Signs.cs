using static GaleHarbour.GameDefine.eBATTLE_EFFECT;

namespace GaleHarbour;

// What is written over the ships: what hits have cost them, and what they do besides firing.
public sealed partial class R_S_Fire
{
    readonly List<N3DFReplayShipDamageDlg> _numbers = [];
    readonly List<N3DFReplayShipBuffDlg> _skills = [];
    /// <summary>Each skill is named once a turn.</summary>
    readonly HashSet<(long Ship, int Skill)> _named = [];

    public void Tell(BattleShip ship) => _hud.updateAllInfoShip(ship);

    public void ShowNumber(BattleShip ship, int hull, int crew, bool isCritical) =>
        Free(_numbers)?.Show(Camera, Above(ship, 0.95f), 0, hull, crew, isCritical);

    public void ShowHeal(BattleShip ship, int heal) => Free(_numbers)?.Show(Camera, Above(ship, 0.95f), heal, 0, 0, false);

    static Vector3 Above(BattleShip ship, float high) => ship.Node.Pos + new Vector3(0, high, 0);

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

    void Say(BattleShip ship, string text, string icon) => Free(_skills)?.Show(Camera, Above(ship, 1.15f), text, icon);

    /// <summary>A sign that has faded, or a new one; none while turns are skipped.</summary>
    T? Free<T>(List<T> known) where T : UIForm, new()
    {
        if (_hud.IsSkipped) return null;
        foreach (var sign in known)
            if (!sign.Node.On) return sign;
        var made = UIFormManager.Instance.InstantiateUIForm3D<T>(typeof(T).Name, Node, Camera);
        if (made != null) known.Add(made);
        return made;
    }
}
