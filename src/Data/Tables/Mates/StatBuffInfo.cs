namespace GaleHarbour;

/// <summary>A stat that a navigator raises, and the amount at which its gauge is full.</summary>
public sealed class StatBuffInfo
{
    [Refers<TableBuffElemInfo>] public long lBuffUID;
    public long lBuffMaxValue;
    [TextKey] public string strBuffName = "";

    public StatBuffShowInfo MakeBuffShowInfo(int iLevel)
    {
        if (TableBuffElemInfo.Instance.Get((int)lBuffUID) is not { } elem) return new(strBuffName);
        var amount = (float)elem.MakeQuantity(iLevel, false);
        var full = lBuffMaxValue * (elem.isBasisPoint ? 0.0001f : 1);
        if (full == 0 || amount > full) full = (float)elem.MakeQuantity_Max(false);
        return new(strBuffName, elem.isBasisPoint && !elem.isAdditive ? amount * 100 : amount, elem.isBasisPoint ? "%" : "",
            amount == 0 || full == 0 ? 0 : amount / full);
    }
}
