namespace GaleHarbour;

/// <summary>A guild skill that is used for a while.</summary>
public sealed class NrGuildActiveSkillDataInfo : ISetRow
{
    public int guildbuff_Kind;
    [TextKey] public string guildbuff_Name = "";
    public int guildbuff_cooltime, guildbuff_duration, guildbuff_usepoint;
    [TextKey] public string description = "";
    public int guildbuff_order;
    public byte guildbuff_Type;

    public void SetData(Row row) => row.Cells()
        .To(ref guildbuff_Kind).To(ref guildbuff_Name).To(ref guildbuff_cooltime).To(ref guildbuff_duration)
        .To(ref guildbuff_usepoint).To(ref description).To(ref guildbuff_order).To(ref guildbuff_Type);
}
