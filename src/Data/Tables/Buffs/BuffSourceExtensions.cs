namespace GaleHarbour;

public static class BuffSourceExtensions
{
    /// <summary>Fills the list with the row's buffs; without a row it stays as it is.</summary>
    public static bool CopyTo(this IBuffSource? row, List<NrBuffElemInfo> buffElems)
    {
        if (row == null) return false;
        buffElems.Clear();
        buffElems.AddRange(row.BuffElems);
        return true;
    }
}
