namespace GaleHarbour;

/// <summary>A navigator.</summary>
public sealed class NrShipMateInfo : ISetRow
{
    public int mateKind, mateAttribute, mateGrade;
    [Refers<TableShipMateExpInfo>] public int mateExpTableKind;
    [TextKey] public string mateNameText = "";
    /// <summary>Five at most.</summary>
    [Refers<TableSkillBaseInfo>] public List<long> mateSkillUID = [];
    public string mateImageAtlas = "";
    public short mateImageID;
    [Refers<TableShipMateSkillGrowInfo>] public int mateGrowingType;
    public short mateType;
    [Refers<TableShipInfo>] public int mateBatchShipKind;
    public short mateFixBatch, mateAlert;
    /// <summary>What each level adds.</summary>
    public List<long> mateLevelBattlePowers = [];

    public void SetData(Row row) => row.Cells()
        .To(ref mateKind).To(ref mateAttribute).To(ref mateGrade).To(ref mateExpTableKind).To(ref mateNameText)
        .To(ref mateSkillUID, Bad.IsZero).To(ref mateImageAtlas).To(ref mateImageID).Skip().To(ref mateGrowingType)
        .To(ref mateType).To(ref mateBatchShipKind).To(ref mateFixBatch).To(ref mateAlert)
        .To(ref mateLevelBattlePowers, Bad.IsZero);

    public bool IsChangeBatch() => mateFixBatch == 0;

    public bool IsUnique() => mateType == 1;

    public bool IsPlayable() => mateType < 100;

    /// <summary>Levels beyond the list add as much as its last.</summary>
    public long GetBattlePower(int iLevel) =>
        mateLevelBattlePowers.Take(iLevel).Sum()
            + Math.Max(iLevel - mateLevelBattlePowers.Count, 0) * mateLevelBattlePowers.LastOrDefault();

    public string GetShipMateAttributeText() => (eSHIPMATE_ATTRIBUTE)mateAttribute switch
    {
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE => NTextManager.Instance.GetText("UI_MATE_SORT_ATB_FIRE"),
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER => NTextManager.Instance.GetText("UI_MATE_SORT_ATB_WATER"),
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND => NTextManager.Instance.GetText("UI_MATE_SORT_ATB_WIND"),
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_HOLY => NTextManager.Instance.GetText("UI_MATE_SORT_ATB_LIGHT"),
        eSHIPMATE_ATTRIBUTE.ATTRIBUTE_DARK => NTextManager.Instance.GetText("UI_MATE_SORT_ATB_DARK"),
        _ => "",
    };
}
