namespace GaleHarbour;

/// <summary>The quests of the player.</summary>
public sealed class TableQuestInfo : KeyTable<TableQuestInfo, int, NrQuestDataInfo>
{
    /// <summary>Asks to sink one of the hostile ships that come into the bay; from then on they come.</summary>
    public const int Uninvited = 406;

    TableQuestInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrQuestDataInfo> GetEnum() => Rows;
}
