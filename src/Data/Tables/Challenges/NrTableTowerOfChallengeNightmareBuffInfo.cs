namespace GaleHarbour;

/// <summary>How a buff of the nightmare is shown.</summary>
public sealed class NrTableTowerOfChallengeNightmareBuffInfo : ISetRow
{
    public long buffUID;
    public string iconName = "", iconAtlas = "";
    [TextKey] public string buffName = "", buffDesc = "";

    public void SetData(Row row) => row.Cells()
        .To(ref buffUID).To(ref iconName).To(ref iconAtlas).To(ref buffName).To(ref buffDesc);
}
