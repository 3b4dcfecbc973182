namespace PROTOCOL.COMMON;

/// <summary>One running work of the port: an order that takes time.</summary>
public sealed class WORK_INFO
{
    public long IDX, UID, TARGET_IDX, SHIP_ID;
    public int KIND, COUNT;
    public byte COMMANDTYPE;
    public long STARTTIME, COMPLETETIME;
    public byte ISSUPPORT;
    /// <summary>Which level it leads to, or what it gives has; which builder or berth it takes.</summary>
    public int Level, Slot;
    /// <summary>Where a buff comes from that lasts as long as its work.</summary>
    public eBUFF_CONTENTS_TYPE Source;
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
        AccTime = work.AccTime;
        Take(work.VALUE0, work.VALUE1);
    }

    /// <summary>Messages say the rest in two numbers, which mean something else for a buff.</summary>
    public WORK_INFO Take(long value1, long value2)
    {
        if (COMMANDTYPE == (byte)GameDefine.eCOMMAND_TYPE.BUFF_WORK)
        {
            Source = (eBUFF_CONTENTS_TYPE)value1;
            Level = (int)value2;
        }
        else
        {
            Level = (int)value1;
            Slot = (int)value2;
        }
        return this;
    }

    public long GetTotalTime() => COMPLETETIME + AccTime - STARTTIME;
    /// <summary>Seconds that it still takes; 0 when it is over.</summary>
    public long Left => ServerClock.Left(COMPLETETIME);
    /// <summary>How far it is, from 0 to 1.</summary>
    public float Done => 1 - Math.Clamp(Left / Math.Max(1f, GetTotalTime()), 0, 1);
}
