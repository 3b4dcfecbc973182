namespace GaleHarbour;

/// <summary>The camp, whose cooks sit in the mess hall.</summary>
public static class Camp
{
    /// <summary>Troops whom it feeds at most; of the seats that buffs add, a tenth is for immortals.</summary>
    /// <param name="seats">With buffs.</param>
    public static long Room(NrBuildingDataInfo messHall, long seats, bool immortal) =>
        immortal ? (long)messHall.SeatsForImmortals + (seats - (long)messHall.Room) / 10 : seats;

    /// <summary>
    /// Bread that troops eat in a minute, before buffs; less than nothing where the cooks save more than there is to eat.
    /// </summary>
    /// <param name="place">Where they are fed: the mess hall cooks for the camp and the ships, the cave for itself.</param>
    public static double Eaten(IEnumerable<(int Kind, int Count)> troops, NrBuildingDataInfo? place) =>
        (troops.Sum(unit => (long)Math.Max(0, unit.Count) * (TableBarrackInfo.Instance.Get(unit.Kind)?.ConsumeBread ?? 0))
            - (place?.MealSaving ?? 0)) * 0.0001;
}
