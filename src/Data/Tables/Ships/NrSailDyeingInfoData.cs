namespace GaleHarbour;

/// <summary>What the painter of sails offers.</summary>
public sealed class NrSailDyeingInfoData : ISetRow
{
    public int Dyekind;
    public List<int> DyeList = [];

    public void SetData(Row row) => row.Cells().To(ref Dyekind).To(ref DyeList);
}
