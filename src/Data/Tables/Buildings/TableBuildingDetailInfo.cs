namespace GaleHarbour;

/// <summary>The information panels of the buildings.</summary>
public sealed class TableBuildingDetailInfo : GroupTable<TableBuildingDetailInfo, int, NrBuildingDetailInfoData>
{
    TableBuildingDetailInfo() : base(row => row.BuildingKind) { }

    public List<NrBuildingDetailInfoData>? Get(int buildingKind) => GetByKind(buildingKind);

    /// <summary>The place of a plain line among the plain lines of its building; -1 for a line that shows a value.</summary>
    public int GetExceptInfoIndex(NrBuildingDetailInfoData data) =>
        data.RefValue != 0 ? -1
            : Get(data.BuildingKind)?.FindAll(line => line.RefValue == 0).FindIndex(line => line.LineNumber == data.LineNumber) ?? -1;
}
