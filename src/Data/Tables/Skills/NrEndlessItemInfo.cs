namespace GaleHarbour;

/// <summary>The words of the pop-up about an item with a lasting effect.</summary>
public sealed class NrEndlessItemInfo : ISetRow
{
    public int ItemKind;
    [TextKey] public string Title = "", Content = "";

    public void SetData(Row row) => row.Cells().To(ref ItemKind).To(ref Title).To(ref Content);
}
