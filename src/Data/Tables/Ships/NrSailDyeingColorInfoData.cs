namespace GaleHarbour;

/// <summary>A colour of the painter of sails.</summary>
public sealed class NrSailDyeingColorInfoData : ISetRow
{
    public int DyeColorKind;
    /// <summary>Red, green and blue from 0 to 255.</summary>
    public List<int> DyeColorRgb = [];

    public void SetData(Row row) => row.Cells().To(ref DyeColorKind).To(ref DyeColorRgb);
}
