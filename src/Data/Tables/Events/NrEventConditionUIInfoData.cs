namespace GaleHarbour;

/// <summary>The icon of a condition of quests and events.</summary>
public sealed class NrEventConditionUIInfoData : ISetRow
{
    public int ConditionKind;
    public string AtlasName = "", IconName = "";

    public void SetData(Row row) => row.Cells().To(ref ConditionKind).To(ref AtlasName).To(ref IconName);
}
