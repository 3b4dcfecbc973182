namespace GaleHarbour;

/// <summary>A league, and the points from which a player belongs to it.</summary>
public sealed class PVPREWARDLEAGUEPOINTINFO : ISetRow
{
    public int kind, leaguePoint;
    [TextKey] public string leagueName = "";
    public int compensValue;
    public string trophyAtlasName = "", trophyImgName = "";

    public void SetData(Row row) => row.Cells()
        .To(ref kind).To(ref leaguePoint).To(ref leagueName).To(ref compensValue).To(ref trophyAtlasName).To(ref trophyImgName);
}
