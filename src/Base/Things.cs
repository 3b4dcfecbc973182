namespace GaleHarbour;

/// <summary>
/// Kinds of things in the bag that the code names, as the players know them; the number of an hourglass is its minutes. Some more have
/// names in <see cref="GameDefine"/> already, all others stand in the table alone.
/// </summary>
public static class Things
{
    public const int
        PurseOfBread = 1100, SackOfBread = 1101, CrateOfBread = 1102,
        PurseOfWood = 1200, SackOfWood = 1201, CrateOfWood = 1202,
        PurseOfSilver = 1400, SackOfSilver = 1401,
        PurseOfGold = 1500, SackOfGold = 1501, CrateOfGold = 1502,
        Hogshead = 1700,
        SmallDraught = 1800, GoodDraught = 1801, PinchOfGold = 1820,
        HarbourmastersChest = 1900, AdmiralsChest = 1901, QuartermastersChest = 1902, SealedChest = 1903, SeaChest = 1904,
        SmallParcel = 1920,
        Hourglass1 = 2000, Hourglass5 = 2001, Hourglass15 = 2002, Hourglass60 = 2003, Hourglass180 = 2004,
        ScholarsHourglass1 = 2200, ScholarsHourglass5 = 2201, ScholarsHourglass15 = 2202, ScholarsHourglass60 = 2203,
        MasonsHourglass1 = 2400, MasonsHourglass5 = 2401, MasonsHourglass15 = 2402, MasonsHourglass60 = 2403,
        ShipwrightsHourglass60 = 2503,
        FairWind = 2800, StrongWind = 2801,
        TruceFlag3Days = 3002,
        LargerCup = 3551,
        RecallFlag = 4000, RallyRecallFlag = 4004, SignalRocket = 4014, SignalBeacon = 4015, BattleRoyalSeal = 4017,
        BlackPennant = 4018, WardrobeKey = 4019;
}
