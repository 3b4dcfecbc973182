namespace GaleHarbour;

/// <summary>The player's VIP level with its buffs, and the bonus that can be taken once on each of thirty days.</summary>
public sealed class VipInfo
{
    const int TABLEID_USER_VIP = (int)eBUFF_CONTENTS_TYPE.BUFF_VIP, Days = 30;
    const int CareNone = 0, CareReceived = 2;

    BuffController? m_buffCtrler;

    public int Level { get; set; }
    public long Point { get; set; }
    public int VipCareState { get; set; }
    /// <summary>The last day whose bonus was taken; 0 for none.</summary>
    public int BonusDay { get; private set; }
    public long BonusLastTime { get; private set; }
    /// <summary>The days whose bonus was taken, in order.</summary>
    public IReadOnlyList<int> attendedDays { get; private set; } = [];
    /// <summary>How long a day of the bonus is: 1 is an hour, 2 a minute.</summary>
    public int BonusRefreshTimeType { get; set; }

    public void Initialize(BuffController owner)
    {
        BonusRefreshTimeType = TableConstData.Instance.CONST_VIP_DAILY_BONUS_REFRESH_TIME_TYPE;
        m_buffCtrler = owner;
        owner.CreateTable(TABLEID_USER_VIP);
        owner.AttachToAffectedTable(TABLEID_USER_VIP);
    }

    /// <summary>Gives the player the buffs of a level, and takes those of the last one.</summary>
    public void SetBuff(int vipLevel)
    {
        if (m_buffCtrler is not { } buffs) return;
        buffs.DeleteAllBuffsIn(TABLEID_USER_VIP);
        if (TableVipInfo.Instance.Get(vipLevel) is { } row)
            buffs.AddBuffs(TABLEID_USER_VIP, TableBuffElemInfo.Instance.MakeBuffUnits(buffs.ownerID, buffs.ownerType, row.VipLevel, row.buffElems));
    }

    public void ResetInfo()
    {
        (Level, Point, BonusDay, BonusLastTime) = (0, 0, 0, 0);
        BonusRefreshTimeType = TableConstData.Instance.CONST_VIP_DAILY_BONUS_REFRESH_TIME_TYPE;
    }

    public void SetDailyBonusInfo(IEnumerable<byte> days, long lastTime, int refreshTimeType)
    {
        attendedDays = [.. days.Order().Select(day => (int)day)];
        (BonusDay, BonusLastTime, BonusRefreshTimeType) = (attendedDays.LastOrDefault(), lastTime, refreshTimeType);
    }

    public long GetTimePeriod() => BonusRefreshTimeType switch { 1 => 60 * 60, 2 => 60, _ => 24 * 60 * 60 };

    // Days begin at the same moment for everybody.
    static long Now => ServerClock.Utc;
    int GetTimeDiff() => (int)(Now / GetTimePeriod() - BonusLastTime / GetTimePeriod());

    /// <summary>Today's number among the thirty days; 0 when they are over.</summary>
    public int GetVipToday() => Math.Max(1, BonusDay) + GetTimeDiff() is var today && BonusDay < Days && today <= Days ? today : 0;
    /// <summary>How many days are left, with today.</summary>
    public int GetRemainDay() => GetVipToday() is > 0 and var today ? Days + 1 - today : 0;
    /// <summary>There is nothing to be taken now.</summary>
    public bool IsHasRewarded() => BonusDay > 0 && GetTimeDiff() < 1 || GetVipToday() == 0;
    public long GetNextRefreshTime() => GetTimePeriod() - Now % GetTimePeriod();

    public static void Send_GS_VIP_DAILY_BONUS_INFO_GET_REQ() => SendBytes<Fb.GS_VIP_DAILY_BONUS_INFO_GET_REQ>();

    public static void Send_GS_VIP_DAILY_BONUS_SET_REQ()
    {
        if (PublicMethod.IsBattleRoyalServer()) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_COMBINE_SERVER_BATTLE_NOT_FUNCTION"));
        else SendBytes<Fb.GS_VIP_DAILY_BONUS_SET_REQ>();
    }

    /// <summary>The player has a care package that waits for them.</summary>
    public bool UseVIpCare() => VipCareState is not (CareNone or CareReceived);
}
