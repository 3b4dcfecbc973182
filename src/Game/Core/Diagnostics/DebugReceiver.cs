namespace GaleHarbour;

/// <summary>
/// Helps the operators to find out how a player's bag could lose its contents: tells them its size, and while they want it, watches what is
/// taken out and reports it when half the bag is gone at once.
/// </summary>
public sealed class DebugReceiver : NrTSingleton<DebugReceiver>
{
    public enum eDEBUG_TYPE : short { eDEBUG_TYPE_INVENTORY_COMPARE, eDEBUG_TYPE_ITEM_TRACE }

    const int MAX_COLLCET_CNT = 100;
    const float COLLECT_TIME_ITEM_TRACE = 1;

    readonly Queue<ItemTrace> m_queCollect = [];
    int m_ItemTraceCnt;
    double m_ItemTraceTime;

    DebugReceiver() { }

    static Inventory Bag => Inventory.Instance;

    public void Take(eDEBUG_TYPE type, IReadOnlyList<long> wanted)
    {
        if (wanted.Count == 0) return;
        if (type == eDEBUG_TYPE.eDEBUG_TYPE_INVENTORY_COMPARE)
        {
            if (GameMain.IsFieldStage || GameMain.IsTerritoryStage) Tell(type, [wanted[0], Bag.GetTotalItemCount()]);
        }
        else if (type == eDEBUG_TYPE.eDEBUG_TYPE_ITEM_TRACE)
        {
            Clear_ItemTrace();
            if (wanted[0] == 1) Bag.SetCollectFunc(Collect);
        }
    }

    public void Clear_ItemTrace()
    {
        Bag.SetCollectFunc(null);
        (m_ItemTraceCnt, m_ItemTraceTime) = (0, 0);
    }

    void Collect(ItemTrace why)
    {
        if (m_queCollect.Count > MAX_COLLCET_CNT) m_queCollect.Dequeue();
        m_queCollect.Enqueue(why);
    }

    /// <summary>Looks once a second, in every frame of the game.</summary>
    public void Updata_Debug()
    {
        if (!Bag.OnItenTrace() || !GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_DEBUG_MANAGER)
            || Clock.RealNow < m_ItemTraceTime + COLLECT_TIME_ITEM_TRACE) return;
        var count = Bag.GetTotalItemCount();
        if (m_ItemTraceCnt > MAX_COLLCET_CNT && m_ItemTraceCnt / 2 >= count)
        {
            Tell(eDEBUG_TYPE.eDEBUG_TYPE_ITEM_TRACE, [.. m_queCollect.Select(why => (long)why)]);
            m_queCollect.Clear();
        }
        (m_ItemTraceCnt, m_ItemTraceTime) = (count, Clock.RealNow);
    }

    static void Tell(eDEBUG_TYPE type, long[] what) => SendBytes(b => b.GS_DEBUG_SERVER_REQUEST_NFY((short)type, what));
}
