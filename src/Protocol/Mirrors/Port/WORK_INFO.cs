namespace PROTOCOL.COMMON;

/// <summary>One running work of the port: an order that takes time.</summary>
public sealed class WORK_INFO
{
    public long IDX, UID, TARGET_IDX, SHIP_ID;
    public int KIND, COUNT;
    public byte COMMANDTYPE;
    public long STARTTIME, COMPLETETIME;
    public byte ISSUPPORT;
    public long[] Value = new long[2];
    public long AccTime;

    public WORK_INFO() { }

    public WORK_INFO(Fb.WORK work)
    {
        IDX = work.IDX;
        UID = work.UID;
        TARGET_IDX = work.TARGETIDX;
        SHIP_ID = work.SHIPID;
        KIND = work.KIND;
        COUNT = work.COUNT;
        COMMANDTYPE = (byte)work.COMMANDTYPE;
        STARTTIME = work.STARTTIME;
        COMPLETETIME = work.COMPLETETIME;
        ISSUPPORT = (byte)work.ISSUPPORT;
        Value[0] = work.VALUE0;
        Value[1] = work.VALUE1;
        AccTime = work.AccTime;
    }

    public long GetTotalTime() => COMPLETETIME + AccTime - STARTTIME;
    /// <summary>Seconds that it still takes; 0 when it is over.</summary>
    public long Left => ServerClock.Left(COMPLETETIME);
    /// <summary>How far it is, from 0 to 1.</summary>
    public float Done => 1 - Math.Clamp(Left / Math.Max(1f, GetTotalTime()), 0, 1);
}
