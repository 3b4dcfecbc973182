namespace GaleHarbour;

/// <summary>A VIP benefit as it is shown.</summary>
public sealed class NrVipUiDataInfo : ISetRow
{
    public uint VipKind;
    [TextKey] public string Vip_Desc = "";
    public string Vip_Icon = "", AtlasName = "";
    public short Vip_OpenLevel;

    public void SetData(Row row) => row.Cells()
        .To(ref VipKind).To(ref Vip_Desc).To(ref Vip_Icon).To(ref AtlasName).Skip().To(ref Vip_OpenLevel);
}
