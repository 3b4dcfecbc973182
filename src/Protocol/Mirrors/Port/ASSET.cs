namespace PROTOCOL.COMMON;

/// <summary>The five resource amounts.</summary>
public sealed class ASSET
{
    public long i64Bread, i64Wood, i64Iron, i64Silver, i64Gold;

    public void Clear() => i64Bread = i64Wood = i64Iron = i64Silver = i64Gold = 0;

    public void Set(Fb.ASSET table)
    {
        i64Bread = table.Bread;
        i64Wood = table.Wood;
        i64Iron = table.Iron;
        i64Silver = table.Silver;
        i64Gold = table.Gold;
    }
}
