namespace GaleHarbour;

/// <summary>A help entry of a screen.</summary>
public sealed class NrHelpInfo : ISetRow
{
    public int NO;
    public string DLGNAME = "";
    public short PRIORITY;
    public string HELPICON_ATLAS = "", HELPICON_NAME = "";
    [TextKey] public string HELPNAME = "", HELPDESC = "";
    public int GROUPTYPE, GUIDEBOOK_LINK;

    public void SetData(Row row) => row.Cells()
        .To(ref NO).To(ref DLGNAME).To(ref PRIORITY).To(ref HELPICON_ATLAS).To(ref HELPICON_NAME).To(ref HELPNAME)
        .To(ref HELPDESC).To(ref GROUPTYPE).To(ref GUIDEBOOK_LINK);
}
