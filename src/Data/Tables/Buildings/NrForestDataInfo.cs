/*
 * Carries one forest of the port, with its place and the building and level it needs.
 */
namespace GaleHarbour;

/// <summary>A forest of the port and the building that clears it.</summary>
public sealed class NrForestDataInfo : ISetRow
{
    public int forestId, posIndex;
    [TextKey] public string name = "";
    public string nameKor = "";
    public int kind;
    [Refers<TableBuildingInfo>] public int needBuildingKind;
    public int needBuildingLevel;
    public List<int> listEmptyDummyIndex = [];

    /// <summary>
    /// Each call goes on where the one before it stopped, so the order must stay that of the
    /// table's columns.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref forestId).To(ref posIndex).To(ref name).To(ref nameKor).To(ref kind)
        .Pair(ref needBuildingKind, ref needBuildingLevel).To(ref listEmptyDummyIndex);
}
