using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What a voyage takes out of the crew of a unique ship. Other ships sail as often as they like.</summary>
public static class ShipEffort
{
    /// <param name="at">What lies there.</param>
    public static int Of(eFIELD_COMMAND_TYPE command, Occupancy at)
    {
        var rules = TableConstData.Instance;
        return command switch
        {
            eFIELD_COMMAND_TYPE.TRADE_CITY => rules.CONST_UNIQUE_BOAT_STAMINA_TRADE,
            eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE => rules.CONST_STAMINA_SAILING_FOR_CHALLENGE,
            eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT =>
                rules.CONST_UNIQUE_BOAT_STAMINA_GATHER,
            eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.STORY_ISLE or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT =>
                rules.CONST_UNIQUE_BOAT_STAMINA_BATTLE,
            eFIELD_COMMAND_TYPE.RALLY when at is not (Occupancy.Monster or Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster) =>
                rules.CONST_UNIQUE_BOAT_STAMINA_BATTLE,
            _ => rules.CONST_UNIQUE_BOAT_STAMINA_HUNT,
        };
    }
}
