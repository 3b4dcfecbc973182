/*
 * Carries one line of a building's panel, with the levels that bound it, as SetData reads it in
 * column order.
 */
namespace GaleHarbour;

/// <summary>A line of a building's information panel.</summary>
public sealed class NrBuildingDetailInfoData : ISetRow
{
    [Refers<TableBuildingInfo>] public int BuildingKind;
    /// <summary>
    /// GetExceptInfoIndex finds a line by this number, so if two plain lines of a building share
    /// it, both get the place of the first.
    /// </summary>
    public int LineNumber;
    public string IconName = "";
    [TextKey] public string Title = "";
    /// <summary>
    /// RefValue 0 marks a plain line; with any other value GetExceptInfoIndex gives -1.
    /// </summary>
    public int RefValue, MarkType, Form;
    [TextKey] public string Description = "";
    public int Related_stat_Kind, Buff_Display_flag;
    /// <summary>The levels at which the line is shown.</summary>
    public int Con_Building_Level_Min, Con_Building_Level_Max;

    public void SetData(Row row) => row.Cells()
        .To(ref BuildingKind).To(ref LineNumber).To(ref IconName).To(ref Title).To(ref RefValue).To(ref MarkType)
        .To(ref Form).To(ref Description).To(ref Related_stat_Kind).To(ref Buff_Display_flag)
        .Pair(ref Con_Building_Level_Min, ref Con_Building_Level_Max);
}
