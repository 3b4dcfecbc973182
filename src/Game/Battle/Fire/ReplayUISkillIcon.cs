namespace GaleHarbour;

/// <summary>An effect that a ship's plate shows, with the turns that are left of it.</summary>
sealed class ReplayUISkillIcon
{
    public eBATTLE_EFFECT effType;
    public bool isDeBuff, isDotBuff;
    public int turnCnt;
    public string Icon = "";
}
