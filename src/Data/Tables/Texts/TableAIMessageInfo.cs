namespace GaleHarbour;

/// <summary>What the lords of the server say.</summary>
public sealed class TableAIMessageInfo : ListTable<TableAIMessageInfo, NrAIMessageInfo>
{
    TableAIMessageInfo() { }

    public string GetRandomMessage() => Rows.Count == 0 ? "" : Rows[Random.Shared.Next(Rows.Count)].message;
}
