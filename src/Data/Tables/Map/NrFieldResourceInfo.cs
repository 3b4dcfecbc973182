namespace GaleHarbour;

/// <summary>A place of the sea map to gather from.</summary>
public sealed class NrFieldResourceInfo : ISetRow
{
    public int kind;
    [TextKey] public string name = "";
    public int scatter, level, resourceType;
    public long resourceSize;
    public int limitTime, limitLord;
    [Refers<TableMonsterInfo>] public int monstertKind;
    [TextKey] public string instruction = "";
    public int alramLevel;
    [TextKey] public string bonusName = "";
    public byte sacking;

    public void SetData(Row row) => row.Cells()
        .To(ref kind).To(ref name).To(ref scatter).To(ref level).To(ref resourceType).To(ref resourceSize)
        .To(ref limitTime).To(ref limitLord).To(ref monstertKind).To(ref instruction).To(ref alramLevel)
        .To(ref bonusName).Skip().To(ref sacking);
}
