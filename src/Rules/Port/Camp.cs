namespace GaleHarbour;

/// <summary>The camp, whose cooks sit in the mess hall.</summary>
public static class Camp
{
    /// <summary>Troops whom it feeds at most; of the seats that buffs add, a tenth is for immortals.</summary>
    /// <param name="seats">With buffs.</param>
    public static long Room(NrBuildingDataInfo messHall, long seats, bool immortal) =>
        immortal ? (long)messHall.value[2] + (seats - (long)messHall.value[0]) / 10 : seats;
}
