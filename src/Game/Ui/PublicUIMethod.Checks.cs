namespace GaleHarbour;

// What a running work allows, and badges.
public static partial class PublicUIMethod
{
    public static bool canWork(long WorkID) => WorkID < 0;
    public static bool canGoldAccelerate(long WorkID) => WorkID > 0 && Territory.Instance.GetWorkInfo(WorkID) is { } work && PublicMethod.leftGameTimeDueDay(work.COMPLETETIME) > 0;
    public static bool IsBuildingUpgrade(long WorkID) => Territory.Instance.GetWorkInfo(WorkID) is { COMMANDTYPE: (byte)eCOMMAND_TYPE.EXTEND_TYPE };
    public static int checkStatusPopupIndiGate() => Pending.Value<int>();
}
