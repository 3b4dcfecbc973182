namespace GaleHarbour;

/// <summary>The help about a condition of event missions.</summary>
public sealed class NrEventMissionHelpUIInfoData : ISetRow
{
    public int ConditionKind;
    [TextKey] public string Title = "", Content = "";
    public string AtlasName = "", IconName = "";

    public void SetData(Row row) => row.Cells()
        .To(ref ConditionKind).To(ref Title).To(ref Content).To(ref AtlasName).To(ref IconName);
}
