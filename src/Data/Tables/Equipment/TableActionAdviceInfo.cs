namespace GaleHarbour;

/// <summary>The equipment that suits each action best.</summary>
public sealed class TableActionAdviceInfo : KeyTable<TableActionAdviceInfo, int, NrActionAdviceInfo>
{
    TableActionAdviceInfo() : base(row => row.ActionType, Duplicates.KeepFirst) { }
}
