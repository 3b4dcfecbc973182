namespace PROTOCOL.COMMON;

/// <summary>How often something was done within its daily or periodic limit.</summary>
public sealed class USER_LIMIT_COUNT
{
    public int CountType;
    public long RefreshTime;
    public int CurCount, MaxCount;
    public long InitTime;

    public void Set(Fb.USER_LIMITCOUNT table)
    {
        CountType = table.CountType;
        RefreshTime = table.RefreshTime;
        CurCount = table.CurCount;
        MaxCount = table.MaxCount;
        InitTime = table.InitTime;
    }
}
