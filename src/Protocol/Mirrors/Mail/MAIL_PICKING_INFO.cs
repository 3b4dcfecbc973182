namespace PROTOCOL.COMMON;

/// <summary>Report of resources gathered at sea. The attachment text is parsed by the mailbox.</summary>
public sealed class MAIL_PICKING_INFO : MAIL_BASE_INFO
{
    public GameDefine.eRESOURCE_TYPE ResourceType;
    public int ResourceCnt, Cell_X, Cell_Y;
    public List<ITEM_INFO> Appendings = [];
    public GameDefine.eRESOURCE_ISLE_TYPE ResourceIsleType;
    public byte ResourceIsleLevel;
    public int ResourceNdtKind, ResourcehasBonusRatio;

    public void Set(Fb.MAILCONTENTS_PICKING table)
    {
        MailID = table.MailID;
        SendTime = table.SendTime;
        IsRead = table.IsRead;
        ResourceType = (GameDefine.eRESOURCE_TYPE)table.ResourceType;
        ResourceCnt = table.ResourceCnt;
        Cell_X = table.CellX;
        Cell_Y = table.CellY;
        ResourceIsleType = (GameDefine.eRESOURCE_ISLE_TYPE)table.IsleType;
        ResourceIsleLevel = table.IsleLevel;
    }
}
