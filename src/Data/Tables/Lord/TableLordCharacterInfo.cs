namespace GaleHarbour;

/// <summary>The faces of lords, in the order in which they are offered.</summary>
public sealed class TableLordCharacterInfo : ListTable<TableLordCharacterInfo, NrLordCharacterDataInfo>
{
    TableLordCharacterInfo() { }

    public int Count => Rows.Count;

    public override void Add(NrLordCharacterDataInfo row) =>
        Rows.Insert(Rows.TakeWhile(other => other.lordchar_sortno <= row.lordchar_sortno).Count(), row);

    public NrLordCharacterDataInfo? Get(int kind) => Rows.Find(row => row.lordchar_kind == kind);

    /// <summary>Faces are numbered from 1 in the order of the list.</summary>
    public int GetIndex(int kind) => Get(kind)?.lordchar_kind ?? 0;
}
