namespace GaleHarbour;

/// <summary>How far the guild is with a research or skill.</summary>
public sealed class GuildSkill(int kind)
{
    public readonly int Kind = kind;
    public short Level;
    public int Category;
    public eGUILD_SKILL_STATE State = eGUILD_SKILL_STATE.eGUILD_SKILL_STATE_DISABLE;
}
