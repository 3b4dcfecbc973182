namespace PROTOCOL.COMMON;

/// <summary>A finished work whose result waits to be collected.</summary>
public sealed class WORK_REWARD_STANDBY
{
    public long IDX, UID, TARGET_IDX, SHIP_ID;
    public int KIND, COUNT;
    public byte COMMANDTYPE;

    public WORK_REWARD_STANDBY() { }

    public WORK_REWARD_STANDBY(Fb.WORK_REWARD_STANDBY work)
    {
        IDX = work.WorkID;
        TARGET_IDX = work.BuildID;
        SHIP_ID = work.ShipID;
        KIND = work.WorkKind;
        COUNT = work.WorkCount;
        COMMANDTYPE = (byte)work.WorkType;
    }
}
