namespace GaleHarbour;

/// <summary>The prizes of the dice at a level of the gambling house.</summary>
public sealed class NrGambleDiceDataInfo : ISetRow
{
    public int BuildingLevel, BonusBread, BonusWood, BonusIron, BonusSilver;
    public short FreeCount;

    public void SetData(Row row) => row.Cells()
        .To(ref BuildingLevel).To(ref BonusBread).To(ref BonusWood).To(ref BonusIron).To(ref BonusSilver)
        .To(ref FreeCount);
}
