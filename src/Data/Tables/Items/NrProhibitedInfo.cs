namespace GaleHarbour;

/// <summary>An item that the battle royal forbids.</summary>
public sealed class NrProhibitedInfo : ISetRow
{
    public int prohibitedItemKind;

    public void SetData(Row row) => row.Cells().To(ref prohibitedItemKind);
}
