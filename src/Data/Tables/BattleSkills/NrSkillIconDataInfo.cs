namespace GaleHarbour;

/// <summary>How an effect is shown on a ship, as a buff and as a debuff.</summary>
public sealed class NrSkillIconDataInfo : ISetRow
{
    public eBATTLE_EFFECT effectDefine;
    /// <summary>1 only as a buff, 2 only as a debuff, 3 as either.</summary>
    public int effType;
    public string buffIconName = "", buffAltName = "";
    [TextKey] public string buffName = "";
    public KIND_OBJ buffEffName;
    public string deBuffIconName = "", deBuffAltName = "";
    [TextKey] public string deBuffName = "";
    public KIND_OBJ deBuffEffName;

    public void SetData(Row row) => row.Cells()
        .Name(ref effectDefine).To(ref effType).To(ref buffIconName).To(ref buffAltName).To(ref buffName)
        .Name(ref buffEffName).To(ref deBuffIconName).To(ref deBuffAltName).To(ref deBuffName).Name(ref deBuffEffName);
}
