namespace PROTOCOL.COMMON;

/// <summary>One item of a mail's attachments.</summary>
public sealed class ITEM_INFO
{
    public int ItemKind, ItemNum;
}
