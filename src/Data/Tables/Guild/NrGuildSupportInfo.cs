namespace GaleHarbour;

/// <summary>How much a member gives at a time, by the level of his castle.</summary>
public sealed class NrGuildSupportInfo : ISetRow
{
    public int _castlelevel, _research_ratio, _skill_ratio;

    public void SetData(Row row) => row.Cells().To(ref _castlelevel).To(ref _research_ratio).To(ref _skill_ratio);
}
