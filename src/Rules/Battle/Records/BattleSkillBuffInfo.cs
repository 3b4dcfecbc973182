namespace GaleHarbour;

/// <summary>An effect of a skill that reached a ship with a shot.</summary>
public sealed class BattleSkillBuffInfo
{
    public eBATTLE_EFFECT effectType;
    public int skillKind, healValue, duration;
    public bool isDeBuff, isSkillNameUse, isDotSkill;
    public long useSkillShipUid, targetShipUid;
}
