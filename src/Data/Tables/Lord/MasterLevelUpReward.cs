namespace GaleHarbour;

/// <summary>The buffs of a master's level by id, for the player and for the guild.</summary>
public sealed class MasterLevelUpReward
{
    [Refers<TableBuffElemInfo>] public List<int> Buffs = [], GuildBuffs = [];
}
