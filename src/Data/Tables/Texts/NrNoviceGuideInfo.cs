namespace GaleHarbour;

/// <summary>A hint for new players, shown at some castle levels.</summary>
public sealed class NrNoviceGuideInfo : ISetRow
{
    public int GuideKind;
    public short LevelMin, LevelMax;
    [TextKey] public string Title = "", Content = "";
    public string Atlas = "", Icon = "";
    [TextKey] public string Sub_Content = "";
    public string Atlas_Image = "", Image = "";
    public int BuildingKind, EtcKind;
    /// <summary>The button over the building that the player is shown to, by the key of its words.</summary>
    public string TextKey = "";

    public void SetData(Row row) => row.Cells()
        .To(ref GuideKind).To(ref LevelMin).To(ref LevelMax).To(ref Title).To(ref Content).To(ref Atlas).To(ref Icon)
        .To(ref Sub_Content).To(ref Atlas_Image).To(ref Image).To(ref BuildingKind).To(ref EtcKind).To(ref TextKey);
}
