namespace GaleHarbour;

/// <summary>A reward for high ranks that shows on port and ships.</summary>
public sealed class NrSpecialRewardInfo : ISetRow
{
    public int kind, isleEffect, shipEffect;
    public string imageName = "";

    public void SetData(Row row) => row.Cells().To(ref kind).To(ref isleEffect).To(ref shipEffect).To(ref imageName);
}
