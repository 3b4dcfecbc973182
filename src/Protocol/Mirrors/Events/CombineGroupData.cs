namespace PROTOCOL.COMMON;

/// <summary>A group of competitions between servers.</summary>
public sealed class CombineGroupData
{
    public int Group, Order;
    public string IconTitleKey = "", IconImageName = "", MainTitleKey = "";
    public int ImageVer, ActivateCount, RecieveCount;
}
