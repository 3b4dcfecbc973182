namespace GaleHarbour;

/// <summary>One level of a master.</summary>
public sealed class NrMasterData : ISetRow
{
    public MasterCategoryInfo CategoryInfo = new();
    public int Kind;
    public short Level;
    public MasterLevelInfo LevelInfo = new();
    public long SupportTime;
    [TextKey] public string MasterName = "";
    public string IconName = "", AtlasName = "";

    public void SetData(Row row) => row.Cells()
        .To(ref CategoryInfo.Kind).To(ref Kind).To(ref Level).To(ref LevelInfo.RequiredExp)
        .To(ref LevelInfo.Reward.Buffs, Bad.Skips).To(ref LevelInfo.Reward.GuildBuffs, Bad.Skips).Skip()
        .To(ref SupportTime).Skip().To(ref CategoryInfo.Name).To(ref MasterName).To(ref IconName).To(ref AtlasName);
}
