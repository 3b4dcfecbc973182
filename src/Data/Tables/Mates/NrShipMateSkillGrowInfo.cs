namespace GaleHarbour;

/// <summary>The levels at which the skills of navigators grow.</summary>
public sealed class NrShipMateSkillGrowInfo : ISetRow
{
    public int GrowType;
    public List<int> GrowLevels = [];

    public void SetData(Row row) => row.Cells().To(ref GrowType).To(ref GrowLevels, Bad.Skips);
}
