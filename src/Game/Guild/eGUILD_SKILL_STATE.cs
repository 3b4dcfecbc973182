namespace GaleHarbour;

/// <summary>Whether members can bring something for a research or skill.</summary>
public enum eGUILD_SKILL_STATE
{
    eGUILD_SKILL_STATE_NONE, eGUILD_SKILL_STATE_ENABLE, eGUILD_SKILL_STATE_DISABLE, eGUILD_SKILL_STATE_WORK,
}
