namespace GaleHarbour;

/// <summary>A line of the overview of the lord's buffs.</summary>
public sealed class NrLordSkillStatusUIDataInfo : ISetRow
{
    public short group;
    public int order, kind, TargetType, SituationType;
    public ShowType showType;
    public bool showOnlyValid;
    public int unlockLevel;
    public string iconSprite = "";
    [TextKey] public string keyBuffName = "";
    public string iconAtlas = "";
    [TextKey] public string keyValueSuffix = "";
    public int displayCalcType;

    public enum ShowType { All, PercentageOnly, ValueOnly, DiscountOnly }

    public void SetData(Row row)
    {
        row.Cells().To(ref group).To(ref order).To(ref kind).To(ref TargetType).To(ref SituationType).Code(ref showType)
            .To(ref showOnlyValid)
            .To(ref unlockLevel).To(ref iconSprite).To(ref keyBuffName).To(ref iconAtlas).To(ref keyValueSuffix).Text(out var calc);
        displayCalcType = (int)(calc.Contains("ADD") ? eBUFF_CALCTYPE.BUFF_CALCTYPE_ADDITIVE
            : calc.Contains("DISCOUNT") ? eBUFF_CALCTYPE.BUFF_CALCTYPE_DISCOUNT
            : calc.Contains("MULTIPLY") ? eBUFF_CALCTYPE.BUFF_CALCTYPE_MULTIPLY : eBUFF_CALCTYPE.BUFF_CALCTYPE_NONE);
    }

    public bool IsFor(int statKind, int target, int situation) => kind == statKind && TargetType == target && SituationType == situation;
}
