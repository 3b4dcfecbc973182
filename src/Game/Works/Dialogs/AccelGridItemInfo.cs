namespace GaleHarbour;

/// <summary>A way to shorten a work: an item of which the player has some, or gold.</summary>
public sealed class AccelGridItemInfo(NrItemDataInfo item, long num)
{
    public readonly NrItemDataInfo Item = item;
    public readonly long Num = num;
    public bool IsGold => Item.itemKind == AccelerationDlg.ItemKindGold;
}
