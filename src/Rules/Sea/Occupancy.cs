namespace GaleHarbour;

/// <summary>What stands on a cell of the sea map.</summary>
public enum Occupancy
{
    Empty = 0,
    FleetCommand = 0,
    Monster = 1,
    Resource = 2,
    TradeCity = 3,
    GuildBuild_1x1 = 4,
    Isle = 5,
    GuildBuild_2x2 = 6,
    MermaidIsleRaidMonster = 7,
    AssaultIsle = 8,
    StoryIsle = 9,
    WorldMapIsle = 10,
    RaidMonster = 11,
    OCCUPANCY_4x4 = 12,
    MermaidIsle = 13,
    FixtureIsland = 15,
    Max = 16,
    Region = 32,   // names the holders of guild regions; no cell stores it
}
