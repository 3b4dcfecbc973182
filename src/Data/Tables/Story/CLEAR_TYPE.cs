namespace GaleHarbour;

/// <summary>What ends a step of the story.</summary>
public enum CLEAR_TYPE
{
    AUTO = 1, VICTORY, DEFEAT, MONSTER_KILL, ASSEMBLE = 10, ASSEMBLE_JOIN, DEFENSE_HELP, DEFENSE_HELP_WIN, RECON_TRY = 15, RECON_SUCCESS,
    ASSAULT_SUCCESS = 20, DELAYTIME = 99, TILL_NEXT,
}
