namespace GaleHarbour;

/// <summary>A face that the lord can have.</summary>
public sealed class NrLordCharacterDataInfo : ISetRow
{
    public int lordchar_kind;
    [TextKey] public string lordchar_name = "", lordchar_desc = "";
    public int lordchar_sortno, lordchar_gender;
    public string lordchar_voice = "";

    public void SetData(Row row) => row.Cells()
        .To(ref lordchar_kind).Skip().To(ref lordchar_name).To(ref lordchar_desc).To(ref lordchar_sortno)
        .To(ref lordchar_gender).To(ref lordchar_voice);
}
