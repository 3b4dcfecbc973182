namespace GaleHarbour;

/// <summary>What a battle has made of the troops of one kind.</summary>
public readonly record struct TroopLosses(int Kind, int Survived, int Injured, int Dead)
{
    /// <summary>So many of the dead may have hidden instead. All others are there for raiders to lead away, however many these are.</summary>
    public int MayHide => Dead / 2;

    /// <param name="isHunt">Monsters leave the fallen to the surgeon; between lords every other one dies, unless he cannot.</param>
    public static TroopLosses Of(ReportTroops troops, int survived, bool isHunt)
    {
        var fallen = troops.Count - survived;
        var dead = isHunt || TableBarrackInfo.IsImmortal(troops.Kind) ? 0 : fallen / 2;
        return new(troops.Kind, survived, fallen - dead, dead);
    }
}
