namespace GaleHarbour;

/// <summary>The quests of guilds.</summary>
public sealed class TableGuildQuestInfo : KeyTable<TableGuildQuestInfo, int, NrGuildQuestDataInfo>
{
    TableGuildQuestInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    /// <summary>How many quests are in use.</summary>
    public int _guildQuestCnt => Rows.Values.Count(row => row.ValidSwitch == 1);

    public Dictionary<int, NrGuildQuestDataInfo> GetEnum() => Rows;
}
