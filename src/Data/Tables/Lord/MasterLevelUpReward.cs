namespace GaleHarbour;

/// <summary>The buffs of a master's level by id, for the player and for the guild.</summary>
public sealed class MasterLevelUpReward
{
    public List<int> Buffs = [], GuildBuffs = [];
}
