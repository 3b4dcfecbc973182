namespace GaleHarbour;

public static partial class PublicMethod
{
    /// <summary>From this level on levels count anew, in gold.</summary>
    public static bool IsGoldLevel(int curLevel) => curLevel >= TableConstData.Instance.CONST_GOLD_LEVEL_START;

    public static bool IsImmortal(int kind) => TableBarrackInfo.IsImmortal(kind);

    /// <summary>An immortal troop looks like the plain one 50 kinds below.</summary>
    public static int GetUnitModelKind(int kind) => IsImmortal(kind) ? kind - 50 : kind;
    public static int GetImmortalUIIdx(int kind) => IsImmortal(kind) ? kind - 44 : kind;
    public static string GetImmortalBackImageName(int kind) => IsImmortal(kind) ? "Image_Round_03" : "Image_Round_02";
    public static int getMinImmorotalHireBarrackLevel() =>
        TableBarrackInfo.Instance.GetAll().Values.Where(row => IsImmortal(row.Kind))
        .Select(row => (int)row.HireBarrackLevel).DefaultIfEmpty(-1).Min();

    public static int GetStatKindByImmortal(int kind) =>
        kind is > 52000 and < 52099 or > 52100 and < 52199 or > 52200 and < 52299 or 52300 ? kind - 2000 : 0;

    public static int GetEquipTimeStatKind(short equipType) => 10300 + equipType;
    public static int GetEquipResourceStatKind(short equipType) => 20300 + equipType;
    public static int GetMasterEquipTimeStatKind(short equipType, short setType) => setType == 2 ? 11700 + equipType : 0;
    public static int GetMasterEquipResourceStatKind(short equipType, short setType) => setType == 2 ? 21600 + equipType : 0;

    public static int GetImmortalAttackStatKind(NrBarrackDataInfo info) => IsImmortal(info.Kind) ? 52000 + info.Tier : 0;
    public static int GetImmortalDefenseStatKind(NrBarrackDataInfo info) => IsImmortal(info.Kind) ? 52100 + info.Tier : 0;
    public static int GetImmortalHealthStatKind(NrBarrackDataInfo info) => IsImmortal(info.Kind) ? 52200 + info.Tier : 0;
    public static int GetImmortalAttackSpeedStatKind(NrBarrackDataInfo info) => IsImmortal(info.Kind) ? 52300 : 0;
}
